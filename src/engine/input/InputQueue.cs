namespace Lavafall.Engine;

/// What the player does, in order, from the window or from a test. It is delivered at the start of the next frame.
/// Positions are screen units from the left bottom corner; the mouse is finger 0.
public sealed class InputQueue
{
    readonly Queue<InputMessage> waiting = new();

    internal InputQueue() { }

    public void Press(Vector2 at, int finger = 0) => Add(InputKind.Press, at, finger);
    public void Move(Vector2 at, int finger = 0) => Add(InputKind.Move, at, finger);
    public void Release(Vector2 at, int finger = 0) => Add(InputKind.Release, at, finger);

    /// The system has taken the finger away: whatever it holds is let go, and nothing is clicked.
    public void Cancel(int finger = 0) => waiting.Enqueue(new(InputKind.Cancel) { Finger = finger });

    /// Lines up (y) and to the right (x).
    public void Wheel(Vector2 at, Vector2 lines) =>
        waiting.Enqueue(new(InputKind.Wheel) { Position = at, Lines = lines });

    public void Key(Key key, bool down = true, KeyModifiers with = KeyModifiers.None) =>
        waiting.Enqueue(new(down ? InputKind.KeyDown : InputKind.KeyUp) { Key = key, Modifiers = with });

    /// Typed letters, accents and all.
    public void Text(string text) => waiting.Enqueue(new(InputKind.Text) { Text = text });

    internal bool TryPeek(out InputMessage message) => waiting.TryPeek(out message);
    internal void Drop() => waiting.Dequeue();

    void Add(InputKind kind, Vector2 at, int finger) => waiting.Enqueue(new(kind) { Position = at, Finger = finger });
}

enum InputKind : byte { Press, Move, Release, Cancel, Wheel, KeyDown, KeyUp, Text }

readonly record struct InputMessage(InputKind Kind)
{
    internal int Finger { get; init; }
    internal Vector2 Position { get; init; }
    internal Vector2 Lines { get; init; }
    internal Key Key { get; init; }
    internal KeyModifiers Modifiers { get; init; }
    internal string? Text { get; init; }
}
