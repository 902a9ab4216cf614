/*
 * Checks tweens and sequences in a game that is run by hand at 60 frames a second. A test starts a
 * tween on a transform, a component or a callback, lets Frames or Run pass, and compares the
 * target's value and the number of callbacks. The handle can stop or complete a tween before its
 * time, and Sequence joins tweens, delays and callbacks into steps that run in turn.
 */
namespace Lavafall.Engine.Tests.Tweens;

public class TweenTests
{
    [Fact]
    public void Every_ease_goes_from_zero_to_one()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 3);
            Assert.Equal(1, ease.At(1), 3);
            if (ease.ToString().StartsWith("InOut")) Assert.Equal(0.5f, ease.At(0.5f), 3);
        }
        // At half time Default is already at 0.75, which is what 1 - 0.5 x 0.5 gives.
        Assert.Equal(0.75f, Ease.Default.At(0.5f), 4);
        Assert.Equal(31, (int)Ease.InOutBounce);
    }

    [Theory]
    [InlineData(CycleMode.Restart, 15, 5f)]
    [InlineData(CycleMode.Yoyo, 15, 5f)]
    [InlineData(CycleMode.Restart, 18, 8f)]
    [InlineData(CycleMode.Yoyo, 18, 2f)]
    [InlineData(CycleMode.Rewind, 18, 2f)]
    [InlineData(CycleMode.Incremental, 18, 18f)]
    public void Cycles_go_on_as_their_mode_says(CycleMode mode, int frame, float expected)
    {
        using var game = new TestRuntime();
        var t = new SceneObject("t").Transform;
        // Ten units in ten frames, so one unit a frame. Frame 18 is eight frames into the second
        // cycle: Restart gives 8, Yoyo and Rewind 10 - 8 = 2, Incremental 10 + 8 = 18. At frame 15
        // Restart and Yoyo meet at 5.
        Tween.LocalPositionX(t, 10, new(10 / 60f) { Ease = Ease.Linear, Cycles = -1, CycleMode = mode });
        game.Frames(frame);
        Assert.Equal(expected, t.LocalPosition.X, 2);
    }

    [Fact]
    public void Everything_that_can_be_tweened_arrives_exactly()
    {
        using var game = new TestRuntime();
        var node = new SceneObject("node");
        var t = node.Transform;
        var (sprite, camera) = (node.AddComponent<SpriteRenderer>(), node.AddComponent<Camera>());
        var sound = node.AddComponent<AudioSource>();
        var panel = new SceneObject("panel", isInterface: true);
        var rect = (UIRect)panel.Transform;
        var (image, group) = (panel.AddComponent<Image>(), panel.AddComponent<CanvasGroup>());

        Tween.Position(t, new(1, 2, 3), 0.1f);
        Tween.Rotation(t, new(0, 0, 50), 0.1f);
        Tween.Scale(t, 3, 0.1f);
        Tween.Alpha(sprite, 0.7f, 0.1f);
        Tween.Material(sprite.Material, "_DissolveAmount", 0.9f, 0.1f);
        Tween.Material(sprite.Material, Color.Red, 0.1f);
        Tween.CameraSize(camera, 6, 0.1f);
        Tween.Volume(sound, 0.2f, 0.1f);
        Tween.AnchoredPosition(rect, new(3, 4), 0.1f);
        Tween.SizeDelta(rect, new(30, 40), 0.1f);
        Tween.Color(image, Color.Green, 0.1f);
        Tween.Alpha(group, 0.3f, 0.1f);
        // Twice the duration, so each tween has ended; the values are then compared without
        // tolerance.
        game.Run(0.2f);

        Assert.Equal((new(1, 2, 3), 50f, new(3)), (t.Position, t.Turn, t.LocalScale));
        Assert.Equal((0.7f, 0.9f, Color.Red), (sprite.Alpha, sprite.Material["_DissolveAmount"], sprite.Material.Color));
        Assert.Equal((6f, 0.2f), (camera.Size, sound.Volume));
        Assert.Equal((new(3, 4), new(30, 40)), (rect.AnchoredPosition, rect.SizeDelta));
        Assert.Equal((Color.Green, 0.3f), (image.Color, group.Alpha));
    }

    [Fact]
    public void Stop_leaves_the_value_and_complete_reaches_it()
    {
        using var game = new TestRuntime();
        var t = new SceneObject("t").Transform;
        var calls = 0;
        var stopped = Tween.LocalPositionX(t, 10, 1).OnComplete(() => calls++);
        game.Frames(10);
        stopped.Stop();
        // A stopped tween is over, so Complete must neither move the target nor call back. The 90
        // frames below would outlast its full second.
        stopped.Complete();
        var x = t.LocalPosition.X;
        game.Frames(90);
        Assert.Equal((0, x), (calls, t.LocalPosition.X));
        // Complete sets the end value and calls back at once, without a frame.
        Tween.Scale(t, 3, 1).OnComplete(() => calls++).Complete();
        Assert.Equal((1, 3f), (calls, t.LocalScale.Y));
        game.Frames(90);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void A_tween_stopped_by_its_last_value_does_not_complete()
    {
        using var game = new TestRuntime();
        var completed = false;
        Tween tween = default;
        tween = Tween.Custom(0f, 1, 0.1f, now =>
        {
            // Holds only at the last value, when completion comes next; Stop has to prevent it.
            if (now >= 1) tween.Stop();
        }).OnComplete(() => completed = true);
        game.Run(0.2f);
        Assert.False(completed);
    }

    [Fact]
    public void A_tween_may_be_completed_by_its_own_value()
    {
        using var game = new TestRuntime();
        var calls = 0;
        Tween tween = default;
        tween = Tween.Custom(0f, 1, 1, now =>
        {
            // Still true at the end value 1, so the callback may ask for completion again while
            // the tween completes; OnComplete must run once all the same.
            if (now > 0.5f) tween.Complete();
        }).OnComplete(() => calls++);
        game.Run(2);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void Something_endless_can_be_completed()
    {
        using var game = new TestRuntime();
        var t = new SceneObject("t").Transform;
        var calls = 0;
        var tween = Tween.LocalPositionX(t, 10, new(1) { Cycles = -1 });
        var sequence = Sequence.Create(cycles: -1).ChainDelay(1).ChainCallback(() => calls++);
        game.Run(1.5f);
        // Completing something endless finishes its current cycle: the tween goes to 10, and the
        // sequence, halfway through its second round, calls back a second time.
        tween.Complete();
        sequence.Complete();
        Assert.Equal((10, 2), (t.LocalPosition.X, calls));
    }

    [Fact]
    public void A_duration_that_is_no_number_leads_to_the_end_value()
    {
        using var game = new TestRuntime();
        var t = new SceneObject("t").Transform;
        Tween.LocalPositionX(t, 5, float.NaN);             // no way, divided by no speed
        // No ordering comparison with NaN is true, so waiting for the time to reach such a
        // duration would never end.
        game.Frames(1);
        Assert.Equal(5, t.LocalPosition.X);
    }

    [Fact]
    public void A_sequence_inside_a_repeating_one_plays_each_time()
    {
        using var game = new TestRuntime();
        var calls = 0;
        // Three rounds of two inner cycles make 6 calls, within 0.6 s of the second that is run.
        Sequence.Create(cycles: 3).Chain(Sequence.Create(cycles: 2).ChainDelay(0.1f).ChainCallback(() => calls++));
        game.Run(1);
        Assert.Equal(6, calls);
    }

    [Fact]
    public void A_stopped_step_of_a_sequence_writes_nothing_more()
    {
        using var game = new TestRuntime();
        var t = new SceneObject("t").Transform;
        // The first step stops the tween while it still waits for its turn, so the sequence must
        // not write 5 later.
        Sequence.Create().ChainCallback(() => Tween.StopAll(t)).Chain(Tween.LocalPositionX(t, 5, 0.2f));
        game.Run(1);
        Assert.Equal(0, t.LocalPosition.X);
    }

    [Fact]
    public void The_steps_of_a_sequence_complete_once_and_end_with_it()
    {
        using var game = new TestRuntime();
        var t = new SceneObject("t").Transform;
        // Tries each length from 1 to 59 frames, since frames / 60f is rounded and could end a
        // step a frame early or late. After the first round the scale is already 2, and the step
        // must complete even so.
        for (var frames = 1; frames < 60; frames++)
        {
            var calls = 0;
            var step = Tween.Scale(t, 2, frames / 60f).OnComplete(() => calls++);
            Sequence.Create().Chain(step).ChainDelay(0.1f);
            // The delay takes 6 frames, which leaves 4 to spare.
            game.Frames(frames + 10);
            // The length stands in the tuple only to name the case that fails.
            Assert.Equal((frames, 1, false), (frames, calls, step.IsAlive));
        }
    }

    [Fact]
    public void Punches_that_overlap_leave_the_size_as_it_was()
    {
        using var game = new TestRuntime();
        var t = new SceneObject("t").Transform;
        Tween.PunchScale(t, new(0.2f));
        game.Frames(3);
        // Begins while the scale is off its rest value; taking that value as its base would leave
        // the object at a wrong size.
        Tween.PunchScale(t, new(0.2f));
        game.Frames(1);
        Assert.NotEqual(1, t.LocalScale.X, 0.01f);
        game.Run(0.3f);
        Assert.Equal(1, t.LocalScale.X, 0.0001f);
    }

    [Fact]
    public void An_old_handle_never_touches_the_next_tween()
    {
        using var game = new TestRuntime();
        var t = new SceneObject("t").Transform;
        var old = Tween.LocalPositionX(t, 1, 0.1f);
        game.Run(0.2f);
        var next = Tween.LocalPositionX(t, 5, 0.1f);
        // The first tween is over, so its handle must do nothing, even if next has taken its place
        // inside the engine.
        old.Stop();
        game.Run(0.2f);
        Assert.Equal(5, t.LocalPosition.X);
        Assert.False(next.IsAlive);
    }

    [Fact]
    public void A_tween_of_a_destroyed_target_ends_without_error_or_callback()
    {
        using var game = new TestRuntime();
        var node = new SceneObject("t");
        var calls = 0;
        Tween.Scale(node.Transform, 2, 0.1f).OnComplete(() => calls++);
        node.DestroyNow();
        game.Run(1);
        Assert.Equal(0, calls);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_sequence_runs_its_steps_in_turn_and_again()
    {
        using var game = new TestRuntime();
        var t = new SceneObject("t").Transform;
        var told = new List<string>();
        Sequence.Create(cycles: 2)
            .Chain(Tween.Scale(t, 2, 0.1f))
            .Group(Tween.LocalPositionX(t, 5, 0.2f))
            .ChainCallback(() => told.Add($"{t.LocalScale.X} {t.LocalPosition.X}"))
            .Chain(Tween.Scale(t, 1, 0.1f))
            .OnComplete(() => told.Add("done"));
        // A round takes 18 frames: 12 for the longer of the grouped pair, then 6 to shrink. Frame
        // 17 is one short of that, hence the single decimal below; 17 + 25 = 42 frames go past
        // both rounds, which take 36.
        game.Frames(17);
        Assert.Equal(["2 5"], told);
        Assert.Equal(1, t.LocalScale.X, 1);
        game.Frames(25);
        Assert.Equal(["2 5", "2 5", "done"], told);
    }

    [Fact]
    public void A_turn_takes_the_short_way()
    {
        using var game = new TestRuntime();
        var t = new SceneObject("t").Transform;
        t.LocalEulerAngles = new(0, 0, 350);
        Tween.LocalRotation(t, new(0, 0, 10), (0.2f, Ease.Linear));
        game.Run(0.05f);
        // A quarter of the way across 360: 350 + 20 / 4 = 355. The long way back would be at 350 -
        // 340 / 4 = 265.
        Assert.Equal(355, t.LocalEulerAngles.Z, 1);
        game.Run(0.2f);
        Assert.Equal(10, t.LocalEulerAngles.Z, 1);
    }
}
