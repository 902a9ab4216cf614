namespace Lavafall;

/// A boulder on the king's left, which he holds up with all his strength. A full bar: he pushes it away. An empty one: it
/// rolls over him, or whoever has waited behind him comes. It only wins a level; what it pushes him into loses that.
public sealed class StoneTap : TapProgressObject
{
    public enum ETypePushLose { ERockMoveOn, EEnemyAttack, EKingSeeBackAndEnemyAttack, ERockMoveOnKingAndPrincess }
    public enum ETypePushWin { ESimpleRockMoveBack, EPlayerMove, EAddForceAndMove }

    const float SecondsToWin = 2, PushForce = 100;

    /// The other one is reached later, and is pushed faster.
    const float OtherDelay = 0.7f, OtherHaste = 0.5f;

    [Designer] ETypePushLose eTypePushLose;
    [Designer] ETypePushWin eTypePushWin;
    /// How long stone and characters move at the end.
    [Designer] float winRotateTime = 2;
    /// Degrees that the stone has turned when it has rolled over the king; the other way when he has won.
    [Designer] float rotateEndValue;
    /// How far the stone, and how far it pushes the characters.
    [Designer] float positionEndValueX = 4, positionPlayerEndValueX = 4;
    [Designer] float delayTimeObjectPush = 0.3f;
    /// How far the taps push it until then, and how they sway.
    [Designer] float tapWay = 1.6f;
    [Designer] float timeOneStep = 0.2f, rotateStep = 1, positionStep = 0.1f;
    [Designer] PlayerRuntimeSetSO playerRuntimeSetSO;
    /// Pushed along with the king.
    [Designer] Character? ortherCharacter;
    /// Lets the enemy come.
    [Designer] ScriptableEventNoParam? finishCountdownEvent;
    /// Instead of the win, when the level goes on.
    [Designer] ScriptableEventNoParam? afterPushWinEvent;

    KingCharacter king;
    float place, placeOfKing, radius;

    protected override void OnStarted()
    {
        king = playerRuntimeSetSO.KingOf(this);
        (place, placeOfKing) = (Transform.Position.X, king.Transform.Position.X);
        radius = Touch.Bounds.Height / 2;
    }

    /// It rolls as far as it is pushed.
    protected override float Move(float progress)
    {
        var sway = (1 - MathF.Cos(Time.Now / timeOneStep * MathF.PI)) / 2;
        var way = tapWay * progress + positionStep * sway;
        Transform.Position = Transform.Position with { X = place - way };
        king.Transform.Position = king.Transform.Position with { X = placeOfKing - way };
        return float.RadiansToDegrees(tapWay * progress / radius) - rotateStep * sway;
    }

    protected override void DoAfterFullProgress() => StopClock();

    protected override void DoAffterFullAndHideProgress()
    {
        base.DoAffterFullAndHideProgress();
        king.PushBack();
        StopMotions();
        After(delayTimeObjectPush, () =>
        {
            if (eTypePushWin == ETypePushWin.EAddForceAndMove) LetRoll();
            else Roll(-1);
        });
        Decide(SecondsToWin, Win);
    }

    protected override void DoAffterLose()
    {
        base.DoAffterLose();
        HideBar();
        StopMotions();
        switch (eTypePushLose)
        {
            case ETypePushLose.ERockMoveOnKingAndPrincess:
                if (ortherCharacter != null)
                    After(delayTimeObjectPush + OtherDelay, () => Push(ortherCharacter, winRotateTime - OtherHaste));
                goto case ETypePushLose.ERockMoveOn;
            case ETypePushLose.ERockMoveOn:
                After(delayTimeObjectPush, () =>
                {
                    Push(king, winRotateTime);
                    Roll(1);
                });
                break;
            case ETypePushLose.EKingSeeBackAndEnemyAttack:
                king.Scare();
                goto case ETypePushLose.EEnemyAttack;
            case ETypePushLose.EEnemyAttack:
                finishCountdownEvent.Alive()?.Raise();
                break;
        }
    }

    void Win()
    {
        if (eTypePushWin == ETypePushWin.ESimpleRockMoveBack) winLevelEvent.Raise();
        else
        {
            king.Idle(true);
            afterPushWinEvent.Alive()?.Raise();
        }
    }

    void Roll(int way)
    {
        tweens.Add(Tween.Rotation(Transform, new(0, 0, way * rotateEndValue), winRotateTime));
        tweens.Add(Tween.PositionX(Transform, Transform.Position.X + way * positionEndValueX, winRotateTime));
    }

    void Push(Figure figure, float seconds) =>
        tweens.Add(figure.Go(figure.Transform.Position.X + positionPlayerEndValueX, seconds, Ease.OutQuad));

    void LetRoll()
    {
        var body = Need<RigidBody>();
        body.Type = BodyType.Dynamic;
        body.AddForce(new(-PushForce, 0));
    }
}
