namespace Orvane.LevelSystem;

/// The first look at a road: what it leads to, and from there back to the hero. Who presses anywhere has seen enough: he moves
/// nothing, for nobody can aim while the picture flies. Who tries again knows the way.
public sealed class RoadPreview : GameComponent
{
    const float SecondsAtGoal = 0.75f, SecondsInHaste = 0.15f;

    /// Of the way back: a long one takes longer, so that each hall can be seen.
    const float Speed = 7.5f, LeastSeconds = 1.3f, MostSeconds = 2.4f;

    /// In these shares of that time, at its beginning and at its end, the eye speeds up and slows down. Between them it goes evenly.
    const float Eased = 0.25f;

    /// So near its place the board seems to stand: whoever presses now means a pin, and misses it by no more than a finger may.
    const float Settled = Reach.Longest;

    [Designer] Transform goal;
    [Designer] IntVariable timeRetryLevel;

    protected override void OnStarted()
    {
        if (timeRetryLevel.Value == 0) StartRoutine(Look());
    }

    IEnumerator Look()
    {
        yield return null;                   // by now the camera stands before the hero
        var finger = Runtime.Current.Scenes.FindFirst<InputManager>();
        var camera = Camera.Main!.Transform;
        var (start, end) = (camera.Position.X, WholeView.Of(goal.Position.X));
        var secondsBack = Math.Clamp(MathF.Abs(end - start) / Speed, LeastSeconds, MostSeconds);
        finger?.DisableTouch();
        for (var seconds = 0f; seconds < SecondsAtGoal + secondsBack; seconds += Time.Delta)
        {
            var time = MathF.Max(seconds - SecondsAtGoal, 0) / secondsBack;
            Stand(end + (start - end) * Way(time));
            if (MathF.Abs(camera.Position.X - start) < Settled && !Pointer.IsHeld) finger?.EnableTouch();
            else if (Pointer.WentDown) break;
            yield return null;
        }
        var seen = camera.Position.X;
        for (var seconds = 0f; seen != start && seconds < SecondsInHaste; seconds += Time.Delta)
        {
            Stand(Math.LerpSmooth(seen, start, seconds / SecondsInHaste));
            yield return null;
        }
        Stand(start);
        while (finger is { CanTouch: false } && Pointer.IsHeld) yield return null;
        finger?.EnableTouch();

        void Stand(float x) => camera.Position = camera.Position with { X = x };
    }

    /// The share of the way after this share of the time.
    static float Way(float time) => time < Eased ? time * time / (2 * Eased * (1 - Eased))
        : time > 1 - Eased ? 1 - Way(1 - time)
        : (time - Eased / 2) / (1 - Eased);
}
