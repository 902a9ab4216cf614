namespace Lavafall.Engine.Solver;

/// Finds everything that touches or could touch within the step. Drops are found through a grid, all other hulls
/// by walking along the x axis. The order depends on positions and ids alone, so equal worlds stay equal.
sealed class ContactFinder(PhysicsWorld world, ContactSolver solver, ContactReports reports)
{
    /// Nothing may get further in one step, or it could pass a thin wall unseen.
    public const float LongestReach = 0.45f;
    /// Two bodies that both move freely look less far ahead: early contacts would make them brush past each other.
    const float ReachBetweenBodies = 0.05f;

    /// A hull with the space it may cover during the step.
    struct Span
    {
        public Vector2 Min, Max;
        public Hull Hull;
    }

    readonly SmallCircles drops = new();
    Span[] spans = new Span[64];
    int spanCount;

    public void Begin()
    {
        drops.Begin(PhysicsWorld.DropRadius);
        spanCount = 0;
    }

    public void Add(Body body)
    {
        foreach (var shape in body.Shapes)
        {
            if (!shape.Enabled) continue;
            if (IsDrop(shape, body))
            {
                var hull = shape.Hulls[0];
                drops.Add(hull, body.Center + Turn.Apply(body.Rotation, hull.Local[0] - body.LocalCenter), body.Reach);
                continue;
            }
            body.PlaceHulls();
            var reach = new Vector2(body.Reach);
            foreach (var hull in shape.Hulls)
            {
                if (spanCount == spans.Length) Array.Resize(ref spans, spanCount * 2);
                spans[spanCount++] = new() { Min = hull.Min - reach, Max = hull.Max + reach, Hull = hull };
            }
        }
    }

    public void Find()
    {
        drops.Sort();
        drops.FindPairs(this);
        var sorted = spans.AsSpan(0, spanCount);
        sorted.Sort(static (a, b) =>
        {
            var order = a.Min.X.CompareTo(b.Min.X);
            return order != 0 ? order : a.Hull.Id.CompareTo(b.Hull.Id);
        });
        for (var i = 0; i < sorted.Length; i++)
        {
            MeetHulls(sorted[i], sorted[(i + 1)..]);
            MeetDrops(sorted[i]);
        }
    }

    public void AddCircles(in SmallCircle a, in SmallCircle b, Vector2 way, float distance)
    {
        if (!ContactFilter.MayTouch(a.Hull.Shape, b.Hull.Shape)) return;
        var contact = new Manifold { Normal = distance > 1e-6f ? way / distance : Vector2.UnitY };
        var gap = distance - a.Radius - b.Radius;
        contact.Add(a.Center + contact.Normal * (a.Radius + gap / 2), gap);
        Keep(a.Hull, b.Hull, contact, ContactFilter.Push(a.Hull.Shape, b.Hull.Shape));
    }

    static bool IsDrop(Shape shape, Body body) =>
        body.Type == BodyType.Dynamic && !shape.IsTrigger && shape.Hulls is [{ Count: 1 } hull]
        && hull.Radius <= PhysicsWorld.DropRadius;

    void MeetHulls(in Span a, ReadOnlySpan<Span> others)
    {
        foreach (ref readonly var b in others)
        {
            if (b.Min.X > a.Max.X) break;
            if (b.Min.Y > a.Max.Y || a.Min.Y > b.Max.Y) continue;
            if (!ContactFilter.MayTouch(a.Hull.Shape, b.Hull.Shape)) continue;

            // Always the same order within a pair, so that it finds its impulses of the last step.
            var (first, second) = a.Hull.Id < b.Hull.Id ? (a.Hull, b.Hull) : (b.Hull, a.Hull);
            var push = ContactFilter.Push(first.Shape, second.Shape);
            Body bodyA = first.Shape.Body, bodyB = second.Shape.Body;
            var margin = bodyA.Reach + bodyB.Reach;
            if (bodyA.Type == BodyType.Dynamic && bodyB.Type == BodyType.Dynamic)
                margin = MathF.Min(margin, ReachBetweenBodies);
            if (HullContact.Find(first, second, push ? margin : 0, out var contact)) Keep(first, second, contact, push);
        }
    }

    void MeetDrops(in Span span)
    {
        var far = new Vector2(drops.LongestReach + PhysicsWorld.DropRadius);
        Vector2 min = span.Min - far, max = span.Max + far;
        int left = drops.Column(min.X), right = Math.Min(drops.Column(max.X), left + 127);
        int bottom = drops.Column(min.Y), top = Math.Min(drops.Column(max.Y), bottom + 127);
        for (var row = bottom; row <= top; row++)
            for (var column = left; column <= right; column++)
                foreach (ref readonly var drop in drops.In(column, row))
                {
                    var at = drop.Center;
                    if (at.X > min.X && at.X < max.X && at.Y > min.Y && at.Y < max.Y) MeetDrop(span.Hull, drop);
                }
    }

    void MeetDrop(Hull hull, in SmallCircle drop)
    {
        if (!ContactFilter.MayTouch(hull.Shape, drop.Hull.Shape)) return;
        var push = ContactFilter.Push(hull.Shape, drop.Hull.Shape);
        var body = hull.Shape.Body;
        var margin = body.Type == BodyType.Dynamic ? drop.Radius / 4 : body.Reach + drop.Hull.Shape.Body.Reach;
        if (CircleContact.Find(hull, drop.Center, drop.Radius, push ? margin : 0, out var contact))
            Keep(hull, drop.Hull, contact, push);
    }

    void Keep(Hull a, Hull b, in Manifold contact, bool push)
    {
        var firstPoint = push ? solver.Add(a, b, contact) : -1;
        if (a.Shape.IsTrigger || b.Shape.IsTrigger || world.Reported[a.Shape.Layer, b.Shape.Layer])
            reports.Add(a.Shape, b.Shape, contact, firstPoint);
    }
}
