namespace Lavafall;

// How the king dies. The first death that he can't escape is the one that is shown.
public partial class KingCharacter
{
    const float KnockBackSpeed = 10;

    DeathCount deaths;
    bool isSilent;

    public void Lose(ECharacterDieReason reason) => Lose(reason, reason.AsLoss());

    /// `loss` is what the player is told.
    public void Lose(ECharacterDieReason reason, ELossReason loss)
    {
        if (reason is ECharacterDieReason.Bomb or ECharacterDieReason.Laser) reason = ECharacterDieReason.Fire;
        if (!deaths.Counts(reason)) return;
        StopAudioMove();
        if (loseLevelEvent.IsRuledOut || State == ECharacterState.LOSE || IsSuperman) return;

        State = ECharacterState.LOSE;
        levelLoseTypeVariable.Value = (int)reason;
        look.PlayDeath(reason);
        if (reason == ECharacterDieReason.PoweredUpMeleeAttack) FlyBack();
        collision.StopCheck();
        if (!isSilent) loseLevelEvent.Raise(loss, Center.SceneObject);
    }

    /// Somebody else tells that the level is lost.
    public void Die(ECharacterDieReason reason)
    {
        isSilent = true;
        Lose(reason);
    }

    public virtual void TakeDameFromAttack(ECharacterDieReason typeDie) => Lose(typeDie);
    public virtual void Explode() => Lose(ECharacterDieReason.Bomb);
    void IBomber.Explode(SceneObject bomb) => Lose(ECharacterDieReason.Bomb, Danger.Of(bomb, ECharacterDieReason.Bomb));
    public virtual void Vibrate(Vector3 center, float force) { }
    public virtual void MeetLaser() => Lose(ECharacterDieReason.Laser);
    public virtual void HandleOnSwallowed() => Lose(ECharacterDieReason.Swallowed);

    /// Against his facing, and the camera with him.
    void FlyBack()
    {
        var x = Transform.Position.X - Transform.LocalScale.X * distanceKnockBackBySuperEnemy;
        var duration = distanceKnockBackBySuperEnemy / KnockBackSpeed;
        Tween.PositionX(Transform, x, duration);
        if (Camera.Main is { } camera) Tween.PositionX(camera.Transform, x, duration);
    }
}
