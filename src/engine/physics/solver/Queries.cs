namespace Lavafall.Engine.Solver;

/// Questions about what is where right now. Triggers count, and so do shapes that contain the start of a ray,
/// at distance 0. A layer mask has a bit for each layer to look at. Lists are cleared first; the caller keeps them,
/// so that asking again allocates nothing.
sealed class Queries
{
    readonly List<Body> bodies;
    readonly Hull widened = new();

    internal Queries(List<Body> bodies) => this.bodies = bodies;

    /// The nearest shape on the ray. A direction of no length asks for the origin alone.
    public bool Ray(Vector2 origin, Vector2 direction, float distance, uint layers, out ShapeHit nearest, bool throughTriggers = false)
    {
        var ray = new Line(origin, direction, distance);
        nearest = new() { Distance = float.MaxValue };
        foreach (var body in bodies)
        {
            if (!Look(body)) continue;
            foreach (var shape in body.Shapes)
                if (IsWanted(shape, layers) && !(throughTriggers && shape.IsTrigger) && ray.Meets(shape, out var hit) && ComesBefore(hit, nearest))
                    nearest = hit;
        }
        return nearest.Shape != null;
    }

    /// All shapes on the ray, nearest first.
    public int RayAll(Vector2 origin, Vector2 direction, float distance, uint layers, List<ShapeHit> hits)
    {
        hits.Clear();
        var ray = new Line(origin, direction, distance);
        foreach (var body in bodies)
        {
            if (!Look(body)) continue;
            foreach (var shape in body.Shapes)
                if (IsWanted(shape, layers) && ray.Meets(shape, out var hit)) hits.Add(hit);
        }
        return Sort(hits);
    }

    public int Point(Vector2 point, uint layers, List<Shape> found) => Circle(point, 0, layers, found);

    /// All shapes that touch the circle, in no special order.
    public int Circle(Vector2 center, float radius, uint layers, List<Shape> found)
    {
        Require.Finite(center, "centre", "A query");
        Require.NotNegative(radius, "radius", "A query");
        found.Clear();
        foreach (var body in bodies)
        {
            if (!Look(body)) continue;
            foreach (var shape in body.Shapes)
                if (IsWanted(shape, layers) && Touches(shape, center, radius)) found.Add(shape);
        }
        return found.Count;
    }

    /// All shapes that a box meets on its way, nearest first. Over a distance of 0 it finds what the box touches.
    public int Box(Vector2 center, Vector2 size, float angle, Vector2 direction, float distance, uint layers,
        List<ShapeHit> hits)
    {
        var x = Turn.Of(Require.Finite(angle, "angle", "A query")) * Require.Positive(size.X, "width", "A query") / 2;
        var y = Turn.Of(angle + MathF.PI / 2) * Require.Positive(size.Y, "height", "A query") / 2;
        ReadOnlySpan<Vector2> corners = [-x - y, x - y, x + y, y - x];
        hits.Clear();
        var ray = new Line(center, direction, distance);
        foreach (var body in bodies)
        {
            if (!Look(body)) continue;
            foreach (var shape in body.Shapes)
            {
                if (!IsWanted(shape, layers)) continue;
                var nearest = new ShapeHit { Distance = float.MaxValue };
                foreach (var hull in shape.Hulls)
                {
                    HullSum.Set(widened, hull, corners);
                    if (ray.Meets(widened, shape, out var hit) && hit.Distance < nearest.Distance) nearest = hit;
                }
                if (nearest.Shape != null) hits.Add(nearest);
            }
        }
        return Sort(hits);
    }

    /// The point of the shape that is nearest to another; that point itself when it lies inside.
    public static Vector2 ClosestPoint(Shape shape, Vector2 point)
    {
        Require.Finite(point, "point", "A query");
        shape.Body.PlaceHulls();
        var nearest = point;
        var smallest = float.MaxValue;
        foreach (var hull in shape.Hulls)
        {
            CircleContact.Find(hull, point, 0, float.MaxValue, out var contact);
            if (contact.Gap0 <= 0) return point;
            if (contact.Gap0 < smallest) (smallest, nearest) = (contact.Gap0, point - contact.Normal * contact.Gap0);
        }
        return nearest;
    }

    public static Rect Bounds(Shape shape)
    {
        shape.Body.PlaceHulls();
        Vector2 min = shape.Hulls[0].Min, max = shape.Hulls[0].Max;
        foreach (var hull in shape.Hulls) (min, max) = (Vector2.Min(min, hull.Min), Vector2.Max(max, hull.Max));
        return Rect.FromCorners(min, max);
    }

    static bool Look(Body body)
    {
        if (!body.Simulated) return false;
        body.PlaceHulls();
        return true;
    }

    static bool IsWanted(Shape shape, uint layers) => shape.Enabled && (layers >> shape.Layer & 1) != 0;

    static bool Touches(Shape shape, Vector2 center, float radius)
    {
        foreach (var hull in shape.Hulls)
            if (CircleContact.Find(hull, center, radius, 0, out _)) return true;
        return false;
    }

    /// Of shapes that hold the origin, the one around it comes first: whoever looks meets himself before a neighbour.
    static bool ComesBefore(in ShapeHit a, in ShapeHit b)
    {
        if (a.Distance != b.Distance) return a.Distance < b.Distance;
        float fromA = FromMiddle(a), fromB = FromMiddle(b);
        return fromA < fromB || fromA == fromB && a.Shape.Id < b.Shape.Id;
    }

    static float FromMiddle(in ShapeHit hit) => Vector2.DistanceSquared(Bounds(hit.Shape).Center, hit.Point);

    static int Sort(List<ShapeHit> hits)
    {
        hits.Sort(static (a, b) => ComesBefore(a, b) ? -1 : ComesBefore(b, a) ? 1 : 0);
        return hits.Count;
    }

    readonly struct Line
    {
        /// Whoever looks without end gets this far.
        const float Furthest = 1e6f;

        readonly Vector2 origin, direction;
        readonly float length;

        public Line(Vector2 origin, Vector2 direction, float length)
        {
            this.origin = Require.Finite(origin, "origin", "A query");
            var size = Require.Finite(direction, "direction", "A query").Length();
            this.direction = size > 0 ? direction / size : default;
            this.length = size > 0 ? Require.NotNegative(MathF.Min(length, Furthest), "distance", "A query") : 0;
        }

        public bool Meets(Shape shape, out ShapeHit nearest)
        {
            nearest = new() { Distance = float.MaxValue };
            foreach (var hull in shape.Hulls)
                if (Meets(hull, shape, out var hit) && hit.Distance < nearest.Distance) nearest = hit;
            return nearest.Shape != null;
        }

        public bool Meets(Hull hull, Shape shape, out ShapeHit hit)
        {
            hit = default;
            var end = origin + direction * length;
            var min = Vector2.Min(origin, end);
            var max = Vector2.Max(origin, end);
            if (min.X > hull.Max.X || min.Y > hull.Max.Y || max.X < hull.Min.X || max.Y < hull.Min.Y) return false;
            if (!HullRay.Find(hull, origin, direction, length, out var distance, out var normal)) return false;
            hit = new() { Shape = shape, Distance = distance, Normal = normal, Point = origin + direction * distance };
            return true;
        }
    }
}
