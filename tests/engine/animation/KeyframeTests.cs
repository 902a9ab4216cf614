/*
 * Plays one keyframe clip, first through `KeyframeAnimator` and then as the film of a
 * `VideoPlayer`, in an engine moved on frame by frame. The clip calls `Witness.Hear`, which notes
 * the word together with the object's place, so one text shows both the order of the calls and the
 * moment they came.
 */
using Lavafall.Engine.Animation;

namespace Lavafall.Engine.Tests.Animation;

/// What the clips of these tests call.
public sealed class Witness : Component
{
    internal readonly List<string> Heard = [];
    internal bool ReplaysOnHello;

    public void Hear(string word)
    {
        Heard.Add(FormattableString.Invariant($"{word} at {Transform.LocalPosition.X:0.##}"));
        // Only the first word starts the clip again; otherwise each "hello" would, and the clip
        // would never get to its end.
        if (ReplaysOnHello && Heard.Count == 1) GetComponent<KeyframeAnimator>()!.Play("scene");
    }
}

public sealed class KeyframeTests : IDisposable
{
    /// <summary>
    /// x runs evenly from 0 to 10 in one second, so it is 5 at "hello" and 7.5 at "bye". The later
    /// event is listed first, to show that time decides and not the order in the file.
    /// </summary>
    const string Stage = """
        { "Witness": {}, "KeyframeAnimator": { "clips": [ {
            "name": "scene", "length": 1,
            "moves": [ { "x": [[0, 0], [1, 10]], "ease": "Linear" },
                       { "target": "door", "turn": [[0.5, 0], [1, 90]], "active": [[0, 0], [0.5, 1]] } ],
            "events": [ { "at": 0.75, "call": { "call": "Witness.Hear", "with": "bye" } },
                        { "at": 0.5, "call": { "call": "Witness.Hear", "with": "hello" } } ] } ] },
          "children": { "door": {} } }
        """;

    readonly ContentFolder content = new();
    readonly Runtime game;

    public KeyframeTests() => game = content.With("stage", Stage)
        .With("assets", """{ "film": { "VideoClip": { "stage": "@stage" } } }""").Run();

    public void Dispose() => content.Dispose();

    void Run(float seconds)
    {
        for (var frames = MathF.Round(seconds * 60); frames > 0; frames--) game.Frame(1 / 60f);
    }

    [Fact]
    public void A_clip_moves_its_objects_and_calls_at_its_moments()
    {
        var stage = Content.Make("stage");
        var (animator, witness) = (stage.GetComponent<KeyframeAnimator>()!, stage.GetComponent<Witness>()!);
        var door = stage.Transform.Find("door")!;
        var ends = 0;
        animator.Completed += _ => ends++;
        animator.Play("scene");
        // `Play` shows the clip's first moment at once, before any frame has run.
        Assert.False(door.SceneObject.ActiveSelf);
        // Half a second past the end, so the final values and the single completion can be
        // checked.
        Run(1.5f);
        Assert.Equal(["hello at 5", "bye at 7.5"], witness.Heard);
        Assert.Equal((10, 90, true, 1, false),
            (stage.Transform.LocalPosition.X, door.LocalEulerAngles.Z, door.SceneObject.ActiveSelf, ends, animator.IsPlaying));

        stage.Transform.LocalPosition = Vector3.Zero;      // a finished clip holds nobody
        Run(0.1f);
        Assert.Equal(0, stage.Transform.LocalPosition.X);
        Assert.Null(animator.Find("other"));
    }

    [Fact]
    public void An_event_may_start_its_clip_anew()
    {
        var stage = Content.Make("stage");
        var witness = stage.GetComponent<Witness>()!;
        witness.ReplaysOnHello = true;
        stage.GetComponent<KeyframeAnimator>()!.Play("scene");
        // The first round breaks off at 0.5 s, before "bye", and the second needs 1 s more, so 2 s
        // are enough for both.
        Run(2);
        Assert.Equal(["hello at 5", "hello at 5", "bye at 7.5"], witness.Heard);
    }

    [Fact]
    public void A_video_plays_pauses_seeks_and_ends()
    {
        var player = new SceneObject("player").AddComponent<VideoPlayer>();
        var (over, sought) = (0, 0);
        player.Completed += () => over++;
        player.SeekCompleted += () => sought++;
        player.Clip = Content.Asset<VideoClip>("film");
        Assert.Equal((1, 60), (player.Length, player.FrameCount));

        player.Play();
        Run(0.25f);
        player.Pause();
        Run(0.5f);
        // The half second in pause adds nothing; the tolerance is a little over one frame.
        Assert.Equal(0.25f, player.Time, 0.02);
        player.Time = 0.8f;
        // The new time can be read at once, but `SeekCompleted` waits for a frame.
        Assert.Equal((0, 0.8f), (sought, player.Time));
        Run(0.05f);
        Assert.Equal(1, sought);
        // The jump from 0.25 to 0.8 s passes both events, and neither is called.
        Assert.Empty(player.SceneObject.GetComponentInChildren<Witness>()!.Heard);
        player.Play();
        // Only 0.2 s of the film are left, so it ends within this half second.
        Run(0.5f);
        Assert.Equal((1, false), (over, player.IsPlaying));
        player.Stop();
        // The film's stage is made as a child of the player, and `Stop` takes it away.
        Assert.Empty(player.Transform.Children);
    }
}
