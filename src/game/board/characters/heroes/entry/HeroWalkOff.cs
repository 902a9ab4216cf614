namespace Lavafall;

/// Lets a hero walk off to the right after his win, with the camera if he likes. He steps over what is low, and stops at
/// a StopGate or a wall.
public sealed class HeroWalkOff : GameComponent
{
    const int AlmostFullGift = 90;
    const float Lift = 0.2f, StepSpeed = 1, TimeToTurn = 0.2f, TimeToCenter = 0.5f, Easing = 0.125f;

    [Designer] float timeDelayMoveAfterWin = 2.5f;
    /// How far ahead he sees a gate.
    [Designer] float offsetCheckStopGate = 3;
    [Designer] float offsetCheckObstacle = 0.8f;
    /// What is higher stops him.
    [Designer] float heightOfSteps = 1;
    [Designer] float speedMove = 1.5f;
    [Designer] LayerMask lmObstacleObject;
    [Designer] Transform center;
    [Designer] Transform feet;
    [Designer] bool isCameraFollowing;
    /// There is a banner below; he keeps above it.
    [Designer] float offsetYAfterWin = 1;
    [Designer] ScriptableEventNoParam showWinPopupEvent;
    [Designer] ScriptableEventNoParam hideWinRewardEvent;
    /// He waits for a gift that is almost there.
    [Designer] IntVariable winGiftProgressValue;

    IWalkingHero hero;
    RigidBody body;
    bool isWaitWinProgress, canMoveAfterWin;

    protected override void OnCreated()
    {
        (hero, body) = (Need<IWalkingHero>(), Need<RigidBody>());
        isWaitWinProgress = winGiftProgressValue.Value >= AlmostFullGift;
    }

    protected override void OnEnabled()
    {
        Listen(showWinPopupEvent, AfterWin);
        Listen(hideWinRewardEvent, HideWinRewardEvent);
    }

    protected override void FixedTick()
    {
        if (!canMoveAfterWin || isWaitWinProgress || hero.State == ECharacterState.LOSE) return;
        if (!hero.IsRight) hero.Flip();
        if (IsAtEnd()) End();
        else Walk();
    }

    /// What he was after on the board, he has.
    void AfterWin() => After(timeDelayMoveAfterWin, () =>
    {
        hero.StopSeeking();
        canMoveAfterWin = true;
    });
    void HideWinRewardEvent() => isWaitWinProgress = false;

    bool IsAtEnd() =>
        Sees(Lift, offsetCheckStopGate, out var gate) && gate.Collider.SceneObject.GetComponent<StopGate>() != null
            || Sees(heightOfSteps, offsetCheckObstacle, out _);

    bool Sees(float height, float distance, out RayHit hit) => Physics.Raycast(feet.Position2D + new Vector2(0, height),
        Vector2.UnitX, distance, lmObstacleObject, out hit);

    void Walk()
    {
        body.Velocity = new(speedMove, Sees(0, offsetCheckObstacle, out _) ? StepSpeed : Math.Min(body.Velocity.Y, 0));
        hero.Run();
        if (!isCameraFollowing || Camera.Main is not { } camera) return;
        var eye = camera.Transform;
        var height = center.Position.Y - (AdStatic.IsRemoveAd ? 0 : offsetYAfterWin);
        eye.Position = new(center.Position.X, eye.Position.Y + (height - eye.Position.Y) * Easing, eye.Position.Z);
    }

    void End()
    {
        canMoveAfterWin = false;
        body.Velocity = default;
        hero.Leave();
        if (isCameraFollowing && Camera.Main is { } camera)
            After(TimeToTurn, () => Tween.PositionX(camera.Transform, center.Position.X, TimeToCenter));
    }
}
