using System.Linq;
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

public class FluidPainterTests
{
    const float Radius = 0.12f;
    static readonly Matrix3x2 toView = new(100, 0, 0, -100, 540, 960);
    static readonly SKColor ground = SKColors.Black;

    /// Balls would leave gaps between them: every pixel inside the heap must be water.
    [Fact]
    public void Many_drops_are_one_body()
    {
        var drops = new List<Drop>();
        for (var row = 0; row < 8; row++)
            for (var i = 0; i < 12; i++)
                drops.Add(new(new((i + row % 2 * 0.5f) * Radius * 2, row * Radius * 1.74f), Radius, default,
                    drops.Count));

        using var picture = Paint([.. drops]);

        for (var y = 480 - 70; y < 480; y++)
            for (var x = 270; x < 270 + 130; x++)
            {
                var color = picture.GetPixel(x, y);
                Assert.True(color.Blue > 150 && color.Blue > color.Red, $"{color} at {x}, {y}");
            }
    }

    [Fact]
    public void Single_drop_stays_a_drop()
    {
        using var picture = Paint([new(Vector2.Zero, Radius, new(0, -3), 1)]);

        Assert.True(picture.GetPixel(270, 480).Blue > 200);
        Assert.Equal(ground, picture.GetPixel(270 + 12, 480));
        Assert.Equal(ground, picture.GetPixel(270, 480 + 16));
    }

    /// Drops that fall one behind the other, or lie beside each other, have no gaps between them; those that hang in the air do.
    [Theory]
    [InlineData(0, -0.7f, -8, true)]
    [InlineData(0, -0.7f, 0, false)]
    [InlineData(0.45f, 0, 0, true)]
    public void Few_drops_are_a_thread_or_a_puddle(float aside, float down, float speed, bool isWhole)
    {
        var (way, drops) = (new Vector2(aside, down), new Drop[6]);
        for (var i = 0; i < drops.Length; i++) drops[i] = new(way * i + new Vector2(i % 2 * 0.06f), Radius, new(0, speed), i);

        using var picture = Paint(drops);

        var across = Vector2.Normalize(new(way.Y, -way.X)) * 0.02f;
        bool IsWet(float part) => Enumerable.Range(-12, 25).Any(step => IsBlue(way * part + across * step));
        bool IsBlue(Vector2 at) => picture.GetPixel((int)(270 + at.X * 50), (int)(480 - at.Y * 50)).Blue > 150;
        Assert.Equal(isWhole, Enumerable.Range(2, 46).All(tenth => IsWet(tenth / 10f)));
    }

    /// Thin or deep, the bright skin is its edge from end to end: a line that stops half way is taken for a fault.
    [Theory]
    [InlineData(2)]
    [InlineData(8)]
    public void Surface_has_one_edge_all_along(int high)
    {
        var drops = new Drop[20 * high];
        for (var i = 0; i < drops.Length; i++)
            drops[i] = new(new Vector2(i % 20 - 10 + i / 20 % 2 * 0.5f, i / 20 * -0.87f) * Radius * 2, Radius, default, i);

        using var picture = Paint(drops);

        for (var x = 270 - 90; x < 270 + 90; x++)
        {
            var surface = 0;
            while (picture.GetPixel(x, surface) == ground) surface++;
            Assert.True(Enumerable.Range(surface, 3).Any(y => picture.GetPixel(x, y).Red > 120), $"{picture.GetPixel(x, surface + 1)} at {x}");
        }
    }

    /// The uppermost drops of a full pit lie half above its rim, and yet no slab stands on it.
    [Fact]
    public void Calm_surface_hides_the_upper_half_of_its_drops()
    {
        var drops = new Drop[20 * 8];
        for (var i = 0; i < drops.Length; i++)
            drops[i] = new(new Vector2(i % 20 - 10 + i / 20 % 2 * 0.5f, i / 20 * -0.87f) * Radius * 2, Radius, default, i);

        using var picture = Paint(drops);

        var surface = 0;
        while (picture.GetPixel(270, surface).Blue < 150) surface++;
        Assert.InRange(surface, 480 - 3, 480 + 3);
    }

    /// All liquids share one painter.
    [Fact]
    public void One_liquid_leaves_no_trace_in_the_next()
    {
        var pool = new Drop[400];
        for (var i = 0; i < pool.Length; i++)
            pool[i] = new(new Vector2(i % 20 - 10, i / 20 - 10) * Radius * 2, Radius, default, i);
        Drop[] drop = [new(Vector2.Zero, Radius, default, 1)];

        using var fresh = Paint(drop);
        using var later = Paint(drop, before: pool);

        Assert.Equal(fresh.Bytes, later.Bytes);
    }

    /// A lake as wide as the scene has no end in a wide window; a pool within it has.
    [Theory]
    [InlineData(6, true)]
    [InlineData(4, false)]
    public void Lake_goes_on_beside_the_scene(float half, bool goesOn)
    {
        using var display = Display.InMemory(200, 100);
        using var painter = new FluidPainter(display);
        using var lake = new Liquid(FluidStyle.Water) { HasLakes = true };
        lake.Lakes.AddRect(new(-half, -10, half, 0));
        painter.Prepare([lake], toView, 0);
        display.Begin(ground);
        painter.Draw(display.Canvas, lake, 0);
        using var picture = display.ReadPixels();

        Assert.Equal((true, true), (picture.GetPixel(100, 75).Blue > 150, picture.GetPixel(1, 75).Blue > 150 == goesOn));
        Assert.Equal(ground, picture.GetPixel(1, 25));
    }

    static SKBitmap Paint(Drop[] drops, Drop[]? before = null)
    {
        using var display = Display.InMemory(540, 960);
        using var painter = new FluidPainter(display);
        display.Begin(ground);
        if (before != null) Draw(before, FluidStyle.Lava);
        display.Canvas.Clear(ground);
        Draw(drops, FluidStyle.Water);
        return display.ReadPixels();

        void Draw(Drop[] drops, FluidStyle style)
        {
            using var liquid = new Liquid(style);
            liquid.Drops.AddRange(drops);
            painter.Prepare([liquid], toView, 0);
            painter.Draw(display.Canvas, liquid, 0);
        }
    }
}
