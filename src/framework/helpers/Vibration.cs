namespace Orvane;

/// The short shakes that go with clicks, and the player's switch for them. A desktop has nothing that shakes;
/// a device that has listens to `Asked`.
public static class Vibration
{
    public static event Action? Asked;

    public static bool IsOn
    {
        get => Data.Load(Invariant.SETTING_VIBRATE_STATE, true);
        set => Data.Save(Invariant.SETTING_VIBRATE_STATE, value);
    }

    /// Something here can shake.
    public static bool IsPossible => Asked != null;

    public static void Light()
    {
        if (Asked != null && IsOn) Listeners.Call(Asked);
    }
}
