/*
 * Checks polygon meshes by their area: whichever way the triangles are cut, together they must
 * cover the outlines less their holes. Square and Star build the outlines, and the two Area
 * overloads measure an outline and a finished mesh for comparison. The remaining facts try segment
 * and triangle tests at their borders and the spread of random normal numbers.
 */
using Orvane.ExLib.Maths;

namespace Lavafall.Framework.Tests.Helpers;

public class ShapeTests
{
    [Fact]
    public void Nested_squares_are_solid_hole_and_solid_again()
    {
        var mesh = new CompositeShape([Square(10), Square(6), Square(2)]).GetMesh();
        Assert.Equal(12, mesh.Vertices.Length);
        // The ring between the outer squares has 8 corners and one hole, which takes 8 + 2 - 2 = 8
        // triangles; the innermost square adds 2.
        Assert.Equal(8 + 2, mesh.Triangles.Length / 3);
        Assert.Equal(100 - 36 + 4, Area(mesh), 0.001f);
    }

    [Fact]
    public void Crossed_outline_and_line_are_left_out()
    {
        // The edge from (0, 0) to (4, 4) crosses the one from (4, 0) to (0, 4) at (2, 2). With
        // this outline and the two-point line dropped, only the square's 16 is left.
        var crossed = new Shape { new(0, 0), new(4, 4), new(4, 0), new(0, 4) };
        var line = new Shape { new(0, 0), new(1, 0) };
        Assert.Equal(16, Area(new CompositeShape([crossed, Square(4), line]).GetMesh()), 0.001f);
    }

    /// Stars with stars cut out of them: the triangles cover exactly what is left.
    [Fact]
    public void Triangles_cover_stars_with_several_holes()
    {
        // The fixed seed draws the same stars on every run, so a failure can be repeated.
        var random = new Random(3);
        for (var run = 0; run < 200; run++)
        {
            var outline = Star(random, 12, Vector2.Zero, 5, 9);
            var shapes = new List<Shape> { outline };
            var area = Area(outline);
            for (var i = 0; i < 4; i++)
            {
                // The centres are (±2, ±2). Holes reach at most 1.5, so neighbours 4 apart never
                // meet, and their farthest point, about 4.3 from the middle, stays inside the
                // outline, whose edges keep at least 4.8 away. That is why whole hole areas can be
                // subtracted.
                var centre = new Vector2(i % 2 * 4 - 2, i / 2 * 4 - 2);
                shapes.Add(Star(random, 7, centre, 0.3f, 1.5f));
                area -= Area(shapes[^1]);
            }
            Assert.Equal(area, Area(new CompositeShape(shapes).GetMesh()), 0.01f);
        }
    }

    [Fact]
    public void Touching_segments_do_not_intersect()
    {
        Vector2 a = new(0, 0), b = new(2, 2);
        Assert.True(Math2D.LineSegmentsIntersect(a, b, new(0, 2), new(2, 0)));
        // Sharing an end point is no intersection, and neither is overlapping on the same line, as
        // in the next check.
        Assert.False(Math2D.LineSegmentsIntersect(a, b, b, new(3, 0)));
        Assert.False(Math2D.LineSegmentsIntersect(a, b, new(1, 1), new(3, 3)));
        // The point (1, 1) lies right on the edge from a to b, and the border counts as inside.
        Assert.True(Math2D.PointInTriangle(a, b, new(2, 0), new(1, 1)));
    }

    [Fact]
    public void Normal_numbers_have_their_mean_and_width()
    {
        var chance = new GaussianDistribution();
        double sum = 0, squares = 0;
        const int Draws = 20_000;
        for (var i = 0; i < Draws; i++)
        {
            var drawn = chance.Next(10, 2);
            sum += drawn;
            // The mean square distance from 10 estimates the variance, 2 * 2 = 4.
            squares += (drawn - 10) * (drawn - 10);
            Assert.InRange(chance.Next(10, 2, 9, 10.5f), 9, 10.5f);
        }
        // With 20,000 draws the mean typically strays by about 0.014 and the variance by 0.04, so
        // these tolerances leave room for chance. Far fewer draws would make the test fail now and
        // then.
        Assert.Equal(10, sum / Draws, 0.1);
        Assert.Equal(4, squares / Draws, 0.2);
    }

    static Shape Square(float size) =>
        [new(-size / 2, -size / 2), new(-size / 2, size / 2), new(size / 2, size / 2), new(size / 2, -size / 2)];

    /// <summary>
    /// The corners go round at even angles and only their distance is random, so the outline can't
    /// cross itself.
    /// </summary>
    static Shape Star(Random random, int points, Vector2 centre, float least, float most)
    {
        var star = new Shape();
        for (var i = 0; i < points; i++)
        {
            // SinCos returns the sine first, hence y before x.
            var (y, x) = MathF.SinCos(i * MathF.Tau / points);
            star.Add(centre + new Vector2(x, y) * (least + random.NextSingle() * (most - least)));
        }
        return star;
    }

    /// <summary>
    /// Adds up the signed triangles between the origin and each edge; the remainder closes the ring
    /// from the last corner to the first. The sign depends on the direction of the outline and is
    /// dropped at the end.
    /// </summary>
    static float Area(Shape ring)
    {
        var area = 0f;
        for (var i = 0; i < ring.Count; i++)
        {
            var next = ring[(i + 1) % ring.Count];
            area += (ring[i].X * next.Y - next.X * ring[i].Y) / 2;
        }
        return MathF.Abs(area);
    }

    /// Sizes without their sign: triangles that overlap would make it too large.
    static float Area(Mesh mesh)
    {
        var area = 0f;
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            Vector3 a = mesh.Vertices[mesh.Triangles[i]], b = mesh.Vertices[mesh.Triangles[i + 1]];
            area += Vector3.Cross(b - a, mesh.Vertices[mesh.Triangles[i + 2]] - a).Length() / 2;
        }
        return area;
    }
}
