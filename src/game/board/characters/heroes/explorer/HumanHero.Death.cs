/*
 * Leads the ways to die through the one-argument Lose, which weighs the reason, shows it, and on
 * the first loss sets the state and tells the level. Die and the Lose with a killer only prepare a
 * field for it: isListenedLoseEvent keeps the loss from being raised again, and killer says whom
 * to blame. ShowDeath picks voice and picture by the reason, and FlyBack adds the movement for a
 * powered-up blow.
 */
namespace Lavafall;

// How the human hero dies. A graver death than the last one is shown, too, but the level is lost only once.
public abstract partial class Player
{
    const float KnockBackSpeed = 10;

    DeathCount deaths;
    SceneObject? killer;
    bool isListenedLoseEvent;

    public virtual void Lose(ECharacterDieReason typeDie)
    {
        if (loseLevelEvent.IsRuledOut) return;
        // Taken before the reason is folded, so a bomb is still a bomb in the loss that is raised,
        // while the count, the picture and levelLoseTypeVariable get Fire.
        var loss = killer == null ? typeDie.AsLoss() : Danger.Of(killer, typeDie);
        if (typeDie is ECharacterDieReason.Bomb or ECharacterDieReason.Laser) typeDie = ECharacterDieReason.Fire;
        if (!deaths.Counts(typeDie)) return;
        ShowDeath(typeDie);
        if (State == ECharacterState.LOSE) return;
        MainCharacterSoundController.StopRun();
        // Must stand before the raise: OnEnabled answers the same event with Die, and the Lose
        // that follows has to find LOSE above and stop there.
        State = ECharacterState.LOSE;
        if (!isListenedLoseEvent)
        {
            levelLoseTypeVariable.Value = (int)typeDie;
            loseLevelEvent.Raise(loss, SceneObject);
        }
        switchFlashlightEvent.Alive()?.Raise(false);
        BeforePopup();
    }

    private protected void Lose(ECharacterDieReason death, SceneObject by)
    {
        // Holds only for this one call; left in place, it would be blamed for a later death that
        // names nobody.
        killer = by;
        Lose(death);
        killer = null;
    }

    /// Somebody else tells that the level is lost.
    public void Die(ECharacterDieReason death)
    {
        isListenedLoseEvent = true;
        Lose(death);
    }

    void ShowDeath(ECharacterDieReason reason)
    {
        var (look, voice) = (AnimationController, MainCharacterSoundController);
        switch (reason)
        {
            case ECharacterDieReason.Normal:
                voice.PlayLose();
                if (IsSuperman) look.PlayLoseSuperman();
                else look.PlayLose();
                return;
            case ECharacterDieReason.Gas or ECharacterDieReason.Stun:
                voice.PlayOuch();
                look.PlayStun();
                return;
            case ECharacterDieReason.Fire:
                voice.PlayDieBomb();
                look.PlayDieBomb();
                return;
            case ECharacterDieReason.Kill or ECharacterDieReason.Poison or ECharacterDieReason.PoweredUpMeleeAttack
                or ECharacterDieReason.PoweredUpPoisonRangedAttack or ECharacterDieReason.Stabbed:
                voice.PlayDieFromAttack();
                ShowDeathFromAttack(reason, look);
                return;
        }
    }

    void ShowDeathFromAttack(ECharacterDieReason reason, MainCharacterAnimation look)
    {
        switch (reason)
        {
            case ECharacterDieReason.Kill: look.PlayDieFromAttack(); break;
            case ECharacterDieReason.Stabbed: look.PlayDieStabbed(); break;
            case ECharacterDieReason.PoweredUpMeleeAttack: FlyBack(look); break;
            case ECharacterDieReason.PoweredUpPoisonRangedAttack when IsSuperman: look.PlayDiePoisoningSuperman(); break;
            default: look.PlayDieFromPoison(); break;
        }
    }

    /// Against his facing, and the camera with him.
    void FlyBack(MainCharacterAnimation look)
    {
        if (IsSuperman)
        {
            look.PlayDieFromAttackSuperman();
            Later(look.GetDieFromAttackSupermanDuration(), look.PlayStunAfterBeingAttackedSuperman);
        }
        else look.PlayDieFromAttack();
        // The sign of the scale is his facing. With scale 1 and distance 3 he goes from x 5 to 2,
        // with scale -1 to 8, and either takes 3 / 10 = 0.3 s.
        var x = Transform.Position.X - Transform.LocalScale.X * distanceKnockBackAfterBeingAttacked;
        var duration = distanceKnockBackAfterBeingAttacked / KnockBackSpeed;
        // Kept in the list so that OnDestroyed can stop it.
        tweens.Add(Tween.PositionX(Transform, x, duration));
        moveCameraHorizontallyEvent?.Invoke(x, duration);
    }
}
