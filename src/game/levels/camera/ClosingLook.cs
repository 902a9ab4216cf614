using System.Linq;

namespace Orvane.LevelSystem;

/// Finds from where the end of a level is seen from near while no edge of the picture cuts anybody: each is whole in it, or outside.
/// It begins with the resting view, whose width is so many times its size.
sealed class ClosingLook(float rest, float restingSize, float width, bool isOnRoad)
{
    /// So far from where he stood lies the crown of who has been struck down. Who still stands falls as far as he is tall, and is thrown back.
    const float Lying = 2.6f, Thrown = 1.2f;

    /// From the middle of who rejoices to the end of his weapon, and of anybody to his side.
    const float Arms = 3, Side = 1.3f;

    /// Around all that is seen of somebody: he moves yet.
    const float Air = 0.25f;

    /// So much more than at rest it sees of a road, which goes on beyond the resting view, and so does the scenery.
    const float Beyond = 0.8f;

    /// The more of somebody is cut off, the worse. To stand farther off is worse than to look a little aside.
    const float Cut = 20, Farther = 1.5f;

    const float Step = 0.1f;
    const int Steps = 40;

    readonly float aside = restingSize * width;

    /// The middle and size of the view that comes nearest to this one and holds all from first to last.
    internal (float X, float Size) Near(Vector2 point, float size, float first, float last)
    {
        (first, last) = (MathF.Max(first, rest - aside), MathF.Min(last, rest + aside));
        var (from, to) = isOnRoad ? EndsOfRoad() : (rest - aside, rest + aside);
        var figures = HeadRoom.All.FindAll(figure => PhotoSubjects.IsSeen(figure.SceneObject) && MathF.Abs(figure.Transform.Position.X - rest) < aside
            && MathF.Abs(figure.Head.Center.Y - point.Y) < size + Side).ConvertAll(Span)
            .ConvertAll(one => (MathF.Max(one.First, from), MathF.Min(one.Last, to)));
        var (best, least) = ((rest, restingSize), float.PositiveInfinity);
        for (var next = size; next <= restingSize + (isOnRoad ? Beyond : 0); next += Step)
        {
            var (half, way) = (next * width, isOnRoad ? Arms : aside - next * width);
            for (var step = -Steps; step <= Steps; step++)
            {
                var x = Math.Clamp(point.X + step * Step, rest - way, rest + way);
                if (x - half > first || x + half < last) continue;
                var price = MathF.Abs(x - point.X) + Farther * (next - size) + Cut * figures.Sum(one => CutOff(one, x - half) + CutOff(one, x + half));
                if (price < least) (best, least) = ((x, next), price);
            }
        }
        return best;
    }

    static (float, float) EndsOfRoad()
    {
        var walls = Runtime.Current.Scenes.FindAll<Walls>();
        return walls.Count == 0 ? (float.NegativeInfinity, float.PositiveInfinity) : (walls.Min(static wall => wall.Leftmost), walls.Max(static wall => wall.Rightmost));
    }

    /// Between what somebody will be seen, if there is room for it.
    (float First, float Last) Span(HeadRoom figure)
    {
        var (x, seen, back) = (figure.Transform.Position.X, figure.Seen, figure.FallsTo);
        var (arms, lying) = (figure.Rejoices ? Arms : Side, MathF.Max(Lying, figure.Head.Max.Y - figure.Transform.Position.Y + Thrown));
        return (MathF.Min(seen.First - Air, x - (back < 0 ? lying : arms)), MathF.Max(seen.Last + Air, x + (back > 0 ? lying : arms)));
    }

    static float CutOff((float First, float Last) one, float edge)
    {
        var part = MathF.Max(MathF.Min(edge - one.First, one.Last - edge), 0);
        return part * part;
    }
}
