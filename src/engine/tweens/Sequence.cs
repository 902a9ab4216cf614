/*
 * Plays a list of tweens and callbacks, each with its start time, by showing moments of time. The
 * sequence has a `TweenState` of its own, whose `Steps` points back here, so it runs, stops and
 * nests like a tween. That state calls `Show` with the seconds since the start; `Show` plays out
 * cycles that have passed, then `ShowWithinCycle` visits the steps in the order they were added.
 */
namespace Lavafall.Engine;

/// Tweens one after the other or side by side, with callbacks between them, as one tween.
/// `Sequence.Create().Chain(Tween.Scale(...)).Group(Tween.Position(...)).ChainCallback(Done)`.
public sealed class Sequence
{
    readonly List<(double At, Tween Tween, Action? Call)> steps = [];
    readonly Tween handle;
    double lastStart, cycleStart;
    /// <summary>
    /// Time within the cycle; -1 means that nothing of it has been shown.
    /// </summary>
    double shown = -1;

    Sequence(int cycles, bool unscaled)
    {
        var state = Runtime.Current.Tweens.Take();
        state.Options = new() { Cycles = cycles, Unscaled = unscaled };
        state.Steps = this;
        handle = new(state);
    }

    /// -1 cycles repeat for ever.
    public static Sequence Create(int cycles = 1, bool unscaled = false) => new(cycles, unscaled);

    public bool IsAlive => handle.IsAlive;

    /// Of one cycle.
    internal double Length { get; private set; }
    internal double CycleEnd => cycleStart + Length;

    public static implicit operator Tween(Sequence sequence) => sequence.handle;

    /// After all that has been added.
    public Sequence Chain(Tween tween) => Insert(Length, tween);

    /// Together with the step added last.
    public Sequence Group(Tween tween) => Insert(lastStart, tween);

    public Sequence ChainDelay(float seconds)
    {
        // A `Group` after this starts with the delay, not after it.
        lastStart = Length;
        Length += seconds;
        return this;
    }

    public Sequence ChainCallback(Action callback)
    {
        lastStart = Length;
        steps.Add((Length, default, callback));
        return this;
    }

    public Sequence Insert(double at, Tween tween)
    {
        if (tween.State is not { } state)
            throw new InvalidOperationException("A tween that has ended can't become part of a sequence.");
        if (!double.IsFinite(state.Length))
            throw new InvalidOperationException("An endless tween can't become part of a sequence; let the sequence repeat.");
        state.DriveBy(handle);
        steps.Add((at, tween, null));
        lastStart = at;
        // Tweens of 0.3 s and 0.5 s, chained and grouped, give 0.5, where the next `Chain` starts.
        // The length is taken now: steps added later to a nested sequence don't count.
        Length = Math.Max(Length, at + state.Length);
        return this;
    }

    public Sequence OnComplete(Action callback)
    {
        handle.OnComplete(callback);
        return this;
    }

    public void Stop() => handle.Stop();
    public void Complete() => handle.Complete();

    /// Shows every step that lies between the last shown moment and this one.
    internal void Show(double time)
    {
        // With a length of 1, time 2.5 shows 1, rewinds, shows 1, rewinds and shows 0.5, so no
        // callback of a skipped cycle is lost. Without a length this would never end.
        while (Length > 0 && time - cycleStart > Length + Clock.Tolerance)
        {
            ShowWithinCycle(Length);
            Rewind(CycleEnd);
        }
        ShowWithinCycle(time - cycleStart);
    }

    void ShowWithinCycle(double time)
    {
        for (var i = 0; i < steps.Count && IsAlive; i++)
        {
            var (at, tween, call) = steps[i];
            if (at > time + Clock.Tolerance) continue;
            if (call != null)
            {
                // Called once a cycle: a callback at 0.3 runs when the time goes from 0.28 to
                // 0.31, and not in the next frame.
                if (at > shown + Clock.Tolerance || shown < 0) call();
                continue;
            }
            if (tween.State is not { TargetIsGone: false } state) continue;
            var end = at + state.Length;
            // A step that has ended must not write again over a later one of the same property.
            if (shown >= end - Clock.Tolerance) continue;
            state.Show(Math.Min(time - at, state.Length));
            if (time >= end - Clock.Tolerance && tween.IsAlive) state.Completed?.Invoke();
        }
        shown = time;
    }

    /// A new cycle begins; sequences inside this one play all of theirs again.
    void Rewind(double start)
    {
        (cycleStart, shown) = (start, -1);
        // Nested sequences count from their own start, hence 0. Plain tweens follow from the time
        // alone and keep their first start value.
        foreach (var step in steps) step.Tween.State?.Steps?.Rewind(0);
    }
}
