namespace Lavafall.Engine;

/// The mouse or the fingers as components read them in their steps. Callbacks have been delivered before.
/// While the game is held there is nothing to read: what lies on top is touched through callbacks.
public static class Pointer
{
    static PointerInput Input => Runtime.Current.Input;

    /// Of the first finger, or the mouse. A quick tap is held for at least one frame.
    public static bool WentDown => !Standstill.IsOn && Input.Main.Phase == FingerPhase.Began;
    public static bool WentUp => !Standstill.IsOn && Input.Main.Phase == FingerPhase.Ended;
    public static bool IsHeld => !Standstill.IsOn && Input.Main.IsDown;

    /// In screen units from the left bottom corner; the mouse has one even while no button is held.
    public static Vector2 Position => Input.Main.Position;

    /// All fingers that are down, or went up in this frame.
    public static IReadOnlyList<Finger> Fingers => Input.Fingers;

    /// The mouse shows a hand instead of an arrow: a click does something here.
    public static bool IsHand { get => Input.IsHand; set => Input.IsHand = value; }

    /// Off: only the first finger counts.
    public static bool SeveralFingers { get => Input.SeveralFingers; set => Input.SeveralFingers = value; }

    /// Whether something of the interface that can be touched lies under the pointer.
    public static bool IsOverInterface => IsInterfaceAt(Position);
    public static bool IsInterfaceAt(Vector2 screen) => InterfaceAt(screen) is not null;

    /// When a touch last met none of it, in real time.
    public static double LastOnBoard => Input.LastOnBoard;

    /// Since anybody has touched anything; the game may be left open for days.
    public static TimeSpan Rest => Calendar.Now - Input.LastTouch;

    /// The part of the interface that a touch there would meet.
    public static SceneObject? InterfaceAt(Vector2 screen) => Input.Route.FindGraphic(screen)?.SceneObject;
}

public enum FingerPhase { Away, Began, Moved, Still, Ended }

/// One finger on the screen; the mouse with its button held is finger 0.
public sealed class Finger
{
    internal readonly PointerGesture Gesture;

    internal Finger(int id)
    {
        Id = id;
        Gesture = new(this);
    }

    public int Id { get; }
    public FingerPhase Phase { get; internal set; }
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public bool IsDown => Phase is FingerPhase.Began or FingerPhase.Moved or FingerPhase.Still;
}
