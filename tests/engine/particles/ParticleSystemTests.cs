/*
 * Checks when particles are born, where they go and when they end, and that a running effect
 * neither allocates nor disturbs the game's dice. Layer gives a plain layer with fixed life and
 * speed, so that counts can be worked out; a test changes a few values, and Show puts the layers
 * on a new effect that starts by itself. The first particles come with the next frame, so a place
 * or a hollow can still be set after Show.
 */
using System.Linq;
using Lavafall.Engine.Particles;

namespace Lavafall.Engine.Tests.Particles;

public sealed class ParticleSystemTests : IDisposable
{
    readonly TestRuntime game = new();

    public void Dispose() => game.Dispose();

    static ParticleLayer Layer() => new() { sprites = [null!], life = new(0.5f, 0.5f), speed = new(1, 1) };

    static ParticleSystem Show(params ParticleLayer[] layers)
    {
        var node = new SceneObject("effect");
        // Off while the effect is put in, so that the system finds its layers when it is switched
        // on.
        node.SetActive(false);
        var effect = node.AddComponent<ParticleSystem>();
        effect.Effect = new(layers);
        node.SetActive(true);
        return effect;
    }

    [Fact]
    public void Bursts_at_the_start_then_flows_at_its_rate_and_ends()
    {
        var layer = Layer();
        (layer.burst, layer.rate, layer.length) = (new(10, 10), 60, 0.25f);
        var effect = Show(layer);
        game.Frames(1);
        // The burst of 10, and one more from a single frame at 60 a second.
        Assert.Equal(11, effect.ParticleCount);
        game.Run(0.3f);
        // 10 from the burst and 60 * 0.25 = 15 from the flow. The oldest have lived about 0.32 of
        // their 0.5 seconds, so none is gone.
        Assert.Equal((25, false, true), (effect.ParticleCount, effect.IsPlaying, effect.IsAlive));
        game.Run(0.6f);
        Assert.False(effect.IsAlive);
    }

    [Fact]
    public void A_loop_that_is_switched_off_ends_its_round_and_lets_the_living_live()
    {
        var layer = Layer();
        (layer.rate, layer.length, layer.loop) = (60, 0.2f, true);
        var effect = Show(layer);
        game.Run(2);
        Assert.True(effect.IsPlaying);
        effect.Loop = false;
        // Longer than a round of 0.2, so the last one is over, yet shorter than a life of 0.5, so
        // its particles are still there.
        game.Run(0.25f);
        Assert.Equal((false, true), (effect.IsPlaying, effect.ParticleCount > 0));
        game.Run(0.6f);
        Assert.Equal(0, effect.ParticleCount);
    }

    [Fact]
    public void Never_more_than_the_maximum()
    {
        var layer = Layer();
        (layer.burst, layer.length) = (new(50, 50), 0.1f);
        var effect = Show(layer);
        effect.MaxParticles = 7;
        effect.Emit(1);
        game.Frames(2);
        // The burst of 50 and the one from Emit share the 7 places.
        Assert.Equal(7, effect.ParticleCount);
    }

    [Fact]
    public void Every_attracted_particle_arrives_and_tells_so_once()
    {
        var layer = Layer();
        (layer.burst, layer.length, layer.pull, layer.freeTime) = (new(20, 20), 0.1f, 1, 0.3f);
        (layer.speed, layer.drag) = (new(2, 9), 3);
        var effect = Show(layer);
        var counter = new SceneObject("counter").AddComponent<ForceField>();
        counter.Transform.Position = new(4, 8, 0);
        effect.ExternalForces.Enabled = true;
        effect.ExternalForces.AddInfluence(counter);
        var arrived = 0;
        effect.ParticleHit += () => arrived++;
        game.Run(2);
        // Fewer hits would mean particles lost on the way, more would mean some told twice.
        Assert.Equal((20, 0), (arrived, effect.ParticleCount));
    }

    [Fact]
    public void Particles_stay_behind_when_their_object_moves_unless_attached()
    {
        var (free, attached) = (Layer(), Layer());
        (free.burst, free.speed) = (new(1, 1), default);
        (attached.burst, attached.speed, attached.attached) = (new(1, 1), default, true);
        var effect = Show(free, attached);
        effect.Transform.Position = new(3, 0, 0);
        game.Frames(1);
        effect.Transform.Position = new(9, 0, 0);
        game.Frames(1);
        // The free particle keeps the world place of its birth; the attached one is held relative
        // to the object and stays at zero wherever that goes.
        Assert.Equal(new Vector2(3, 0), effect.Emitters[0].Particles[0].Position);
        Assert.Equal(Vector2.Zero, effect.Emitters[1].Particles[0].Position);
    }

    /// A narrow shaft that is open above.
    [Fact]
    public void A_blast_in_a_shaft_presses_against_its_walls_and_shoots_out_above()
    {
        const float Far = 6, Aside = 0.8f;
        // The shortest way to a side wall or the floor: towards (0.6, -0.8) the wall is 1.33 away
        // and the floor 1, so 1 counts. Straight up X is 0, the division gives infinity, and Far
        // is left.
        var effect = Blast(Far, static way => MathF.Min(Aside / MathF.Abs(way.X), way.Y < 0 ? -Aside / way.Y : Far));
        for (var i = 0; i < 20; i++)
        {
            game.Frames(1);
            foreach (var cloud in effect.Emitters[0].Particles)
                if (cloud.Position.Y < 3) Assert.InRange(MathF.Abs(cloud.Position.X), 0, Aside);
        }
        Assert.All(effect.Emitters[0].Particles.ToArray(), static cloud => Assert.True(cloud.Position.Y > -Aside));
        Assert.Contains(effect.Emitters[0].Particles.ToArray(), static cloud => cloud.Position.Y > 3);
    }

    [Fact]
    public void A_blast_on_one_pin_and_close_below_another_stays_between_them()
    {
        const float Far = 6, Above = 0.9f, Below = 0.3f, Aside = 2, Touch = 0.1f;
        // Straight up there is 0.9 of room, straight down 0.3; the check allows 0.1 beyond.
        var effect = Blast(Far, static way => MathF.Min(Aside / MathF.Abs(way.X), way.Y > 0 ? Above / way.Y : -Below / way.Y));
        for (var i = 0; i < 20; i++)
        {
            game.Frames(1);
            foreach (var cloud in effect.Emitters[0].Particles) Assert.InRange(cloud.Position.Y, -Below - Touch, Above + Touch);
        }
    }

    /// Forty large clouds, and how far it is to the next wall in each direction.
    ParticleSystem Blast(float far, Func<Vector2, float> room)
    {
        var layer = Layer();
        (layer.burst, layer.speed, layer.size, layer.life) = (new(40, 40), new(12, 12), new(2, 2), new(1, 1));
        var effect = Show(layer);
        const int Ways = 120;
        // One distance for every 3 degrees (360 / 120), none beyond far. It is set before the
        // first frame, so the burst already meets the walls.
        effect.Hollow = new(default, [.. Enumerable.Range(0, Ways).Select(i => MathF.Min(far, room(Angles.Around(i, Ways))))], far);
        return effect;
    }

    [Fact]
    public void Effects_leave_the_games_dice_alone()
    {
        Dice.Seed(5);
        var expected = Dice.Value;
        Dice.Seed(5);
        var layer = Layer();
        layer.rate = 600;
        Show(layer);
        game.Run(0.5f);
        // The same seed gives the same first value again only if the effect drew nothing from Dice
        // in between.
        Assert.Equal(expected, Dice.Value);
    }

    [Fact]
    public void A_running_effect_allocates_nothing()
    {
        var layer = Layer();
        (layer.rate, layer.loop) = (100, true);
        var effect = Show(layer);
        // After a second the count is steady at about 50 (100 a second, each living 0.5), so
        // storage has grown before the measuring starts.
        game.Run(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Advance is called directly, so that what the rest of a game frame allocates is not
        // counted.
        for (var i = 0; i < 120; i++) effect.Advance(1 / 60f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
