namespace Orvane.Services;

static class LocalServices
{
    [PerGame] static ServiceHealth? health;

    internal static ServiceHealth Health
    {
        get => health ??= ServiceSettings.Choice("outside_services", ServiceHealth.Working);
        set => health = value;
    }

    /// For requests that can't tell their failure in another way.
    internal static void RequireWorking(string service)
    {
        if (Health != ServiceHealth.Working) throw new IOException($"{service} can't be reached ({Health}).");
    }
}

/// How the stand-ins behave, so that every outcome can be seen: "outside_services" in the settings.
public enum ServiceHealth
{
    Working,
    /// No answer comes, as without a network.
    Offline,
    /// Every request ends with an error.
    Failing,
}
