namespace Orvane.LevelSystem;

/// The first look at a road: what it leads to, and from there back to the hero. Who presses anywhere has seen enough, and who
/// tries again knows it.
public sealed class RoadPreview : GameComponent
{
    const float SecondsAtGoal = 0.9f, SecondsBack = 1.3f, Haste = 5;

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
        var (start, pace) = (camera.Position.X, 1f);
        finger?.DisableTouch();
        for (var seconds = 0f; seconds < SecondsAtGoal + SecondsBack; seconds += Time.Delta * pace)
        {
            var way = (seconds - SecondsAtGoal) / SecondsBack;
            camera.Position = camera.Position with { X = Math.LerpSmooth(goal.Position.X, start, way) };
            if (Pointer.WentDown) pace = Haste;
            else if (way > Settled && !Pointer.IsHeld) finger?.EnableTouch();
            yield return null;
        }
        camera.Position = camera.Position with { X = start };
        while (finger is { CanTouch: false } && Pointer.IsHeld) yield return null;      // that press was only in a hurry
        finger?.EnableTouch();
    }
}
