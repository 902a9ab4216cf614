/*
 * Runs piles, liquids, towers and ropes for up to ten simulated minutes and checks that they
 * neither leak, creep, fall nor stretch. The tests let a scene settle, note the positions, run on
 * and compare. The measured values go to the test output before the checks, so they can be read
 * there when a limit is missed.
 */
using Lavafall.Engine.Solver;
using Xunit.Abstractions;

namespace Lavafall.Engine.Tests.Solver;

/// What a player would notice after a while: leaks, trembling piles, towers that fall by themselves.
public class LongRunTests(ITestOutputHelper output)
{
    readonly Board board = new();

    [Fact]
    public void A_pin_holds_300_drops_for_ten_minutes()
    {
        board.Box(BodyType.Static, new(-2.1f, 10), new(0.3f, 20));
        board.Box(BodyType.Static, new(2.1f, 10), new(0.3f, 20));
        var pin = board.Box(BodyType.Kinematic, new(0, 4), new(4.6f, 0.3f));
        var drops = new List<Body>();
        // Fourteen drops to a row, 0.26 apart. A drop is 0.24 wide, so none overlap at the start,
        // and the 22 rows reach up to 9.86.
        for (var i = 0; i < 300; i++) drops.Add(board.Drop(new(-1.75f + i % 14 * 0.26f, 4.4f + i / 14 * 0.26f)));

        // Together with the 600 steps below this makes ten minutes.
        board.Run(590);
        var places = drops.ConvertAll(drop => drop.Position);
        var furthest = 0f;
        for (var i = 0; i < 600; i++)
        {
            board.World.Step(Board.Step);
            for (var k = 0; k < drops.Count; k++)
                furthest = MathF.Max(furthest, Vector2.Distance(drops[k].Position, places[k]));
        }
        output.WriteLine($"furthest way in the last ten seconds: {furthest}");
        // The pin's top is at 4.15, so a drop lying on it has its centre at 4.27. A lower limit of
        // 4.2 catches any that sink in.
        Assert.All(drops, drop => Assert.InRange(drop.Position.Y, 4.2f, 12));
        Assert.All(drops, drop => Assert.InRange(drop.Position.X, -1.9f, 1.9f));
        Assert.True(furthest < 0.002f, $"The resting pile moved by {furthest} units.");

        // With their support gone, even drops that have lain still for minutes must begin to fall
        // within two steps.
        pin.Simulated = false;
        var heights = drops.ConvertAll(drop => drop.Position.Y);
        // In the first step the top of the pile falls by less than the numbers can tell.
        board.World.Step(Board.Step);
        board.World.Step(Board.Step);
        for (var i = 0; i < drops.Count; i++) Assert.True(drops[i].Position.Y < heights[i], "A drop hangs in the air.");
    }

    [Fact]
    public void A_liquid_runs_level_and_then_lies_still()
    {
        board.World.Gravity = new(0, -22);      // as on the game's boards, for which the liquids are made
        board.Floor();
        board.Box(BodyType.Static, new(-4, 5), new(0.6f, 10));
        board.Box(BodyType.Static, new(4, 5), new(0.6f, 10));
        var drops = new List<Body>();
        for (var i = 0; i < 200; i++)
        {
            // The drops start as a column at the left, 8 wide and 25 high, in a basin from -3.7 to
            // 3.7. They have to run to the right to become level.
            var drop = board.Drop(new(-3.5f + i % 8 * 0.27f, 0.2f + i / 8 * 0.26f));
            // Five of every ten values of i give the smaller radius, so the two sizes are mixed
            // half and half in a fixed pattern.
            drop.Shapes[0].SetCircle(i * 7 % 10 < 5 ? 0.11f : 0.14f);
            drop.Flows = true;
            drops.Add(drop);
        }
        board.Run(5);
        Span<float> tops = stackalloc float[9];
        foreach (var drop in drops)
        {
            // Divides the basin into nine columns of about 0.82 and keeps the highest drop of
            // each. For x = 0 the result is 4.5, cut to column 4 in the middle. A column without
            // drops stays at 0 and counts as the lowest surface.
            ref var top = ref tops[(int)((drop.Position.X + 3.7f) / 7.4f * tops.Length)];
            top = MathF.Max(top, drop.Position.Y);
        }
        tops.Sort();
        output.WriteLine($"surface from {tops[0]} to {tops[^1]}");
        Assert.True(tops[^1] - tops[0] < 0.35f, $"The surface lies between {tops[0]} and {tops[^1]}.");

        var places = drops.ConvertAll(drop => drop.Position);
        board.Run(10);
        for (var i = 0; i < drops.Count; i++)
            Assert.True(Vector2.Distance(places[i], drops[i].Position) < 0.02f, $"{drops[i]} still moves.");
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(1)]
    public void A_tower_of_ten_boxes_stands(float size)
    {
        board.Floor();
        var boxes = new List<Body>();
        // Each box starts exactly on the one below. For size 1 the centres are at 0.5 to 9.5, and
        // the top one must still be there after a minute.
        for (var i = 0; i < 10; i++) boxes.Add(board.Box(BodyType.Dynamic, new(0, (i + 0.5f) * size), new(size, size)));
        board.Run(60);
        output.WriteLine($"top: {boxes[^1].Position}");
        Assert.Equal(9.5f * size, boxes[^1].Position.Y, 0.05f);
        Assert.Equal(0, boxes[^1].Position.X, 0.1f);
    }

    [Theory]
    [InlineData(10, 5)]
    [InlineData(20, 20)]
    public void A_rope_with_a_heavy_cage_does_not_stretch(int links, float cageMass)
    {
        var hinges = board.Rope(links, cageMass);
        var swinging = 0f;
        for (var i = 0; i < 600; i++)
        {
            board.World.Step(Board.Step);
            // The rope starts out level and swings down, so the gaps are taken after every step to
            // catch the worst moment.
            foreach (var hinge in hinges) swinging = MathF.Max(swinging, Board.Gap(hinge));
        }
        // The last hinge has the cage as B. Damping it ends the swinging, so that the narrower
        // limit for a hanging rope can be checked.
        hinges[^1].B.Damping = 1;
        board.Run(30);
        var hanging = 0f;
        foreach (var hinge in hinges) hanging = MathF.Max(hanging, Board.Gap(hinge));
        output.WriteLine($"widest gap swinging {swinging}, hanging {hanging}; cage {hinges[^1].B.Position}");
        Assert.True(swinging < 0.06f, $"A link opened by {swinging}.");
        Assert.True(hanging < 0.01f, $"A link hangs open by {hanging}.");
    }
}
