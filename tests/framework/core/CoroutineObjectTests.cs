/*
 * Checks the wrapper that lets an owner run one coroutine at a time. `Count` notes a line for each
 * step and then waits a frame, so `told` shows which routine ran and how far it got.
 */
using System.Collections;
using Orvane;
using Orvane.ExLib.Coroutines;

namespace Lavafall.Framework.Tests.Core;

public class CoroutineObjectTests : IDisposable
{
    readonly TestGame game = new();
    readonly List<string> told = [];

    public void Dispose() => game.Dispose();

    class Owner : GameComponent;

    IEnumerator Count(string name, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            told.Add($"{name}{i}");
            yield return null;
        }
    }

    [Fact]
    public void Runs_once_at_a_time_unless_forced()
    {
        var owner = game.Add<Owner>();
        var routine = new CoroutineObject<string, int>(owner);
        Assert.False(routine.Stop());
        Assert.True(routine.Start(Count, "a", 2));
        Assert.False(routine.Start(Count, "b", 2));
        game.Frames();
        // `a` has noted both lines but still waits in its last yield, so only force lets `c`
        // replace it. `Start` runs up to the first yield at once.
        Assert.True(routine.Start(Count, "c", 2, force: true));
        Assert.True(routine.IsProcessing());
        game.Frames(2);
        Assert.Equal(["a0", "a1", "c0", "c1"], told);
        Assert.False(routine.IsProcessing());

        // A routine without any yield is over before `Start` returns, yet it counts as started.
        Assert.True(routine.Start(Count, "d", 0));
        Assert.False(routine.IsProcessing());
    }

    [Fact]
    public void Inactive_owner_starts_nothing()
    {
        var owner = game.Add<Owner>();
        var routine = new CoroutineObject(owner);
        Assert.True(routine.Start(() => Count("a", 9)));
        owner.SceneObject.SetActive(false);
        // Force doesn't help here, and the refused start leaves the running routine alone.
        Assert.False(routine.Start(() => Count("b", 9), force: true));
        Assert.True(routine.IsProcessing());
        Assert.True(routine.Stop());
        Assert.Empty(game.Errors);
    }
}
