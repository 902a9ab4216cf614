/*
 * Plays each effect file found in the checkout's content, one after the other in the same game,
 * and checks that it shows a particle within about a second and dies out once its loop is switched
 * off.
 */
using Lavafall.Engine.Particles;

namespace Lavafall.Engine.Tests.Particles;

public sealed class GameEffectsTests : IDisposable
{
    /// Of a single particle: some hang in the air for a while.
    const int LongestLife = 20;

    readonly TestRuntime game = new(Checkout.Content);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_effect_shows_something_and_comes_to_an_end()
    {
        var files = Directory.GetFiles(Checkout.Content, "*_fx.json", SearchOption.AllDirectories);
        // Without this, a wrong folder or pattern would let the test pass with nothing played.
        Assert.NotEmpty(files);
        foreach (var file in files)
        {
            var name = Path.GetFileNameWithoutExtension(file);
            var system = new SceneObject(name).AddComponent<ParticleSystem>();
            system.Effect = Content.Asset<ParticleEffect>(name);
            system.Play();
            for (var tenth = 0; tenth < 10 && system.ParticleCount == 0; tenth++) game.Run(0.1f);
            Assert.True(system.ParticleCount > 0, name);
            system.Loop = false;
            // The current round still runs to its end before the last particles die, so both must
            // fit into this time.
            for (var second = 0; second < LongestLife && system.IsAlive; second++) game.Run(1);
            Assert.False(system.IsAlive, name);
            system.SceneObject.DestroyNow();
        }
    }
}
