/*
 * Fills in the steps that the base class leaves open for a death: whether he can die, what is seen
 * and heard, and what follows the loss. ShowDeath chooses by the reason and hands attacks on to
 * ShowDeathFromAttack, which sends a powered-up blow to FlyAway. AfterLose tells the round, puts
 * the flashlight out and sorts his picture for the popup.
 */
namespace Lavafall;

// How the human hero dies. A graver death than the last one is shown, too, but the level is lost only once.
public abstract partial class Player
{
    protected override bool ShowsGraverDeath => true;
    /// <summary>
    /// A win that is final rules out every death; kinds of hero may narrow this further by asking
    /// the base first.
    /// </summary>
    protected override bool CanDieOf(ECharacterDieReason typeDie) => !round.IsWonForGood;

    protected override void AfterLose()
    {
        TellLoss(round);
        switchFlashlightEvent.Alive()?.Raise(false);
        BeforePopup();
    }

    protected override void ShowDeath(ECharacterDieReason reason)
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
            case ECharacterDieReason.Kill: look.PlayStruckDown(); break;
            case ECharacterDieReason.Stabbed: look.PlayDieStabbed(); break;
            case ECharacterDieReason.PoweredUpMeleeAttack: FlyAway(look); break;
            case ECharacterDieReason.PoweredUpPoisonRangedAttack when IsSuperman: look.PlayDiePoisoningSuperman(); break;
            // Poison ends here, and so does the powered-up poison when he is no superman.
            default: look.PlayDieFromPoison(); break;
        }
    }

    /// Against his facing, and the camera with him.
    void FlyAway(MainCharacterAnimation look)
    {
        if (IsSuperman)
        {
            look.PlayDieFromAttackSuperman();
            // The stun picture waits for the full length of the blow's own animation, which would
            // otherwise be cut short.
            Later(look.GetDieFromAttackSupermanDuration(), () => ShowDead(look.PlayStunAfterBeingAttackedSuperman));
        }
        else look.PlayDieFromAttack();
        // The x and seconds of his flight are handed on unchanged, so that the camera keeps step
        // with him.
        var (x, seconds) = FlyBack(distanceKnockBackAfterBeingAttacked);
        moveCameraHorizontallyEvent?.Invoke(x, seconds);
    }
}
