namespace Lavafall.Engine;

/// What the player sees of a frame, in a window, offscreen, or not at all.
sealed class Picture(RuntimeOptions options) : IDisposable
{
    internal PictureMode Mode { get; } = options.Picture;
    internal void Draw() { }
    public void Dispose() { }
}
