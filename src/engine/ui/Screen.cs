namespace Lavafall.Engine;

/// The game's picture as the player sees it: always 1080 x 1920 units, whatever the size of the window.
/// Screen positions count from its left bottom corner.
public static class Screen
{
    public const int Width = 1080, Height = 1920;

    /// Units of the screen in one unit of the world, while the camera rests.
    public const float UnitsPerWorldUnit = 100;

    /// Everything that the window shows: the screen, and what lies beside or above it in a window of another shape.
    public static Rect Window => Runtime.Current.Canvases.Window;

    /// The part that no notch or rounded corner covers. On the desktop that is everything.
    public static Rect SafeArea
    {
        get => Runtime.Current.Canvases.SafeArea;
        set => Runtime.Current.Canvases.SafeArea = value;
    }
}
