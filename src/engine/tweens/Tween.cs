namespace Lavafall.Engine;

/// A handle of a running tween; harmless once the tween has finished. Tweens outlive the deactivation of their object:
/// the owner stops them. They end silently when their target is destroyed.
public readonly partial struct Tween
{
    readonly TweenState? state;
    readonly int age;

    internal Tween(TweenState state) => (this.state, age) = (state, state.Age);

    internal TweenState? State => state != null && state.Age == age && state.IsAlive ? state : null;
    public bool IsAlive => State != null;

    public bool IsPaused
    {
        get => State?.IsPaused ?? false;
        set
        {
            if (State is { } running) running.IsPaused = value;
        }
    }

    /// Ends it where it is, without a callback.
    public void Stop()
    {
        if (State is { } running) running.IsAlive = false;
    }

    /// Jumps to the end value and runs the callback.
    public void Complete()
    {
        if (State is { } running) Tweens.Finish(running);
    }

    public Tween OnComplete(Action callback)
    {
        if (State is { } running) running.Completed += callback;
        return this;
    }

    /// Called with each new value's progress (0 to 1); for a sequence, with the seconds since its start.
    public Tween OnUpdate(Action<float> callback)
    {
        if (State is { } running) running.Updated += callback;
        return this;
    }

    /// Something moves it, or will.
    public static bool IsMoving(object target) => Runtime.Current.Tweens.IsMoving(target);

    public static void StopAll(object target) => Runtime.Current.Tweens.StopAll(target);

    /// A tween of a property: `begin` reads its start value, `apply` writes each new one.
    static Tween Start(object target, Vector4 to, TweenOptions how, Action<TweenState> begin,
        Action<TweenState, Vector4> apply)
    {
        var state = Runtime.Current.Tweens.Take();
        (state.Target, state.To, state.Options) = (target, to, how);
        (state.Begin, state.Apply) = (begin, apply);
        if (how.StartDelay <= 0) state.EnsureBegun();
        return new(state);
    }

    /// A tween of a value of the caller's own.
    static Tween Start(object? target, Vector4 from, Vector4 to, TweenOptions how, Action<TweenState, Vector4>? apply,
        Delegate? callback)
    {
        var state = Runtime.Current.Tweens.Take();
        (state.Target, state.From, state.To) = (target, from, to);
        (state.Options, state.Apply, state.Callback) = (how, apply, callback);
        return new(state);
    }

    static Vector4 Parts(Color color) => new(color.R, color.G, color.B, color.A);
}
