/*
 * Tests SkeletalAnimation on a rig from the game's content and TrackChain on a subclass that only
 * logs what it would start. The figures are moved on by game.Run and game.Frames, so the times
 * checked are game time. A figure's node is switched off while its asset is set and switched on
 * afterwards, and several cases depend on whether that has happened yet.
 */
using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Orvane.Skeletal;

namespace Lavafall.Framework.Tests.Parts;

public class SkeletalTests : IDisposable
{
    readonly TestGame game = TestGame.OnGameContent();
    readonly SkeletalAnimation king;

    public SkeletalTests()
    {
        var node = new SceneObject("king");
        // Off until the asset is set, so that the component is never active without one.
        node.SetActive(false);
        king = node.AddComponent<SkeletalAnimation>();
        king.Asset = Content.Asset<SkeletonAsset>("explorer_rig");
        node.SetActive(true);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The slot must wear something; an empty one ends in a null reference instead of a failed
    /// comparison.
    /// </summary>
    string Worn(string slot) => king.GetSkeleton().Worn(king.GetSkeleton().Data.FindSlot(slot))!.Name;

    [Fact]
    public void Play_restarts_what_plays_already()
    {
        // An unknown name has length 0 and does not throw, unlike an unknown skin.
        Assert.Equal(0, king.Duration("no such thing"));
        king.Play("walk", loop: true);
        game.Run(0.3f);
        // Playing the same animation again starts it from 0 and replaces the loop setting too:
        // without the argument it no longer loops.
        Assert.Equal(0, king.Play("walk").AnimationState!.Current(0)!.Time);
        Assert.False(king.AnimationState!.Current(0)!.Loop);
    }

    [Fact]
    public void Play_animation_waits_for_the_figure()
    {
        king.SceneObject.DestroyNow();
        var node = new SceneObject("later");
        node.SetActive(false);
        var later = node.AddComponent<SkeletalAnimation>();
        later.Asset = Content.Asset<SkeletonAsset>("explorer_rig");
        Task<TrackEntry>? playing = null, wrong = null;
        game.Runtime.AsGame(() => playing = later.PlayAnimation("walk", speed: 2));
        game.Frames(2);
        // The task stays open while the node is off, and is completed within a frame of switching
        // it on. The speed given ends up in TimeScale.
        Assert.False(playing!.IsCompleted);
        node.SetActive(true);
        game.Frames();
        Assert.Equal(("walk", 2f), (playing.Result.Name, later.TimeScale));
        game.Runtime.AsGame(() => wrong = later.PlayAnimation("no such thing"));
        game.Frames();
        // A wrong name fails the task, not the call, so the caller learns of it only by looking at
        // the task.
        Assert.True(wrong!.IsFaulted);

        var never = new SceneObject("never");
        never.SetActive(false);
        game.Runtime.AsGame(() => wrong = never.AddComponent<SkeletalAnimation>().PlayAnimation("walk"));
        // Destroyed before it was ever active, the figure can't play any more; its task is
        // cancelled so that nobody waits for good.
        never.DestroyNow();
        game.Frames();
        Assert.True(wrong.IsCanceled);
    }

    [Fact]
    public void Later_skin_wins_and_is_kept_when_the_animation_changes()
    {
        // What the torso wears before any skin is set, needed for the last check.
        var drawn = Worn("torso");
        king.ChangeSkins(["pirate", "wizard"]);
        Assert.Contains("wizard", Worn("torso"));
        king.Play("walk");
        Assert.Contains("wizard", Worn("torso"));

        Assert.Throws<KeyNotFoundException>(() => king.ChangeSkin("no such thing"));
        // The failed change must leave the skin worn before it in place.
        Assert.Contains("wizard", Worn("torso"));
        king.ChangeAttachment("head", "head");
        Assert.Contains("wizard", Worn("head"));
        // ChangeAttachment takes the head from the current skin, but the torso is back to what it
        // wore at the start.
        Assert.Equal(drawn, Worn("torso"));
    }

    [Fact]
    public void Callback_comes_after_the_length_of_the_animation()
    {
        var calls = 0;
        king.Play("attack-sword").OnComplete(() => calls++);
        // Stops 0.1 seconds short of the end, where the callback must not have come; the next 0.2
        // seconds pass the end and bring it once.
        game.Run(king.Duration("attack-sword") - 0.1f);
        Assert.Equal(0, calls);
        game.Run(0.2f);
        Assert.Equal(1, calls);
    }
}

public class TrackChainTests
{
    /// <summary>
    /// Logs the tracks instead of playing them, with "+" for a looped start, and makes each track
    /// 0.1 seconds long.
    /// </summary>
    class ChainLog : TrackChain
    {
        internal readonly List<string> Told = [];

        private protected override void Start(string track, bool loop) => Told.Add(track + (loop ? "+" : ""));
        private protected override float Length(string track) => 0.1f;
    }

    [Fact]
    public void Plays_its_steps_in_order_and_anew_when_enabled_again()
    {
        using var game = new TestGame(("chain", """
            { "ChainLog": { "loopLastestTrack": true, "datas": [
                { "trackName": "walk", "loopCount": 3 },
                { "trackName": "never", "loopCount": 0 },
                { "trackName": "jump", "loopCount": 1, "overrideDuration": true, "duration": 0.5 },
                { "trackName": "idle" } ] } }
            """));
        var chain = Content.Make("chain").GetComponent<ChainLog>()!;
        game.Run(0.25f);
        // Three rounds of walk start at 0, 0.1 and 0.2 seconds, and only the last is started
        // without a loop.
        Assert.Equal(["walk+", "walk+", "walk"], chain.Told);
        game.Run(0.5f);
        // Walk ends at 0.3, "never" is skipped for its count of 0, and jump lasts until 0.8
        // through its own duration, so it is still the latest at 0.75.
        Assert.Equal("jump", chain.Told[^1]);
        game.Run(1);
        // The last step is started as a loop because of loopLastestTrack.
        Assert.Equal("idle+", chain.Told[^1]);

        // Enabling starts the chain from its first step at once, and disabling stops it: the
        // second that follows adds nothing after that one "walk+".
        chain.Enabled = false;
        chain.Enabled = true;
        chain.Enabled = false;
        game.Run(1);
        Assert.Equal(["idle+", "walk+"], chain.Told[^2..]);
    }
}
