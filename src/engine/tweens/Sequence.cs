namespace Lavafall.Engine;

/// Tweens one after the other or side by side, with callbacks between them, as one tween.
/// `Sequence.Create().Chain(Tween.Scale(...)).Group(Tween.Position(...)).ChainCallback(Done)`.
public sealed class Sequence
{
    readonly List<(double At, TweenState? Tween, int Age, Action? Call)> steps = [];
    readonly Tween handle;
    double lastStart, cycleStart;
    double shown = -1;

    Sequence(int cycles, bool unscaled)
    {
        var state = Runtime.Current.Tweens.Take();
        state.Options = new TweenOptions(0) { Cycles = cycles, Unscaled = unscaled };
        state.Steps = this;
        handle = new(state);
    }

    /// -1 cycles repeat for ever.
    public static Sequence Create(int cycles = 1, bool unscaled = false) => new(cycles, unscaled);

    public bool IsAlive => handle.IsAlive;
    internal double Length { get; private set; }

    public static implicit operator Tween(Sequence sequence) => sequence.handle;

    /// After all that has been added.
    public Sequence Chain(Tween tween) => Insert(Length, tween);

    /// Together with the step added last.
    public Sequence Group(Tween tween) => Insert(lastStart, tween);

    public Sequence ChainDelay(float seconds)
    {
        lastStart = Length;
        return Stretch(Length + seconds);
    }

    public Sequence ChainCallback(Action callback)
    {
        lastStart = Length;
        steps.Add((Length, null, 0, callback));
        return this;
    }

    public Sequence Insert(double at, Tween tween)
    {
        if (tween.State is not { } state)
            throw new InvalidOperationException("A tween that has ended can't become part of a sequence.");
        if (!double.IsFinite(state.Length))
            throw new InvalidOperationException("An endless tween can't become part of a sequence; let the sequence repeat.");
        state.DriveBy(handle);
        steps.Add((at, state, state.Age, null));
        lastStart = at;
        return Stretch(Math.Max(Length, at + state.Length));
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
        while (Length > 0 && time - cycleStart > Length + Clock.Tolerance)
        {
            ShowWithinCycle(Length);
            cycleStart += Length;
            shown = -1;
        }
        ShowWithinCycle(time - cycleStart);
    }

    void ShowWithinCycle(double time)
    {
        foreach (var (at, tween, age, call) in steps)
        {
            if (!IsAlive) return;
            if (at > time + Clock.Tolerance) continue;
            if (call != null)
            {
                if (at > shown + Clock.Tolerance || shown < 0) call();
                continue;
            }
            if (tween!.Age != age || tween.TargetIsGone) continue;
            var end = at + tween.Length;
            if (shown >= end - Clock.Tolerance) continue;
            tween.Show(Math.Min(time - at, tween.Length));
            if (time >= end - Clock.Tolerance) tween.Completed?.Invoke();
        }
        shown = time;
    }

    Sequence Stretch(double length)
    {
        Length = length;
        if (handle.State is { } state) state.Options = state.Options with { Duration = (float)length };
        return this;
    }
}
