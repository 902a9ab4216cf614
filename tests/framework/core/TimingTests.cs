/*
 * Tests the timers of App.Delay and the coroutines of App.StartCoroutine against a TestGame, whose
 * time moves only when a test calls Frames or Run. A frame lasts a sixtieth of a second, so the
 * expected moments can be counted exactly. Callbacks usually add to the shared field calls, which
 * starts at 0 for each test because xUnit creates the class anew. Exceptions inside callbacks and
 * routines end up in game.Errors, so a test that asserts there must also check that list.
 */
using System.Collections;
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests.Core;

public class TimingTests : IDisposable
{
    readonly TestGame game = new();
    int calls;

    public void Dispose() => game.Dispose();

    void Call() => calls++;

    [Fact]
    public void Timer_fires_once_on_the_frame_of_its_time()
    {
        // The delay has to count from its own start, not from the start of the game.
        game.Run(100);
        var timer = App.Delay(1, Call);
        game.Frames(59);
        Assert.Equal((0, false), (calls, timer.IsDone));
        // 120 frames in all, twice the delay: a second call would show.
        game.Frames(61);
        Assert.Equal((1, true), (calls, timer.IsCompleted));
        Assert.Equal((1f, 0f), (timer.GetRatioComplete(), timer.GetTimeRemaining()));
    }

    [Fact]
    public void Only_real_time_passes_while_the_game_stands_still()
    {
        Time.Scale = 0;
        // Adds 100 instead of 1, so the sum tells which of the two timers fired.
        App.Delay(0.5f, () => calls += 100);
        App.Delay(0.5f, Call, useRealTime: true);
        game.Run(5);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void Paused_time_does_not_count()
    {
        var timer = App.Delay(1, Call);
        game.Run(0.5f);
        timer.Pause();
        game.Run(3);
        Assert.Equal(0.5f, timer.GetTimeElapsed(), 0.02f);
        timer.Resume();
        // 0.5 before the pause and 0.4 after it make 0.9, still short of 1; the next 0.15 passes
        // it.
        game.Run(0.4f);
        Assert.Equal(0, calls);
        game.Run(0.15f);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void Looped_timer_runs_until_it_is_cancelled_even_by_itself()
    {
        // Declared first because the callback needs the handle that Delay only returns later.
        DelayHandle? timer = null;
        timer = App.Delay(0.5f, () =>
        {
            if (++calls == 3) timer!.Cancel();
        }, isLooped: true);
        // Long enough for ten calls, so only the cancelling can stop it at three.
        game.Run(5);
        Assert.Equal((3, true), (calls, timer.IsCancelled));
    }

    [Fact]
    public void Timer_goes_with_its_owner_but_not_with_its_activity()
    {
        var (gone, off) = (game.Add<Thing>(), game.Add<Thing>());
        // The progress callback would fail if it ran after its owner was destroyed. Such a failure
        // is only logged, hence the check of Errors at the end.
        var timer = App.Delay(gone, 1, () => calls += 100, _ => Assert.NotNull(gone.Alive()));
        off.Delay(1, Call);
        game.Run(0.5f);
        gone.SceneObject.Destroy();
        off.SceneObject.SetActive(false);
        game.Run(1);
        Assert.Equal((1, true, false), (calls, timer.IsDone, timer.IsCompleted));
        Assert.Empty(game.Errors);
    }

    class Thing : GameComponent;

    [Fact]
    public void Cancelling_all_drops_also_the_new_ones()
    {
        App.Delay(0.1f, () =>
        {
            // Started just before the cancelling, while timers are being processed. The timer
            // below is due in the same frame and must be dropped as well.
            App.Delay(0.1f, Call);
            App.CancelAllDelay();
        });
        App.Delay(0.1f, Call);
        game.Run(1);
        Assert.Equal(0, calls);
    }

    [Fact]
    public void Failing_timer_is_reported_and_done()
    {
        // The progress callback fails first and often, yet the timer must still reach its end.
        var timer = App.Delay(0.1f, () => throw new InvalidOperationException("broken"),
            _ => throw new InvalidOperationException("no progress"));
        game.Run(1);
        Assert.True(timer.IsCompleted);
        Assert.Contains(game.Errors, error => error.Contains("broken"));
        Assert.Contains(game.Errors, error => error.Contains("no progress"));
    }

    /// <summary>
    /// An enumerator among the values is run as a nested routine before the next value follows.
    /// </summary>
    static IEnumerator Yields(params object?[] values)
    {
        foreach (var value in values) yield return value;
    }

    /// <summary>
    /// Yields once before it throws, so the failure comes in a later frame than the start.
    /// </summary>
    static IEnumerator Fails(object? first = null)
    {
        yield return first;
        throw new InvalidOperationException("broken");
    }

    [Fact]
    public void Routine_tells_its_last_value()
    {
        var empty = App.StartCoroutine(Yields());
        var counting = App.StartCoroutine(Yields(1, Yields(7), 2));
        // The first step runs inside StartCoroutine, so a routine without any yield has ended
        // before the first frame.
        Assert.Equal((true, null), (empty.IsTerminated, empty.Result));
        Assert.False(counting.IsTerminated);
        Assert.Equal((0, 1), (empty.Id, counting.Id));
        game.Frames(3);
        // The result is the last value of the routine itself; the 7 belongs to the nested one.
        Assert.Equal((true, 2, 2), (counting.IsTerminated, counting.Result, counting.Task.Result));
    }

    [Theory, InlineData(true, false), InlineData(false, false), InlineData(true, true)]
    public void Failure_reaches_the_handle_and_the_log_only_when_asked(bool logged, bool nested)
    {
        if (!logged) App.DisableThrowException();
        var handle = App.StartCoroutine(nested ? Yields(Fails()) : Fails());
        handle.OnTerminate += Call;
        game.Frames(3);
        Assert.Equal((1, true, "broken"), (calls, handle.IsTerminated, handle.Exception?.Message));
        Assert.True(handle.Task.IsFaulted);
        // The handle and the task carry the exception in each case. Without the call above it is
        // also logged, and just once even if it passed through a nested routine.
        Assert.Equal(logged ? 1 : 0, game.Errors.Count);
    }

    [Fact]
    public void Who_awaits_a_routine_goes_on_in_the_frame_of_its_end_also_when_a_listener_fails()
    {
        async Task Follow(AsyncProcessHandle first)
        {
            Assert.Equal(2, await first.Task);
            calls++;
            // Waits for a handle that has already ended, then throws, so the failure travels
            // through the second task into work.
            await App.StartCoroutine(Fails(first)).Task;
        }
        Task? work = null;
        game.Runtime.AsGame(() =>
        {
            var first = App.StartCoroutine(Yields(1, 2));
            first.OnTerminate += () => throw new InvalidOperationException("no listener");
            work = Follow(first);
        });
        game.Frames();
        // The start reaches 1, the first frame 2, and the second frame the end, where the awaiting
        // method must go on at once.
        Assert.Equal(0, calls);
        game.Frames();
        Assert.Equal(1, calls);
        game.Frames(2);
        Assert.Equal("broken", Assert.Single(work!.Exception!.InnerExceptions).Message);
        // One from the listener, one from the routine that fails.
        Assert.Equal(2, game.Errors.Count);
    }

    [Fact]
    public void Routine_may_stop_itself()
    {
        AsyncProcessHandle? handle = null;
        IEnumerator StopsItself()
        {
            try
            {
                yield return null;
                App.StopCoroutine(handle!);
                // Cleaning up must wait until the running step is over.
                Assert.Equal(0, calls);
            }
            finally { calls++; }
        }
        handle = App.StartCoroutine(StopsItself());
        game.Frames(3);
        Assert.Equal(1, calls);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Stopped_routine_never_ends_and_cleans_up()
    {
        IEnumerator Endless()
        {
            try { while (true) yield return null; }
            finally { calls++; }
        }
        var handle = App.StartCoroutine(Endless());
        game.Frames(2);
        App.StopCoroutine(handle);
        // Stopping again must neither fail nor run the finally block twice.
        App.StopCoroutine(handle);
        game.Frames(2);
        Assert.Equal((1, false), (calls, handle.IsTerminated));
    }

    [Fact]
    public void Waits_last_their_time()
    {
        // Counts the frames until the wait is over; 0 means that it ended within its start.
        int Length(IEnumerator wait)
        {
            var handle = App.StartCoroutine(wait);
            var frames = 0;
            for (; !handle.IsTerminated; frames++) game.Frames();
            return frames;
        }
        Time.Scale = 0.5f;
        Assert.Equal((0, 0, 3), (Length(Routine.WaitForFrames(0)), Length(Routine.WaitFor(-1)), Length(Routine.WaitForFrames(3))));
        // At half speed a second of game time takes 120 frames, while unscaled time still needs
        // 60.
        Assert.Equal((120, 60), (Length(Routine.WaitFor(1)), Length(Routine.WaitForUnscaled(1))));
    }
}
