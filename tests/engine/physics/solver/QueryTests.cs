/*
 * Checks the questions that can be put to a world: rays, points, circles and boxes cast along a
 * line, and the closest point and bounds of a shape. The tests place bodies and ask without
 * stepping the world, so the answers must follow the bodies' current places. The lists hits and
 * found are used again from one question to the next and hold the answers to the latest one.
 */
using Lavafall.Engine.Solver;

namespace Lavafall.Engine.Tests.Solver;

public class QueryTests
{
    const uint All = uint.MaxValue;

    readonly Board board = new();
    readonly List<ShapeHit> hits = [];
    readonly List<Shape> found = [];
    Queries Ask => board.World.Queries;

    [Fact]
    public void A_ray_meets_everything_in_order_beginning_with_where_it_starts()
    {
        // The bodies are not created in the order in which the ray meets them, so the result shows
        // that the hits are sorted by distance.
        var far = board.Box(BodyType.Static, new(8, 0), new(2, 2));
        var own = board.Circle(BodyType.Dynamic, new(0.2f, 0), 0.5f);
        var zone = board.Box(BodyType.Kinematic, new(4, 0), new(1, 1));
        zone.Shapes[0].IsTrigger = true;
        zone.Shapes[0].Layer = 5;
        var capsule = board.With(Shape.Capsule(new(0, -1), new(0, 1), 0.25f), BodyType.Static, new(2, 0));
        board.Circle(BodyType.Dynamic, new(3, 3), 0.5f);

        // The direction has a length of 3, yet distances come in units: 2 - 0.25 = 1.75 for the
        // capsule and 8 - 1 = 7 for the far box. The ray starts inside the first circle, which
        // therefore counts with distance 0.
        Assert.Equal(4, Ask.RayAll(default, new(3, 0), 10, All, hits));
        Assert.Equal([own, capsule, zone, far], hits.ConvertAll(hit => hit.Shape.Body));
        Assert.Equal([0, 1.75f, 3.5f, 7], hits.ConvertAll(hit => MathF.Round(hit.Distance, 3)));
        Assert.Equal(-1, hits[3].Normal.X, 0.001f);

        Assert.Equal(3, Ask.RayAll(default, new(1, 0), 5, All, hits));
        // The box ends at x = 9, so this ray runs down exactly along its edge and still has to
        // hit.
        Assert.True(Ask.Ray(new(9, 5), new(0, -1), 10, All, out var top));
        Assert.Equal(new(9, 1), top.Point);
        // An endless ray is allowed. The mask leaves only layer 5, so the nearer shapes are passed
        // over.
        Assert.True(Ask.Ray(default, new(1, 0), float.PositiveInfinity, 1u << 5, out var masked));
        Assert.Equal(zone, masked.Shape.Body);
        Assert.False(Ask.Ray(new(0, 2), new(-1, 0), 10, All, out _));
        // Without a direction the ray is a single point, and that point lies in the zone.
        Assert.Equal(1, Ask.RayAll(new(4, 0), default, 10, All, hits));
    }

    [Fact]
    public void Overlaps_find_what_touches_and_skip_what_is_off()
    {
        var box = board.Box(BodyType.Static, default, new(2, 2));
        var ball = board.Circle(BodyType.Dynamic, new(2, 0), 0.5f);
        Assert.Equal(1, Ask.Point(new(0.9f, 0.9f), All, found));
        Assert.Equal(0, Ask.Point(new(1.1f, 0.9f), All, found));
        // The circle spans 0.95 to 1.55 and so touches both the box, which ends at 1, and the
        // ball, which begins at 1.5.
        Assert.Equal(2, Ask.Circle(new(1.25f, 0), 0.3f, All, found));
        // The box's corner is 0.3 * sqrt(2), about 0.424, away. A radius of 0.5 reaches it and 0.4
        // does not, though a test by bounds alone would find both.
        Assert.Equal(1, Ask.Circle(new(1.3f, 1.3f), 0.5f, All, found));
        Assert.Equal(0, Ask.Circle(new(1.3f, 1.3f), 0.4f, All, found));

        ball.Position = new(0, 5);
        // No step has run since the ball was moved, so the question must see the new place by
        // itself.
        Assert.Equal(1, Ask.Point(new(0, 5), All, found));
        ball.Simulated = false;
        box.Shapes[0].Enabled = false;
        Assert.Equal(0, Ask.Circle(default, 20, All, found));
    }

    /// The box is 1 x 1. Turned by 45 degrees its corner reaches further.
    [Theory]
    [InlineData("box", 0, 3.5f)]
    [InlineData("box", 45, 3.2929f)]
    [InlineData("ball", 0, 3.5f)]
    [InlineData("stick", 0, 3.4f)]
    [InlineData("triangle", 0, 3.5f)]
    [InlineData("clockwise, from the middle of a side", 0, 3.5f)]
    [InlineData("chain", 0, 4.5f)]
    public void A_box_is_cast_until_it_touches(string form, float degrees, float distance)
    {
        var shape = form switch
        {
            "box" => Shape.Box(new(2, 2)),
            "ball" => Shape.Circle(1),
            "stick" => Shape.Capsule(new(-1, 0), new(1, 0), 0.1f),
            "triangle" => Shape.Polygon([new(-1, 0), new(1, 1), new(1, -1)]),
            "clockwise, from the middle of a side" =>
                Shape.Polygon([new(-1, -1), new(-1, 0), new(-1, 1), new(1, 1), new(1, -1)]),
            _ => Shape.Chain([new(0, -3), new(0, 0), new(0, 3)]),
        };
        board.With(shape, BodyType.Static, new(5, 0));
        var angle = degrees * MathF.PI / 180;
        // The target's near side is at x = 4, and a level box reaches 0.5 ahead, which gives 3.5.
        // Turned by 45 degrees it reaches 0.7071, which gives 3.2929.
        Assert.Equal(1, Ask.Box(default, new(1, 1), angle, new(1, 0), 10, All, hits));
        Assert.Equal(distance, hits[0].Distance, 0.001f);
        // A cast that ends 0.01 too early must find nothing. One that starts 0.01 too far along,
        // with no length, must report a touch at distance 0.
        Assert.Equal(0, Ask.Box(default, new(1, 1), angle, new(1, 0), distance - 0.01f, All, hits));
        Assert.Equal(1, Ask.Box(new(distance + 0.01f, 0), new(1, 1), angle, new(1, 0), 0, All, hits));
        Assert.Equal(0, hits[0].Distance);
    }

    [Fact]
    public void Closest_point_and_bounds()
    {
        var box = board.Box(BodyType.Static, new(5, 0), new(2, 2)).Shapes[0];
        // A point outside is drawn to the nearest corner here. One inside comes back unchanged.
        Assert.Equal(new(4, 1), Queries.ClosestPoint(box, new(0, 3)));
        Assert.Equal(new(4.5f, 0.5f), Queries.ClosestPoint(box, new(4.5f, 0.5f)));
        Assert.Equal(new Rect(4, -1, 2, 2), Queries.Bounds(box));
    }

    [Fact]
    public void Asking_allocates_nothing()
    {
        for (var i = 0; i < 50; i++) board.Circle(BodyType.Dynamic, new(i * 0.1f, 0), 0.2f);
        // The first round lets the lists grow to their size and the methods be compiled, so that
        // neither counts in the measurement.
        AskAll();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 20; i++) AskAll();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    void AskAll()
    {
        Ask.RayAll(default, Vector2.UnitX, 10, All, hits);
        Ask.Box(default, Vector2.One, 0, Vector2.UnitX, 10, All, hits);
        Ask.Circle(default, 4, All, found);
        Ask.Ray(default, Vector2.UnitX, 10, All, out _);
    }
}
