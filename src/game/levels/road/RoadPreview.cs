namespace Orvane.LevelSystem;

/// The first look at a road: what it leads to, and from there back to the hero. Who presses anywhere has seen enough, and if that was
/// on the first board, he means what he has touched. Who tries again knows the way.
public sealed class RoadPreview : GameComponent
{
    const float SecondsAtGoal = 0.9f, SecondsBack = 1.3f, SecondsInHaste = 0.15f;

    /// After this share of the way back the board seems to stand: whoever presses now means a pin.
    const float Settled = 0.8f;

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
        Vector2? pressed = null;
        finger?.DisableTouch();
        for (var seconds = 0f; seconds < SecondsAtGoal + SecondsBack; seconds += Time.Delta)
        {
            var way = (seconds - SecondsAtGoal) / SecondsBack;
            Stand(Math.LerpSmooth(end, start, way));
            if (way > Settled && !Pointer.IsHeld) finger?.EnableTouch();
            else if (Pointer.WentDown)
            {
                pressed = Camera.Main.ScreenToWorld(Pointer.Position);
                break;
            }
            yield return null;
        }
        var seen = camera.Position.X;
        for (var seconds = 0f; seen != start && seconds < SecondsInHaste; seconds += Time.Delta)
        {
            Stand(Math.LerpSmooth(seen, start, seconds / SecondsInHaste));
            yield return null;
        }
        Stand(start);
        if (pressed is { } place && !Runtime.Current.Scenes.FindAll<PhaseLevelController>().Exists(board => board.IsForLater(place))) finger?.PressLate(place);
        while (finger is { CanTouch: false } && Pointer.IsHeld) yield return null;      // that press was only in a hurry
        finger?.EnableTouch();

        void Stand(float x) => camera.Position = camera.Position with { X = x };
    }
}
