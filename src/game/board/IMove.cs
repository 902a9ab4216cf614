namespace Lavafall;

/// Something that a player can do on a board: a pin to pull, a rope to cut, a boulder to tap. A class that says so needs nothing
/// else: the finger finds it wherever it has a collider, and begins the level with it; the hand pointer, the dead end, recorded
/// solutions and searches ask it, too; and it leaves with the board.
public interface IMove : IPinMap
{
    /// It is there to be done, now or in a moment. False: it is gone, or stuck.
    bool IsLeft { get; }

    /// It can be done now.
    bool IsOpen => IsLeft;

    /// At which of its ends it stands, when it goes to and fro for ever.
    bool? Side => null;

    Grip Grip => Grip.Tap;

    /// Where a recorded solution takes it, and how many taps it wants then.
    SceneObject Target => SceneObject;
    int Taps => 1;

    /// The finger does it here, even if that is in vain. True: it has changed the board, which begins the level. Pins have more to
    /// tell, and do all that themselves.
    bool Do(Vector2 finger);

    /// The finger has been lifted.
    void LetGo() { }

    /// The pointer is on it, and a click would do it.
    void Shine(bool on) { }
}

/// How a finger does something.
public enum Grip
{
    /// Each tap counts.
    Tap,
    /// So does a finger that slides onto it, and it asks again in each frame.
    Pull,
    /// It has to cross it, however quickly, or to tap it; then it does nothing else until it is lifted.
    Cut,
    /// From then on it belongs to this thing until it is lifted.
    Hold,
}
