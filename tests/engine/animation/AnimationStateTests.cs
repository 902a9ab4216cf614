/*
 * Plays the stick figure's clips on an `AnimationState`, moves time on with `Update`, and checks
 * what was told and how the bones stand once `Apply` has posed a `Skeleton`. The constructor's
 * listeners write the completions and cues of `state` into `told` in the order they come. xunit
 * builds the class anew for each test, so that list starts empty. The expected numbers follow from
 * `Figures.Stick`, so a change of its lengths, angles or cues changes them too.
 */
using Lavafall.Engine.Animation;

namespace Lavafall.Engine.Tests.Animation;

public class AnimationStateTests
{
    const float Frame = 1 / 60f;
    readonly AnimationState state = new(Figures.Stick());
    readonly List<string> told = [];

    public AnimationStateTests()
    {
        state.Completed += entry => told.Add(entry.Name + " done");
        state.EventRaised += (entry, name) => told.Add($"{entry.Name} {name}");
    }

    void Run(float seconds)
    {
        // Rounding keeps a float error from costing a frame: 1.5 s are 90 updates.
        for (var frames = MathF.Round(seconds / Frame); frames > 0; frames--) state.Update(Frame);
    }

    List<string> Completions => told.FindAll(line => line.EndsWith("done"));

    [Fact]
    public void Completes_once_at_its_end_and_in_each_round_of_a_loop()
    {
        state.SetAnimation(0, "run", loop: false);
        Run(2);
        Assert.Equal(["run start", "run step", "run end", "run done"], told);

        told.Clear();
        state.SetAnimation(0, "run", loop: true);
        // Rounds of 0.5 s end at 0.5, 1 and 1.5 s, the third just with the last frame; "step"
        // comes at 0.25, 0.75 and 1.25 s.
        Run(1.5f);
        Assert.Equal(["run done", "run done", "run done"], Completions);
        Assert.Equal(3, told.FindAll(line => line == "run step").Count);
    }

    /// Whatever the frames add up to.
    [Theory, InlineData(0.3f), InlineData(0.7f), InlineData(1), InlineData(1.9f), InlineData(2), InlineData(3.1f)]
    public void What_lies_at_the_very_end_comes_in_each_round(float length)
    {
        var clip = new SkeletonClip { Name = "long", Length = length, Cues = [new(length, "end")] };
        var playing = new AnimationState(new("stick", 1, [], [], [new(Skin.Default)], [new("long", clip)]));
        var ends = 0;
        playing.EventRaised += (_, _) => ends++;
        playing.SetAnimation(0, "long", loop: true);
        // Five spare frames make up for rounding, and at 0.08 s they are too short to reach a
        // sixth end even with the 0.3 s clip.
        for (var frames = MathF.Round(length * 5 / Frame) + 5; frames > 0; frames--) playing.Update(Frame);
        Assert.Equal(5, ends);
    }

    [Fact]
    public void A_long_frame_tells_of_all_that_was_passed()
    {
        state.SetAnimation(0, "run", loop: true);
        // 1.1 s is two rounds of 0.5 s and 0.1 s of a third, which has passed its "start" but not
        // its "step" at 0.25 s.
        state.Update(1.1f);
        Assert.Equal(
            ["run start", "run step", "run end", "run done", "run start", "run step", "run end", "run done", "run start"],
            told);
    }

    [Fact]
    public void A_replaced_animation_never_completes()
    {
        state.SetAnimation(0, "walk", loop: false);
        // Stops 0.1 s short of the end of "walk", so only "run" can complete.
        Run(0.9f);
        state.SetAnimation(0, "run", loop: false);
        Run(2);
        Assert.Equal(["run done"], Completions);
    }

    [Fact]
    public void An_event_may_replace_the_animation_that_tells_it()
    {
        var walk = state.SetAnimation(0, "walk", loop: false);
        walk.EventRaised += (_, name) =>
        {
            if (name == "end") state.SetAnimation(0, "run", loop: false);
        };
        // One step of 3 s passes the end of "walk" at 1 s. The cue is told before the completion,
        // so the replaced "walk" no longer completes. "run" doesn't either: it isn't given the 2 s
        // that are left, which would have carried it past its end.
        state.Update(3);
        Assert.Equal("run", state.Current(0)!.Name);
        Assert.Empty(Completions);
    }

    [Fact]
    public void Queued_animations_follow_without_losing_time()
    {
        state.SetAnimation(0, "run", loop: true);
        state.AddAnimation(0, "walk", loop: false);
        state.AddEmptyAnimation(0, 0.1f);
        // The looping "run" gives way at the end of its round at 0.5 s, and the remaining 0.2 s go
        // to "walk".
        state.Update(0.7f);
        Assert.Equal("walk", state.Current(0)!.Name);
        Assert.Equal(0.2f, state.Current(0)!.Time, 4);
        Run(1);
        Assert.Null(state.Current(0));
        // The empty animation completes too, 0.1 s after "walk", and shows here as the entry
        // without a name.
        Assert.Equal(["run done", "walk done", " done"], Completions);
    }

    [Fact]
    public void Time_scale_zero_stands_still_and_two_is_twice_as_fast()
    {
        var entry = state.SetAnimation(0, "walk", loop: false);
        state.TimeScale = 0;
        Run(1);
        Assert.Equal(0, entry.Time);
        state.TimeScale = 2;
        Run(0.25f);
        Assert.Equal(0.5f, entry.Time, 3);
    }

    [Fact]
    public void Fades_from_the_pose_that_was_shown_by_the_shorter_way()
    {
        var figure = new Skeleton(state.Data);
        state.SetAnimation(0, "walk", loop: false);
        state.Apply(figure);
        Assert.Equal(100, Angle(figure, "torso"), 3);

        // From 100 to 20 degrees in 0.2 s: no time has passed at the first `Apply`, so the old
        // pose still shows; after 0.1 s the torso is halfway, at 60.
        state.SetAnimation(0, "run", loop: false, mixTime: 0.2f);
        state.Apply(figure);
        Assert.Equal(100, Angle(figure, "torso"), 3);
        state.Update(0.1f);
        state.Apply(figure);
        Assert.Equal(60, Angle(figure, "torso"), 3);
        // The arm hangs on the torso, so its own angle, halfway from 40 to 0, counts on top: 60 +
        // 20 = 80.
        Assert.Equal(80, Angle(figure, "arm"), 3);          // "run" leaves the arm at rest on the body
        state.Update(0.1f);
        state.Apply(figure);
        Assert.Equal(20, Angle(figure, "torso"), 3);
        Assert.Equal(20, Angle(figure, "arm"), 3);
        // From 350 to 30 the shorter way leads up through 360, with its middle at 10; a plain mean
        // would be 190. The remainder lets 370 pass for 10.
        Assert.Equal(10, BonePose.Blend(new() { Angle = 350 }, new() { Angle = 30 }, 0.5f).Angle % 360, 3);
    }

    /// It is held ahead, then up: on its way it points ahead and up, not down through the floor.
    [Fact]
    public void A_weapon_keeps_out_of_the_floor_while_its_arm_rises()
    {
        Bone[] bones = [new("arm", -1, default), new("weapon", 0, default)];
        var data = new SkeletonData("guard", 1, bones, [], [new(Skin.Default)], [Pose("ahead", -14, 120), Pose("up", 102, -132)]);
        var (playing, figure) = (new AnimationState(data), new Skeleton(data));
        playing.SetAnimation(0, "ahead", loop: true);
        playing.Apply(figure);
        playing.SetAnimation(0, "up", loop: true, mixTime: 0.2f);
        playing.Update(0.1f);
        playing.Apply(figure);
        // On the screen the weapon goes from -14 + 120 = 106 to 102 - 132 = -30, with 38 in the
        // middle. The arm is then at 44, so the weapon's own angle must be -6, which is the longer
        // way round for it alone; its shorter way would give 174, and 218 on the screen.
        Assert.Equal(38, Angle(figure, "weapon"), 3);

        static KeyValuePair<string, SkeletonClip> Pose(string name, float arm, float weapon) => new(name, new()
        {
            Name = name, Length = 1,
            Bones = new Dictionary<string, BoneMotion> { ["arm"] = Turned(arm), ["weapon"] = Turned(weapon) },
        });

        static BoneMotion Turned(float angle) => new() { Angle = new(new Keyframe(0, angle)) };
    }

    [Fact]
    public void Who_turns_round_never_gets_thin()
    {
        // A plain mean of -1 and 1 would be 0, a figure without width.
        var turning = BonePose.Blend(new() { ScaleX = -1 }, new() { ScaleX = 1 }, 0.5f);
        Assert.Equal(1, MathF.Abs(turning.ScaleX));
    }

    [Fact]
    public void A_higher_track_moves_only_its_own_bones_and_fades_out()
    {
        var figure = new Skeleton(state.Data);
        state.SetAnimation(0, "run", loop: true);
        state.SetAnimation(1, "wave", loop: false, mixTime: 0);
        state.Apply(figure);
        Assert.Equal(20, Angle(figure, "torso"), 3);
        // "wave" has no key for the torso, which stays at the 20 of "run"; the arm adds its 90 to
        // that.
        Assert.Equal(110, Angle(figure, "arm"), 3);
        state.SetEmptyAnimation(1, 0.1f);
        // 0.2 s outlasts the fade of 0.1 s: the arm is back at rest on the torso, and the track is
        // empty.
        state.Update(0.2f);
        state.Apply(figure);
        Assert.Equal(20, Angle(figure, "arm"), 3);
        Assert.Null(state.Current(1));
    }

    /// A shrug while he walks.
    [Fact]
    public void A_clip_that_adds_starts_from_what_is_below_it()
    {
        var figure = new Skeleton(state.Data);
        state.SetAnimation(0, "walk", loop: true, mixTime: 0);
        state.SetAnimation(1, "shrug", loop: true, mixTime: 0);
        state.Apply(figure);
        // The shrug's 15 come on top of the arm's 40 from "walk", where a clip that doesn't add
        // would replace them.
        Assert.Equal(100 + 40 + 15, Angle(figure, "arm"), 3);
    }

    [Fact]
    public void An_unknown_animation_is_an_error_that_helps()
    {
        var failure = Assert.Throws<KeyNotFoundException>(() => state.SetAnimation(0, "wolk", false));
        Assert.Contains("\"walk\"", failure.Message);
        // Asking for the length of an unknown clip gives 0 and doesn't throw.
        Assert.Equal(0, state.Data.Duration("wolk"));
    }

    [Fact]
    public void A_playing_figure_allocates_nothing()
    {
        var figure = new Skeleton(state.Data);
        // A state of its own, because the listeners on `state` build strings and would be counted.
        // One frame runs before the measuring, so that what is set up only once stays out of it.
        var quiet = new AnimationState(state.Data);
        quiet.SetAnimation(0, "walk", loop: true);
        quiet.SetAnimation(1, "wave", loop: true);
        quiet.Update(Frame);
        quiet.Apply(figure);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // 100 frames are 1.67 s, so both clips, 1 s long, pass their cues and start a new round
        // while memory is counted.
        for (var i = 0; i < 100; i++)
        {
            quiet.Update(Frame);
            quiet.Apply(figure);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// How far the bone is turned on the screen, clockwise.
    static float Angle(Skeleton figure, string bone)
    {
        var place = figure.BonePlace(figure.Data.FindBone(bone));
        // The arc tangent counts anticlockwise where y points up, hence the minus. Results lie
        // between -180 and 180, and expected angles must too.
        return -MathF.Atan2(place.M12, place.M11) * Angles.ToDegrees;
    }
}
