/*
 * Measures whether a figure's visible parts fit into the picture and keep clear of walls. `Find`
 * puts the outline of each part into the world and tests it point by point, with short rays for
 * walls and the camera for the picture's edge. It is lazy: the figure is measured while the flaws
 * are enumerated, so it has to keep its pose until then.
 */
using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

enum FlawKind { CutOff, Through, Above, Beside }

/// `Points` of room are left there. Places count from the left top corner of a picture of 540 x 960.
sealed record Flaw(string Who, FlawKind Kind, string Part, string Wall, float Points, Vector2 At)
{
    public override string ToString() => $"{Who}: the {Part} at ({At.X:0}, {At.Y:0}) " + Kind switch
    {
        FlawKind.CutOff => "is cut off by the edge of the picture",
        FlawKind.Through => $"reaches into {Wall}",
        FlawKind.Above => $"has {Points:0} points of air below {Wall}, and needs {FigureRoom.AirAbove}",
        _ => $"has {Points:0} points of air beside {Wall}, and needs {FigureRoom.AirBeside}",
    };
}

/// The room that a figure has, as it stands at this moment.
static class FigureRoom
{
    internal const int AirAbove = 8, AirBeside = 12;

    const float PointsPerUnit = Screen.UnitsPerWorldUnit / 2;

    /// Feet stand on floors, and hems and swords may touch them.
    const float Ankles = 0.45f;

    /// So much of an outline may vanish in a wall, whose stones are drawn a little wider than they are.
    const float Overlap = 0.1f, Stones = 0.03f;

    /// These may vanish behind a wall.
    static readonly string[] soft = ["cape", "hair", "skirt", "tail"];

    /// <summary>
    /// Yields nothing for a figure that has no head bone, is hidden, or has its centre outside the
    /// picture. One part can bring many flaws, as each point is judged by itself.
    /// </summary>
    internal static IEnumerable<Flaw> Find(SkeletalAnimation look)
    {
        var figure = look.GetSkeleton();
        var head = figure.Data.FindBone("head");
        if (head < 0 || !look.IsVisible || !IsOnPicture(look.Bounds.Center)) yield break;
        var who = BoardThings.ThingOf(look.Transform).Name;
        for (var slot = 0; slot < figure.Data.Slots.Count; slot++)
        {
            var (name, bone) = figure.Data.Slots[slot];
            if (!figure.IsVisible(slot) || Array.IndexOf(soft, name) >= 0) continue;
            var place = SkeletonDrawing.Place(figure, slot) * look.Transform.ToWorld;
            var middle = Vector2.Transform(figure.Worn(slot)!.Picture!.Bounds.Center, place);
            var isHead = Carries(figure.Data, head, bone);
            foreach (var point in PartOutline.Of(figure.Worn(slot)!.Picture!))
            {
                var at = Vector2.Transform(point, place);
                if (!IsOnPicture(at)) yield return Tell(FlawKind.CutOff);
                // Comes after the test for the picture's edge, so low points can still be cut off.
                if (at.Y < look.Transform.Position.Y + Ankles) continue;
                // Points of the head are tested where they are, others a little towards the part's
                // middle, which forgives a shallow overlap. What hangs from the head needs air
                // above, but only the head bone's own parts need it beside.
                if (Wall(isHead ? at : at + Vector2.Normalize(middle - at) * Overlap, Vector2.UnitY, 0) is { } hit) yield return Tell(FlawKind.Through, hit);
                else if (isHead && Wall(at, Vector2.UnitY, AirAbove) is { } ceiling) yield return Tell(FlawKind.Above, ceiling);
                else if (bone == head && Wall(at, at.X < middle.X ? -Vector2.UnitX : Vector2.UnitX, AirBeside) is { } wall) yield return Tell(FlawKind.Beside, wall);

                Flaw Tell(FlawKind kind, RayHit? wall = null) => new(who, kind, name.Replace('_', ' '),
                    wall is { } one ? BoardThings.ThingOf(one.Collider.Transform).Name : "",
                    wall is { } near ? MathF.Max(near.Distance - Stones, 0) * PointsPerUnit : 0, OnPicture(at));
            }
        }
    }

    /// <summary>
    /// The ray ends half a point early, so that a gap of 7.6 isn't told as 8 where 8 are needed. A
    /// thing without a renderer is no wall.
    /// </summary>
    static RayHit? Wall(Vector2 from, Vector2 way, float points) =>
        Physics.FindObstacle(from, way, points > 0 ? (points - 0.5f) / PointsPerUnit + Stones : 0, 1 << Layers.Index("Ground") | 1 << Layers.Index("Pin"), out var hit)
            && BoardThings.ThingOf(hit.Collider.Transform).GetComponentInChildren<Renderer>() != null ? hit : null;

    /// <summary>
    /// Climbs from `other` towards the root and relies on parents having lower indices: for bone 3,
    /// the way 7, 5, 3 is true and 7, 2 false.
    /// </summary>
    static bool Carries(SkeletonData data, int bone, int other)
    {
        while (other > bone) other = data.Bones[other].Parent;
        return other == bone;
    }

    static bool IsOnPicture(Vector2 place) => OnPicture(place) is { X: >= 0 and <= Screen.Width / 2, Y: >= 0 and <= Screen.Height / 2 };

    /// <summary>
    /// Halves the screen's units and turns the height over: 100 above the bottom of 960 becomes 860
    /// from the top.
    /// </summary>
    static Vector2 OnPicture(Vector2 place)
    {
        var seen = Camera.Main!.WorldToScreen(place) / 2;
        return seen with { Y = Screen.Height / 2 - seen.Y };
    }
}
