namespace Lavafall.Engine;

/// The date and the time of day where the player is. Game time comes from the clock, not from here.
public static class Calendar
{
    [PerGame] static DateTime? set;
    [PerGame] static double setAt;

    public static DateTime UtcNow => Now.ToUniversalTime();

    /// Setting it sets the time for this game alone, and from then on it passes as the game's own does.
    /// Tests and games that run faster than real time begin with this.
    public static DateTime Now
    {
#pragma warning disable RS0030 // this is the calendar that everything else uses
        get => set is { } time ? time.AddSeconds(Runtime.Current.Clock.UnscaledNow - setAt) : DateTime.Now;
#pragma warning restore RS0030
        set => (set, setAt) = (DateTime.SpecifyKind(value, DateTimeKind.Local), Runtime.Current.Clock.UnscaledNow);
    }
}
