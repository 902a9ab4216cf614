namespace Orvane;

public static partial class C
{
    /// Calls a callback that is meant for one use, then forgets it, together with whatever it put in its own place.
    public static void CallActionClean(ref Action? action)
    {
        if (action == null) return;
        action();
        action = null;
    }
}
