namespace Lavafall;

/// The door through which the king escapes from the first story level.
public sealed class ContainerKeyToOpenDoorEscape : Container
{
    const float TimeToOpen = 1;

    [Designer] KingCharacter king;
    [Designer] KingCharacterState kingCharacterState;
    [Designer] SkeletalAnimation kingRenderer;
    [Designer] ScenarioLevel1 scenarioLevel;
    [Designer] SkeletalAnimation door;
    /// Into the door, then beyond it.
    [Designer] Transform[] moveLocations;
    [Designer] float[] runDurations;
    [Designer] float kingGoThroughDoorScaleMultiplier = 0.8f;
    /// His drawing order behind the door.
    [Designer] int kingLayerGoThroughDoor;
    [Designer] Audio soundOpenDoor;

    protected override void OnCompleteMoveBall(Ball ball) => KeyTurn.Start(ball, () =>
    {
        sfxPlayEvent.Raise(soundOpenDoor);
        ball.SceneObject.SetActive(false);
        scenarioLevel.EndScene();
    });

    /// For the scene that follows.
    public void KingRunToDoor()
    {
        door.PlayAnimation("animation").Forget();
        Tween.Delay(TimeToOpen, () =>
        {
            kingCharacterState.PlayMove();
            Tween.Scale(king.Transform, king.Transform.LocalScale * kingGoThroughDoorScaleMultiplier, runDurations[0]);
            Run(0, () =>
            {
                kingRenderer.SortingOrder = kingLayerGoThroughDoor;
                Run(1, Complete);
            });
        }, this);
    }

    void Run(int leg, Action then) => king.Go(moveLocations[leg].Position, runDurations[leg]).OnComplete(then);
}
