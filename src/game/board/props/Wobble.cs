/*
 * Rocks its own transform about Z from a start event until an end event or its own disabling. One
 * field holds the current tween, first the turn out of rest and then the endless swing, so a stop
 * ends either phase.
 */
namespace Lavafall;

/// Wobbles while something says so.
public sealed class ShinkObject : GameComponent
{
    const float FirstTurn = 0.05f;

    [Designer] float shinkRotate = 1;
    [Designer] float shinkTime = 0.1f;
    [Designer] ScriptableEventNoParam startShinkEvent;
    [Designer] ScriptableEventNoParam endShinkEvent;
    [Designer] Audio? shrinkAudio;
    [Designer] ScriptableEventAudio sfxPlayEvent;

    Tween tween;

    public void Shink()
    {
        // Without this, a second start would leave the earlier endless swing running beside the
        // new one.
        tween.Stop();
        sfxPlayEvent.Play(shrinkAudio);
        var (left, right) = (new Vector3(0, 0, shinkRotate), new Vector3(0, 0, -shinkRotate));
        // The short first turn leads to the angle where the swing begins, so the picture doesn't
        // jump there.
        tween = Tween.LocalRotation(Transform, left, FirstTurn).OnComplete(() =>
            tween = Tween.LocalEulerAngles(Transform, left, right,
                new(shinkTime) { Cycles = -1, CycleMode = CycleMode.Yoyo }));
    }

    public void StopShink() => tween.Stop();

    protected override void OnEnabled()
    {
        Listen(startShinkEvent, Shink);
        Listen(endShinkEvent, StopShink);
    }

    protected override void OnDisabled() => StopShink();
}
