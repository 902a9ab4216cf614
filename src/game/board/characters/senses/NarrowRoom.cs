namespace Lavafall;

/// A cell or a lift in which somebody who walks by himself gets nowhere. When he turns back after a way so short, he has seen
/// that, and stands still until the player moves something, or he sees something else to his left or right.
sealed class NarrowRoom
{
    const float ShortWay = 2, Sight = 4, Change = 0.2f;

    readonly LayerMask seen = Layers.Mask("Ground", "Pin", "Stone", "Ball", "Enemy", "Collie");
    float? lastTurn;
    bool isKnown;
    Vector4 view;

    /// He turns back here.
    internal void TurnAt(Vector2 feet, float knees)
    {
        isKnown = lastTurn is { } last && MathF.Abs(feet.X - last) < ShortWay;
        lastTurn = feet.X;
        if (isKnown) view = View(feet, knees);
    }

    /// He has something to try again.
    internal void Forget() => (isKnown, lastTurn) = (false, null);

    internal bool IsStillClosed(Vector2 feet, float knees)
    {
        if (!isKnown) return false;
        var change = Vector4.Abs(View(feet, knees) - view);
        if (MathF.Max(MathF.Max(change.X, change.Y), MathF.Max(change.Z, change.W)) > Change) Forget();
        return isKnown;
    }

    /// Where his sight ends at the height of his feet and of his knees.
    Vector4 View(Vector2 feet, float knees) =>
        new(End(feet, -1), End(feet, 1), End(feet with { Y = knees }, -1), End(feet with { Y = knees }, 1));

    float End(Vector2 eyes, float side) =>
        eyes.X + side * (Physics.FindObstacle(eyes, new(side, 0), Sight, seen, out var hit) ? hit.Distance : Sight);
}
