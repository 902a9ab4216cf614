/*
 * Checks when routines and awaiting tasks go on, and what ends them. Start gives a running game
 * and a component to hang routines on; the tests start iterators, step the game with Frames or
 * Run, and compare what the iterators noted. StartRoutine runs an iterator at once up to its first
 * real wait, so counts include a step before the first frame. Failures inside routines and refused
 * starts land in game.Errors instead of being thrown at the caller.
 */
using System.Collections;

namespace Lavafall.Engine.Tests.Times;

public class RoutineTests
{
    sealed class Runner : Component;

    /// <summary>
    /// The caller takes over the game and has to dispose it.
    /// </summary>
    static (TestRuntime Game, Runner Runner) Start()
    {
        var game = new TestRuntime();
        return (game, new SceneObject("r").AddComponent<Runner>());
    }

    [Theory]
    [InlineData(0f, 1)]
    [InlineData(1 / 60f, 1)]
    [InlineData(0.02f, 2)]
    [InlineData(0.5f, 30)]
    public void A_wait_ends_on_the_first_frame_after_its_time(float seconds, int frames)
    {
        var (game, runner) = Start();
        using var _ = game;
        game.Frames(1);
        var done = false;
        runner.StartRoutine(Steps());
        // Frames last 1/60 s, so 0.02 s needs two: 0.0167 is too little, 0.0333 enough. Where
        // frames is 1 this runs none, which shows that even a wait of 0 s isn't over at once.
        game.Frames(frames - 1);
        Assert.False(done);
        game.Frames(1);
        Assert.True(done);

        IEnumerator Steps()
        {
            yield return Wait.Seconds(seconds);
            done = true;
        }
    }

    sealed class Starting : Component
    {
        internal Action? Do;
        protected internal override void Tick() => Do?.Invoke();
    }

    [Fact]
    public void A_wait_that_begins_in_a_frame_step_ends_in_a_later_frame()
    {
        using var game = new TestRuntime();
        var starting = new SceneObject("s").AddComponent<Starting>();
        var told = new List<string>();
        starting.Do = () =>
        {
            // Cleared first, so that later ticks don't start both again.
            starting.Do = null;
            starting.StartRoutine(Steps());
            Await().Forget();
        };
        game.Frames(3);
        // Both begin in frame 1. Each wait here costs one frame, even zero seconds and, for the
        // task, Frames.Until with a condition that already holds.
        Assert.Equal(["routine 2", "task 2", "routine 3", "task 3"], told);

        IEnumerator Steps()
        {
            yield return Wait.Seconds(0);
            told.Add($"routine {Time.FrameCount}");
            yield return null;
            told.Add($"routine {Time.FrameCount}");
        }

        async Task Await()
        {
            await Frames.Next();
            told.Add($"task {Time.FrameCount}");
            await Frames.Until(() => true);
            told.Add($"task {Time.FrameCount}");
        }
    }

    [Fact]
    public void A_routine_may_end_itself_and_one_that_fails_stops_nobody_else()
    {
        var (game, runner) = Start();
        using var _ = game;
        var told = new List<string>();
        var asked = 0;
        runner.StartRoutine(Failing());
        runner.StartRoutine(Ending());
        game.Frames(2);
        Assert.Equal(["step", "finally"], told);
        Assert.Contains("too often", Assert.Single(game.Errors));

        IEnumerator Failing()
        {
            // False on the first ask and an exception on the second, so the failure comes up in a
            // frame and not in StartRoutine.
            yield return Wait.Until(() => asked++ > 0 ? throw new InvalidOperationException("asked too often") : false);
        }

        IEnumerator Ending()
        {
            try
            {
                yield return null;
                // Switching the object off ends the routine, but not in the middle of a step:
                // "step" is still told, then the iterator is disposed at its yield, which runs the
                // finally block.
                runner.SceneObject.SetActive(false);
                told.Add("step");
                yield return null;
            }
            finally { told.Add("finally"); }
        }
    }

    [Fact]
    public void Nested_steps_and_waits_that_are_over_cost_no_frame()
    {
        var (game, runner) = Start();
        using var _ = game;
        var reached = 0;
        runner.StartRoutine(Outer());
        // No frame has run yet. Inner counts twice, once yielded directly and once as a routine
        // that is already over, and Outer adds the third.
        Assert.Equal(3, reached);

        IEnumerator Outer()
        {
            yield return Inner();
            yield return runner.StartRoutine(Inner());
            yield return Wait.Until(() => true);
            reached++;
        }

        IEnumerator Inner()
        {
            reached++;
            yield break;
        }
    }

    [Fact]
    public void A_routine_ends_silently_with_its_object_but_not_with_its_component()
    {
        var (game, runner) = Start();
        using var _ = game;
        var steps = 0;
        runner.StartRoutine(Count());
        runner.Enabled = false;
        game.Frames(3);
        // One step at the start and one in each of three frames, although the component is
        // disabled.
        Assert.Equal(4, steps);
        runner.SceneObject.SetActive(false);
        // Switching the object on again must not revive the routine.
        runner.SceneObject.SetActive(true);
        game.Frames(3);
        Assert.Equal(4, steps);
        runner.SceneObject.SetActive(false);
        runner.StartRoutine(Count());
        Assert.Equal(4, steps);
        Assert.Contains("not active", Assert.Single(game.Errors));

        IEnumerator Count()
        {
            while (true)
            {
                steps++;
                yield return null;
            }
        }
    }

    sealed class Restless : Component
    {
        internal int Steps;
        protected internal override void OnDisabled() => StartRoutine(Count());

        IEnumerator Count()
        {
            // Steps grows only when the routine is resumed, so 0 means that no frame went on with
            // it.
            for (;; Steps++) yield return null;
        }
    }

    [Fact]
    public void A_last_hook_starts_no_routine_on_a_dying_component()
    {
        var (game, runner) = Start();
        using var _ = game;
        var restless = runner.SceneObject.AddComponent<Restless>();
        // Destroying calls OnDisabled, whose StartRoutine must be refused with a single error.
        restless.DestroyNow();
        game.Frames(3);
        Assert.Equal(0, restless.Steps);
        Assert.Single(game.Errors);
    }

    [Fact]
    public void Work_that_yields_again_and_again_holds_no_frame()
    {
        using var game = new TestRuntime();
        var steps = 0;
        game.Runtime.AsGame(() => Work().Forget());
        game.Frames(5);
        // The first step runs inside AsGame and each of the five frames adds one. If a
        // continuation posted during a frame ran in that same frame, the loop would come to its
        // end in the first.
        Assert.Equal(6, steps);

        async Task Work()
        {
            while (steps++ < 1000) await Task.Yield();
        }
    }

    [Fact]
    public void Moments_of_a_frame_come_in_order()
    {
        var (game, runner) = Start();
        using var _ = game;
        var told = new List<string>();
        runner.StartRoutine(At(Wait.EndOfFrame, "end"));
        runner.StartRoutine(At(Wait.AfterFixedStep, "fixed"));
        runner.StartRoutine(At(null, "frame"));
        game.Runtime.AsGame(() => Await().Forget());
        game.Frames(2);
        // This isn't the order of the starts, so it comes from the moments within the frame.
        Assert.Equal(["fixed", "frame", "task", "end"], told);

        IEnumerator At(object? moment, string name)
        {
            yield return moment;
            told.Add(name);
        }

        async Task Await()
        {
            await Frames.Next();
            told.Add("task");
        }
    }

    [Fact]
    public void Paused_time_stands_still_for_scaled_waits_only()
    {
        var (game, runner) = Start();
        using var _ = game;
        var told = new List<string>();
        Time.Scale = 0;
        runner.StartRoutine(After(Wait.Seconds(0.1f), "scaled"));
        runner.StartRoutine(After(Wait.UnscaledSeconds(0.1f), "real"));
        Tween.Delay(0.1f, () => told.Add("tween"));
        // Ten times the waits in real time; at a scale of 0 the scaled wait and the tween's delay
        // get none of it.
        game.Run(1);
        Assert.Equal(["real"], told);

        IEnumerator After(object wait, string name)
        {
            yield return wait;
            told.Add(name);
        }
    }
}
