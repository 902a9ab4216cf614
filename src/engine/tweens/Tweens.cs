/*
 * Keeps the running tweens in one list and recycles their states through a stack. Stopping or
 * finishing only clears IsAlive; Run steps the tweens first and afterwards removes the dead ones,
 * so callbacks can start and stop tweens while the list is being walked.
 */
namespace Lavafall.Engine;

/// Moves all running tweens, in the order in which they were started, after the frame steps.
sealed class Tweens(Clock clock)
{
    readonly List<TweenState> running = new(256);
    readonly Stack<TweenState> idle = new(256);

    internal int Count => running.Count;

    internal TweenState Take()
    {
        var tween = idle.TryPop(out var old) ? old : new TweenState();
        tween.IsAlive = true;
        running.Add(tween);
        return tween;
    }

    internal void Run()
    {
        var count = running.Count;
        // Tweens started by a callback land behind `count` and get their first step in the next
        // run.
        for (var i = 0; i < count; i++) Step(running[i]);

        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            // Survivors move forward in their old order: with the middle one of three dead, the
            // third goes to index 1 and one entry is cut off.
            var tween = running[i];
            if (tween.IsAlive) running[kept++] = tween;
            else
            {
                tween.Reset();
                idle.Push(tween);
            }
        }
        running.RemoveRange(kept, running.Count - kept);
    }

    void Step(TweenState tween)
    {
        if (!tween.IsAlive || tween.IsPaused || tween.Driver.IsAlive) return;
        // Its driver has ended, or its target is gone: it ends without Completed.
        if (tween.TargetIsGone || tween.IsDriven)
        {
            tween.IsAlive = false;
            return;
        }
        try
        {
            var time = tween.Elapsed + (tween.Options.Unscaled ? clock.UnscaledDelta : clock.Delta);
            // A remainder within the tolerance counts as reached, which spares a tiny extra step.
            if (time < tween.Length - Clock.Tolerance) tween.Show(time);
            else Finish(tween);
        }
        catch (Exception failure)
        {
            tween.IsAlive = false;
            Log.Failure(failure, tween.Target as EngineObject, "a tween");
        }
    }

    /// Jumps to the end value and calls back.
    internal static void Finish(TweenState tween)
    {
        if (tween.IsFinishing) return;                // the last value made somebody complete it
        tween.IsFinishing = true;
        try { tween.ShowEnd(); }
        finally { tween.IsFinishing = false; }
        if (!tween.IsAlive) return;                   // the last value made somebody stop it
        // Cleared before the callback, so that IsMoving no longer counts this tween there.
        tween.IsAlive = false;
        tween.Completed?.Invoke();
    }

    internal bool IsMoving(object target) => running.Exists(tween => tween.IsAlive && ReferenceEquals(tween.Target, target));

    internal void StopAll(object target)
    {
        foreach (var tween in running)
            if (ReferenceEquals(tween.Target, target)) tween.IsAlive = false;
    }
}
