namespace Lavafall;

/// What is about to hurt somebody, as he feels it: an enemy with nothing between them, a bomb, or something heavy that
/// comes down on him.
struct FeltThreat(Vector2 chest)
{
    const float Reach = 8, Height = 2.4f, Close = 3.4f, Width = 1.1f, Roll = 5;

    /// Something comes for him, or could.
    internal bool IsNear { get; private set; }

    /// It is right beside him: on his right, if that is positive, and 0 when nothing is.
    internal float Side { get; private set; }

    /// It falls on his head, or stands on it.
    internal bool IsAbove { get; private set; }

    internal void Feel(in Sight sight)
    {
        var way = sight.Place - chest;
        if (!Comes(sight, way) || !IsFree(sight.Place) || IsHeldOff(sight, way)) return;
        IsNear = true;
        if (IsOver(way)) IsAbove = true;
        else if (MathF.Abs(way.X) < Close) Side = way.X >= 0 ? 1 : -1;
    }

    static bool Comes(in Sight sight, Vector2 way) => sight.What switch
    {
        // What he has passed, or kicked away, frightens nobody.
        ESight.Stone => sight.IsMoving && way.Length() < Roll && Vector2.Dot(sight.Velocity, way) < 0,
        ESight.Fuse => way.Length() < Roll,
        ESight.Foe => IsOver(way) ? sight.IsMoving || way.Y < Close : MathF.Abs(way.Y) < Height && MathF.Abs(way.X) < Reach,
        _ => false,
    };

    /// A stone that lands behind the pin beside him, however near.
    readonly bool IsHeldOff(in Sight sight, Vector2 way) =>
        sight.What == ESight.Stone && !IsOver(way) && Physics.Linecast(chest, sight.Place, Layers.Mask("Pin"), out _);

    static bool IsOver(Vector2 way) => way.Y > Height / 2 && MathF.Abs(way.X) < Width;

    readonly bool IsFree(Vector2 place) =>
        !Physics.Linecast(chest, place, Layers.Mask("Ground", "Pin", "Stone"), out var hit) || Vector2.Distance(hit.Point, place) < Width;
}
