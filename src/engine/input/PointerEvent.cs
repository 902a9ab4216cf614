namespace Lavafall.Engine;

/// One finger, or the mouse with its button held, at one moment. Only valid during the call.
/// Positions are screen units from the left bottom corner.
public sealed class PointerEvent
{
    public int Finger { get; internal set; }
    public Vector2 ScreenPosition { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// Since the message before.
    public Vector2 Delta { get; internal set; }

    /// In the interface's world units.
    public Vector2 WorldPosition => Canvas.ToWorld(ScreenPosition);
}
