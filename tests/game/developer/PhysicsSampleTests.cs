namespace Lavafall.Game.Tests;

/// Plays the physics sample through taps: everything falls, pours, tips and comes to rest, and nothing gets lost.
public sealed class PhysicsSampleTests
{
    TestGame game;
    GameDriver player;

    [Fact]
    public void Pins_hold_and_let_go()
    {
        using (game = new TestGame(scene: "samples/physics"))
        {
            player = game.Driver;
            Play();
        }
    }

    void Play()
    {
        var drops = player.Game.Scenes.FindAll<FluidRenderer>();
        var lava = drops.FindAll(drop => drop.Fluid == "lava");
        var water = drops.FindAll(drop => drop.Fluid == "water");
        WaitForRest(drops);
        Assert.All(drops, drop => Assert.InRange(drop.Transform.Position.Y, 3, 8.5f));

        Pull("pin_coins");
        player.Run(3);
        Assert.True(player.Find("see_saw").Transform.Up.X < -0.2f, "The see-saw was to tip to the left.");
        Pull("pin_boxes");
        Pull("pin_lava");
        player.Run(10);
        Assert.True(lava.FindAll(drop => drop.Transform.Position.Y < -3).Count > 290, "The lava was to fall to the ground.");
        Assert.All(water, drop => Assert.InRange(drop.Transform.Position.Y, 3, 8.5f));

        Pull("pin_water");
        player.Run(3);
        WaitForRest(drops);
        Assert.All(drops, drop => Assert.True(IsInFrame(drop.Transform.Position), $"{drop} left the frame."));
        var rope = Vector2.Distance(player.Find("hook").Transform.Position2D, player.Find("cage").Transform.Position2D);
        Assert.Equal(3.27f, rope, 0.1f);
    }

    /// A liquid creeps for a while until it lies still. A few drops may go on dripping from the cage.
    void WaitForRest(List<FluidRenderer> drops)
    {
        var moving = drops.Count;
        for (var second = 0; second < 40 && moving >= 10; second++)
        {
            var before = drops.ConvertAll(drop => drop.Transform.Position);
            player.Run(1);
            moving = 0;
            for (var i = 0; i < drops.Count; i++)
                if (Vector3.Distance(before[i], drops[i].Transform.Position) > 0.02f) moving++;
        }
        Assert.True(moving < 10, $"{moving} of {drops.Count} drops were still moving.");
    }

    /// By the knob end, which sticks out of the frame.
    void Pull(string pin)
    {
        var at = player.Find(pin).Transform;
        player.Tap(at.TransformPoint(new(-1.7f, 0)));
    }

    static bool IsInFrame(Vector3 at) => MathF.Abs(at.X) < 4.05f && MathF.Abs(at.Y) < 8.4f;
}
