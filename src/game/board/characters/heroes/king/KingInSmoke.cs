namespace Lavafall;

/// On a king whose death by a trap is shown in smoke, with another figure in his place. Then the level is lost.
public sealed class KingCharacterCollisionTrapCreative : GameComponent
{
    [Designer] Vector3 PositionEnd = new(0, 2, 0);
    [Designer] float timeMoveKingDie = 2;
    [Designer] float timeDelayLoseLevel = 2;
    [Designer] float timeFxSmoke = 1;
    [Designer] Renderer meshRenderer;
    [Designer] SceneObject fxSmoke;
    [Designer] Transform kingDieObject;
    [Designer] LossChannel loseLevelEvent;
    [Designer] bool isNotZoomCamera = true;

    public bool IsNotZoomCamera { get => isNotZoomCamera; set => isNotZoomCamera = value; }

    public void PlayDie() => StartRoutine(PlayLoseLevel());

    public IEnumerator PlayLoseLevel()
    {
        fxSmoke.SetActive(true);
        yield return Wait.Seconds(timeFxSmoke / 3);
        meshRenderer.Enabled = false;
        kingDieObject.SceneObject.SetActive(true);
        if (isNotZoomCamera) Tween.LocalPosition(kingDieObject, PositionEnd, timeMoveKingDie);
        yield return Wait.Seconds(timeDelayLoseLevel);
        loseLevelEvent.Raise(ELossReason.Trap, SceneObject);
    }
}
