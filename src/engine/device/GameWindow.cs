namespace Lavafall.Engine;

/// The game's own window on the desktop. A game without one has no place, and can't fill the screen.
public static class GameWindow
{
    /// Null without a window. While it fills the screen, the place to which it will return.
    public static WindowPlace? Place => Runtime.Current.Picture.Display?.Place;

    public static bool FullScreen
    {
        get => Place is { FullScreen: true };
        set
        {
            if (Runtime.Current.Picture.Display is { } display) display.FullScreen = value;
        }
    }

    /// Asks the desktop to point at the window, as far as it does so: many let it blink in the task bar.
    public static void CallForAttention() => Runtime.Current.Picture.Display?.CallForAttention();

    /// Brings the window before all others.
    public static void Raise() => Runtime.Current.Picture.Display?.Raise();
}
