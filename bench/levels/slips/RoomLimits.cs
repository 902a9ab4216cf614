/*
 * Measures at each look how much of a thing's painted area is hidden by walls or lies beyond them,
 * and reports what stays wrong for too long. Look passes over what is faint, hovers above the
 * board or is fixed, and Measure adds up the sample points of the rest. A State for each renderer
 * keeps the times from one look to the next, so one instance belongs to one round, and `seconds`
 * must be the time since the last look.
 */
using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;

namespace Lavafall.Bench.Levels;

/// Finds things that were in a room, and of which for a while a good part is hidden by a wall, or seen beyond all walls.
sealed class RoomLimits(Action<SlipKind, Renderer, float, Rect> report)
{
    const float LongestTouch = 0.3f, Solid = 0.5f;

    /// In square units, and in parts of the thing.
    const float Outside = 0.14f, Hidden = 0.3f, HiddenShare = 0.3f, InsideShare = 0.9f;

    /// Walls are drawn from this order on.
    const int Walls = 49;

    readonly Dictionary<Renderer, State> known = [];

    internal void Look(ReadOnlySpan<Renderer> drawn, float seconds)
    {
        foreach (var one in drawn)
        {
            // What is skipped here keeps its state, so its times stand still and do not start
            // anew.
            if (one.Alpha < Solid || one.SortingOrder >= SlipWatch.Above || one is not (SkeletalAnimation { IsVisible: true } or SpriteRenderer { Sprite: not null })) continue;
            if (!known.TryGetValue(one, out var state)) known[one] = state = new(IsLoose(one));
            if (!state.IsLoose || Measure(one) is not { All: > 0 } size) continue;
            // Once set, this stays. Until less than a tenth of a thing is hidden or beyond, it may
            // still be on its way in, and nothing is reported.
            state.WasInside |= size.Beyond + size.Hidden < size.All * (1 - InsideShare);
            if (!state.WasInside) continue;
            Time(SlipKind.Outside, ref state.Outside, size.Beyond, size.Beyond > Outside);
            // Both limits must be passed: for a thing of 0.5 square units the fixed 0.3 decides,
            // for one of 2 the share does, with 0.6.
            Time(SlipKind.Sticks, ref state.Hidden, size.Hidden, size.Hidden > Hidden && size.Hidden > size.All * HiddenShare);

            void Time(SlipKind kind, ref float time, float area, bool isWrong)
            {
                // A time that has reached the limit no longer grows, so a lasting fault is
                // reported once, and again only after it was right in between.
                if (!isWrong) time = 0;
                else if (time < LongestTouch && (time += seconds) >= LongestTouch) report(kind, one, area, one.Bounds);
            }
        }
    }

    /// Pins and sliders reach through walls.
    static bool IsLoose(Renderer one) => one.SceneObject.GetComponentInParent<RigidBody>() is { Type: not BodyType.Static } && one.SceneObject.GetComponentInParent<IMove>() == null;

    static Size Measure(Renderer one)
    {
        var size = default(Size);
        if (one is SpriteRenderer sprite) Add(sprite.Sprite!, one.Transform.ToWorld, one, false, ref size);
        else if (one is SkeletalAnimation look)
        {
            var figure = look.GetSkeleton();
            // With an enclosure around its place or its middle, a figure counts as clipped: what
            // reaches out of it is then hidden, not seen beyond.
            var isClipped = (Enclosure.Around(look.Transform.Position2D, look.SortingOrder) ?? Enclosure.Around(look.Bounds.Center, look.SortingOrder)) != null;
            for (var slot = 0; slot < figure.Data.Slots.Count; slot++)
                if (figure.IsVisible(slot)) Add(figure.Worn(slot)!.Picture!, SkeletonDrawing.Place(figure, slot) * look.Transform.ToWorld, one, isClipped, ref size);
        }
        return size;
    }

    static void Add(Sprite picture, in Matrix3x2 place, Renderer one, bool isClipped, ref Size size)
    {
        var painted = PaintedPoints.Of(picture);
        // The determinant scales the area, and is negative for a mirrored part: a step of 0.25 at
        // twice the size gives 0.0625 * 4 = 0.25.
        var square = painted.Step * painted.Step * MathF.Abs(place.GetDeterminant());
        foreach (var point in painted.Points)
        {
            var at = Vector2.Transform(point, place);
            size.All += square;
            // Things drawn from the walls' order on lie over them, so a point in a wall counts
            // there as neither hidden nor beyond.
            if (IsInWall(at)) size.Hidden += one.SortingOrder < Walls ? square : 0;
            else if (Enclosure.Around(at) != null) continue;
            else if (isClipped) size.Hidden += square;
            else size.Beyond += square;
        }
    }

    static bool IsInWall(Vector2 at)
    {
        foreach (var walls in WallEdges.All)
            if (walls.Outline is { } outline && walls.Transform.InverseTransformPoint(at) is var own && outline.Contains(own.X, own.Y)) return true;
        return false;
    }

    /// For how long it has been wrong.
    sealed class State(bool isLoose)
    {
        internal readonly bool IsLoose = isLoose;
        internal bool WasInside;
        internal float Outside, Hidden;
    }

    struct Size
    {
        internal float All, Hidden, Beyond;
    }
}
