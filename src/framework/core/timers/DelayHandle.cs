/*
 * Counts game or real seconds from a start time, calling back on progress and at the end. The hub
 * calls Update once a frame and drops the timer when IsDone holds. Pause and Cancel store the
 * elapsed time, which also serves as their flag, and Resume clears the paused one. Nothing takes
 * back a cancellation or completion, so a finished timer can't be started again.
 */
namespace Orvane;

/// A timer of the loop hub. Make one with App.Delay; keep it to pause or cancel it.
public sealed class DelayHandle
{
    readonly Action? _onComplete;
    readonly Action<float>? _onUpdate;
    readonly EngineComponent? _autoDestroyOwner;
    readonly bool _hasAutoDestroyOwner;
    double _startTime;
    double _lastUpdateTime;
    float? _timeElapsedBeforeCancel;
    float? _timeElapsedBeforePause;

    public DelayHandle(float duration, Action? onComplete, Action<float>? onUpdate, bool isLooped, bool usesRealTime,
        EngineComponent? autoDestroyOwner)
    {
        Duration = duration;
        IsLooped = isLooped;
        UsesRealTime = usesRealTime;
        _onComplete = onComplete;
        _onUpdate = onUpdate;
        _autoDestroyOwner = autoDestroyOwner;
        _hasAutoDestroyOwner = autoDestroyOwner != null;
        _startTime = _lastUpdateTime = WorldTime;
    }

    public float Duration { get; private set; }
    public bool IsLooped { get; set; }
    public bool IsCompleted { get; private set; }

    /// Real time goes on while the game's time stands still.
    public bool UsesRealTime { get; }

    public bool IsPaused => _timeElapsedBeforePause.HasValue;
    public bool IsCancelled => _timeElapsedBeforeCancel.HasValue;
    /// <summary>
    /// The owner was not null at construction, so only the engine's own comparison can make it
    /// equal null later. The flag tells a destroyed owner from none at all.
    /// </summary>
    public bool IsOwnerDestroyed => _hasAutoDestroyOwner && _autoDestroyOwner == null;
    public bool IsDone => IsCompleted || IsCancelled || IsOwnerDestroyed;

    double WorldTime => UsesRealTime ? Runtime.Current.Clock.UnscaledNow : Time.PreciseNow;
    bool IsOver => WorldTime + Clock.Tolerance >= _startTime + Duration;

    public void Cancel()
    {
        if (IsDone) return;
        // Taken before the pause is cleared, so that a paused timer keeps its paused time.
        _timeElapsedBeforeCancel = GetTimeElapsed();
        _timeElapsedBeforePause = null;
    }

    public void Pause()
    {
        if (IsPaused || IsDone) return;
        _timeElapsedBeforePause = GetTimeElapsed();
    }

    public void Resume()
    {
        if (IsPaused && !IsDone) _timeElapsedBeforePause = null;
    }

    /// <summary>
    /// Once due this is exactly Duration, however late the frame, so the last progress call gets
    /// the full value.
    /// </summary>
    public float GetTimeElapsed() =>
        IsCompleted || IsOver ? Duration
        : _timeElapsedBeforeCancel ?? _timeElapsedBeforePause ?? (float)(WorldTime - _startTime);

    public float GetTimeRemaining() => Duration - GetTimeElapsed();
    public float GetRatioComplete() => GetTimeElapsed() / Duration;
    public float GetRatioRemaining() => GetTimeRemaining() / Duration;
    public float GetWorldTime() => (float)WorldTime;
    public float GetFireTime() => (float)(_startTime + Duration);
    public float GetTimeDelta() => (float)(WorldTime - _lastUpdateTime);

    /// One step, once a frame. A callback that fails is reported, and the timer goes its way as if it had not.
    internal void Update()
    {
        if (IsDone) return;
        // Moves the start along with the clock: begun at 10 for 5 seconds, paused at 12 and
        // resumed at 20, it is due at about 23.
        if (IsPaused) _startTime += WorldTime - _lastUpdateTime;     // paused time does not count
        _lastUpdateTime = WorldTime;
        if (IsPaused) return;

        if (_onUpdate != null)
            try { _onUpdate(GetTimeElapsed()); }
            catch (Exception failure) { Log.Failure(failure, _autoDestroyOwner, "the progress of a timer"); }
        // Asks again because the progress callback may have cancelled the timer.
        if (!IsOver || IsDone) return;

        try { _onComplete?.Invoke(); }
        catch (Exception failure) { Log.Failure(failure, _autoDestroyOwner, "a timer"); }
        // Counts from now, not from the due time: a loop of 1 second that fires at 1.02 is next
        // due at 2.02. Read after the callback, which can thus end the loop.
        if (IsLooped) _startTime = WorldTime;
        else IsCompleted = true;
    }
}
