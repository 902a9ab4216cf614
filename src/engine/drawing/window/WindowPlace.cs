namespace Lavafall.Engine;

/// Where a window lies on the desktop, in the desktop's own units, and whether it fills the screen instead.
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool FullScreen = false)
{
    /// Room for the title bar and the shadow.
    const float LargestPart = 0.95f;

    /// The same, moved and shrunk as little as needed to lie on a screen. That may be another one than last time.
    public WindowPlace FitInto(int left, int top, int width, int height)
    {
        var (widest, highest) = (LargestPart * width, LargestPart * height);
        var scale = Math.Min(1, Math.Min(widest / Math.Max(Width, 1), highest / Math.Max(Height, 1)));
        var (w, h) = ((int)(Width * scale), (int)(Height * scale));
        return this with
        {
            Width = w, Height = h,
            X = Math.Clamp(X, left, left + width - w), Y = Math.Clamp(Y, top, top + height - h),
        };
    }
}
