namespace Lavafall;

/// What burns around somebody, as he feels it.
struct FeltHeat(Vector2 eyes, Vector2 chest)
{
    const float Near = 3.6f, Beside = 1.9f, Width = 1.1f, Height = 7;

    /// Close enough to be afraid.
    internal bool IsNear { get; private set; }

    /// It moves right beside him: on his right, if that is positive, and 0 when nothing does.
    internal float Side { get; private set; }

    /// It runs down on him.
    internal bool IsAbove { get; private set; }

    internal readonly bool Matters(in Sight sight) => sight.What is ESight.Fire or ESight.Flame && Vector2.Distance(eyes, sight.Place) < Height;

    internal void Feel(in Sight sight)
    {
        if (!Matters(sight)) return;
        var way = sight.Place - eyes;
        var isBeside = sight.IsMoving && Vector2.Distance(chest, sight.Place) < Beside;
        var isAbove = sight.IsMoving && way.Y > 0 && MathF.Abs(way.X) < Width;
        if (isBeside) Side = way.X >= 0 ? 1 : -1;
        IsAbove |= isAbove;
        IsNear |= isBeside || isAbove || way.Length() < Near || sight.IsMoving && Lands(way, sight.Velocity);
    }

    /// As it flies now, it comes down on him.
    static bool Lands(Vector2 way, Vector2 velocity)
    {
        if (way.Y <= 0) return false;
        var seconds = (velocity.Y + MathF.Sqrt(velocity.Y * velocity.Y + 2 * Physics.Gravity * way.Y)) / Physics.Gravity;
        return MathF.Abs(way.X + seconds * velocity.X) < Width;
    }
}
