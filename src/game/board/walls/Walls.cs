using System.Linq;
using Orvane.ExLib.Maths;

namespace Lavafall;

/// The stone walls of a board, built when it wakes from the lines along which they run. Where lines meet, the walls
/// grow together. A line that ends where it begins is a room, with a cave inside.
public sealed class Walls : GameComponent, IFieldHooks
{
    [Designer] List<Vector2>[] lines;
    [Designer] float thickness = 0.5f;
    /// The radius of the corners.
    [Designer] float corner = 0.5f;
    /// The look of one wall: its lines get the way of the wall.
    [Designer] SceneObject look;
    /// Its outline. All lie under all stones, so that walls grow together where they meet.
    [Designer] SceneObject ink;
    [Designer] SceneObject cave;

    /// What walls are drawn in, as one picture.
    [Designer] StillPicture front;

    /// Holds what touches no other wall: it is screwed to the rock behind the room.
    [Designer] SceneObject clamp;

    /// Dyes the stone, and the cave.
    [Designer] Color color = Color.White;

    /// The first line is a room, though there is an opening between its ends.
    [Designer] bool isOpenRoom;

    /// Behind the room is stone, on which a blast leaves its mark; otherwise one sees the sky.
    [Designer] bool hasBackWall = true;

    internal bool HasBackWall => hasBackWall;

    /// In the world.
    internal float Lowest => lines.Min(static line => line.Min(static point => point.Y)) + Transform.Position.Y;

    internal float Highest => lines.Max(static line => line.Max(static point => point.Y)) + Transform.Position.Y;

    internal float Leftmost => lines.Min(static line => line.Min(static point => point.X)) + Transform.Position.X;

    internal float Rightmost => lines.Max(static line => line.Max(static point => point.X)) + Transform.Position.X;

    /// In the world: whether it lies in a room. An open line is only a wall.
    internal bool Surround(Vector2 place)
    {
        place = Transform.InverseTransformPoint(place);
        foreach (var line in lines)
            if (IsRoom(line) && Math2D.PointInPolygon(place, line)) return true;
        return false;
    }

    bool IsRoom(List<Vector2> line) => line[0] == line[^1] || isOpenRoom && line == lines[0];

    /// Stone and cave as in another place.
    internal void Resemble(Walls other) =>
        (look, cave, color, hasBackWall) = (other.look, other.cave, other.color, other.hasBackWall);

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (lines != null && Array.Exists(lines, line => line is not { Count: > 1 }))
            throw new ArgumentException("a line needs at least two points");
    }

    /// In the picture of the walls: over the plain ends, on which they lie.
    const int UnderAllStones = 21;

    /// As wide as the stones are drawn.
    const float StoneWidth = 0.53f;

    protected override void OnCreated()
    {
        var ways = Array.ConvertAll(lines, line =>
            RoundedLine.Trace(line == lines[0] || IsRoom(line) ? line : WallJoints.Join(line, lines[0], corner), corner));
        var (all, first) = (new WallShape(StoneWidth, ways), new WallShape(StoneWidth, ways[0]));
        var outer = Front(isInner: false);
        var inner = lines.Length > 1 ? Front(isInner: true) : outer;
        for (var rank = 0; rank < lines.Length; rank++)
        {
            var line = lines[rank];
            var way = ways[rank];
            ink.Copy(inner).GetComponent<LineRenderer>()!.SetPoints(way);
            foreach (var picture in look.Copy(rank == 0 ? outer : inner).GetComponentsInChildren<LineRenderer>(includeInactive: true))
            {
                picture.SetPoints(way);
                picture.Color *= color;
                if (picture.Sprite != null && line[0] != line[^1]) RoundOff(picture);
                picture.SortingOrder -= rank;             // a wall ends under the one that it leads to
            }
            if (IsRoom(line)) Fill(way, all);
            for (var i = 1; i < line.Count; i++) Build(line[i - 1], line[i]);
            if (lines[0][0] != lines[0][^1] || rank == 0) continue;
            foreach (var (at, turn) in WallClamps.Of(lines, rank))
            {
                var holder = clamp.Copy(inner).Transform;
                (holder.LocalPosition, holder.LocalEulerAngles) = (at.ToVector3(), new(0, 0, turn));
            }
        }

        // The others end under the first line, also where that is only a floor, and are hidden in the dark.
        Transform Front(bool isInner)
        {
            var picture = front.SceneObject.Copy(Transform).GetComponent<StillPicture>()!;
            var edges = picture.SceneObject.GetComponentInChildren<WallEdges>()!;
            if (isInner) picture.SortingOrder--;
            // It hangs from the walls of others, or stands on their floor, and ends under them.
            if (lines[0][0] != lines[0][^1]) edges.SortingOrder = picture.SortingOrder -= isOpenRoom ? 2 : 1;
            edges.SetWalls(all, first, isInner);
            return picture.Transform;
        }
    }

    /// Its ends are of the same stone, and lie under all stretches of wall.
    static void RoundOff(LineRenderer stone)
    {
        var ends = stone.SceneObject.Copy(stone.Transform.Parent).Need<LineRenderer>();
        (ends.IsCovered, ends.SortingOrder) = (true, UnderAllStones);
    }

    void Fill(ReadOnlySpan<Vector2> way, WallShape walls)
    {
        var shape = cave.Copy(Transform).GetComponent<ShapeRenderer>()!;
        shape.Color *= Color.Lerp(Color.White, color, 0.5f);
        shape.PointCount = way.Length;
        for (var i = 0; i < way.Length; i++) shape.SetPoint(i, way[i]);
        shape.GetComponent<RoomShade>()?.SetWalls(walls);
        shape.SceneObject.GetComponentInChildren<LineRenderer>()?.SetPoints(way);
    }

    void Build(Vector2 from, Vector2 to)
    {
        var stone = new SceneObject("stone", Transform) { Layer = SceneObject.Layer, Tag = SceneObject.Tag };
        stone.Transform.LocalPosition = ((from + to) / 2).ToVector3();
        var way = to - from;
        stone.Transform.LocalEulerAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
        var body = stone.AddComponent<CapsuleCollider>();
        body.Direction = CapsuleDirection.Horizontal;
        body.Size = new(way.Length() + thickness, thickness);
    }
}
