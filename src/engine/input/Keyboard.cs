namespace Lavafall.Engine;

/// The keys that mean something to the game and its text fields.
public enum Key
{
    None, Escape, Enter, Space, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, A, C, V, X,
}

[Flags]
public enum KeyModifiers { None = 0, Shift = 1, Control = 2 }

/// Keys as components read them in their steps.
public static class Keyboard
{
    public static bool WentDown(Key key) => !Standstill.IsOn && Runtime.Current.Input.Keys.WentDown(key);
    public static bool IsHeld(Key key) => !Standstill.IsOn && Runtime.Current.Input.Keys.IsHeld(key);

    /// Escape was pressed and nothing is open that it could close: the player wants to leave.
    public static event Action? LeaveAsked;

    /// Escape was pressed and no button answers it. Whoever has something open that stays, or closes it, says true:
    /// then the player doesn't want to leave.
    public static event Func<bool>? EscapePressed;

    internal static void AskToLeave()
    {
        if (Standstill.IsOn) return;
        foreach (var takes in Delegate.EnumerateInvocationList(EscapePressed))
            if (takes()) return;
        Listeners.Call(LeaveAsked);
    }
}

/// Which keys are down, as bits.
sealed class KeyState
{
    uint held, wentDown;

    internal bool WentDown(Key key) => (wentDown >> (int)key & 1) != 0;
    internal bool IsHeld(Key key) => (held >> (int)key & 1) != 0;
    internal void BeginFrame() => wentDown = 0;

    internal void Press(Key key)
    {
        held |= 1u << (int)key;
        wentDown |= 1u << (int)key;
    }

    internal void Release(Key key) => held &= ~(1u << (int)key);
}
