namespace Lavafall;

/// The werewolf has seen a way to the detective: he charges, the screen feels his claws, and the detective falls. Whether
/// that loses the level is for others to say. After a win he has come too late.
public sealed class ScenarioLevelCreativeWerewolf : GameComponent
{
    const float ChargeSeconds = 3, SecondsToStrike = 2.8f, SecondsToEffect = 0.4f, SecondsToFall = 1;

    [Designer] Transform werewolfChargeEndCoordinator;
    [Designer] PlayerLevelNormal mainCharacter;
    [Designer] Werewolf werewolf;
    [Designer] ScriptableEventNoParam werewolfCatchMainCharacterEvent;
    [Designer] ScriptableEventNoParam showScreenEffectPopupEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;

    readonly List<Tween> tweens = [];

    protected override void OnCreated()
    {
        Listen(werewolfCatchMainCharacterEvent, Charge);
        Listen(winLevelEvent, GiveUp);
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    void Charge()
    {
        werewolf.CharacterState.PlayMove();
        tweens.Add(Tween.Delay(SecondsToStrike, () => werewolf.CharacterState.PlayAttack(() => werewolf.Idle(false))));
        tweens.Add(werewolf.Go(werewolfChargeEndCoordinator.Position, ChargeSeconds).OnComplete(() =>
        {
            tweens.Add(Tween.Delay(SecondsToEffect, showScreenEffectPopupEvent.Raise));
            tweens.Add(mainCharacter.AfterUnlessDead(SecondsToFall, () => mainCharacter.Die(ECharacterDieReason.Kill)));
        }));
    }

    void GiveUp()
    {
        CommonUtil.StopAllTweens(tweens);
        werewolf.Idle(false);
    }
}
