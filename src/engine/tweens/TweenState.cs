namespace Lavafall.Engine;

/// One running tween. Used again after its end; its age tells old handles apart.
sealed class TweenState
{
    internal int Age;
    internal bool IsAlive;
    internal object? Target;
    internal Action? Completed;
    internal Action<float>? Updated;
    internal TweenOptions Options;
    internal bool IsPaused;
    internal bool IsFinishing;

    /// Moved by a sequence, and ends with it.
    internal bool IsDriven;
    internal Tween Driver;

    // The value goes from From to To; Apply writes it to the target, through Callback for values of the caller's own.
    internal Vector4 From, To;
    // Begin reads the start value when the first cycle starts.
    internal Action<TweenState>? Begin;
    internal Action<TweenState, Vector4>? Apply;
    internal Delegate? Callback;
    internal Sequence? Steps;

    internal double Elapsed;
    bool begun;

    internal double Length => Options.Cycles < 0 ? double.PositiveInfinity : CycleLength * Math.Max(1, Options.Cycles);

    double CycleLength => Steps?.Length
        ?? Options.StartDelay + (Options.Duration > 0 ? (double)Options.Duration : 0) + Options.EndDelay;

    internal void Reset()
    {
        Age++;
        IsAlive = IsPaused = IsDriven = begun = false;
        Target = null;
        Completed = null;
        Updated = null;
        Begin = null;
        Apply = null;
        Callback = null;
        Steps = null;
        Driver = default;
        Elapsed = 0;
    }

    internal bool TargetIsGone => Target is EngineObject { IsDestroyed: true };

    internal void EnsureBegun()
    {
        if (begun) return;
        begun = true;
        Begin?.Invoke(this);
    }

    /// A sequence moves it from now on: its start value is read when its turn comes.
    internal void DriveBy(Tween sequence)
    {
        (IsDriven, Driver) = (true, sequence);
        begun = false;
    }

    /// Puts the value where it belongs at a time since the start. The start delay is part of each cycle.
    internal void Show(double time)
    {
        Elapsed = time;
        if (Steps != null)
        {
            Steps.Show(time);
            Updated?.Invoke((float)time);
            return;
        }
        var one = CycleLength;
        var cycle = one <= 0 ? 0 : (int)Math.Min(time / one + 1e-9, int.MaxValue);
        if (Options.Cycles >= 0) cycle = Math.Min(cycle, Math.Max(1, Options.Cycles) - 1);
        var inCycle = time - cycle * one - Options.StartDelay;
        if (inCycle < 0 && !begun) return;
        EnsureBegun();

        var t = Options.Duration > 0 ? (float)Math.Clamp(inCycle / Options.Duration, 0, 1) : 1;
        var progress = Progress(t, cycle);
        Apply?.Invoke(this, progress == 1 ? To : From + (To - From) * progress);     // exactly there at the end
        Updated?.Invoke(t);
    }

    /// The end value: an endless tween has that of its first cycle, an endless sequence that of its present one.
    internal void ShowEnd()
    {
        if (Options.Cycles < 0 && Steps == null) Options = Options with { Cycles = 1 };
        Show(Options.Cycles < 0 ? Steps!.CycleEnd : Length);
    }

    float Progress(float t, int cycle) => Options.CycleMode switch
    {
        CycleMode.Yoyo when cycle % 2 == 1 => 1 - Eased(t),
        CycleMode.Rewind when cycle % 2 == 1 => Eased(1 - t),
        CycleMode.Incremental => cycle + Eased(t),
        _ => Eased(t),
    };

    float Eased(float t) => Options.Curve?.At(t) ?? Options.Ease.At(t);
}
