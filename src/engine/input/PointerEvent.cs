namespace Lavafall.Engine;

/// One finger, or the mouse with its button held, at one moment.
public sealed class PointerEvent
{
    public int Finger { get; internal set; }
    public Vector2 ScreenPosition { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public Vector2 Delta { get; internal set; }
}
