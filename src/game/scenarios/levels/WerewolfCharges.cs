namespace Lavafall;

/// The werewolf has seen a way to the detective: he charges, the screen feels his claws, and the detective falls. Whether
/// that loses the level is for others to say. After a win he has come too late, and makes off.
public sealed class ScenarioLevelCreativeWerewolf : GameComponent
{
    const float SecondsToSee = 0.5f, ChargeSeconds = 1.2f, SecondsToStrike = 1, SecondsToEffect = 0.05f, SecondsToFall = 0.2f;
    const float Startled = 0.3f, FlightSeconds = 0.8f;

    [Designer] Transform werewolfChargeEndCoordinator;
    [Designer] PlayerLevelNormal mainCharacter;
    [Designer] Werewolf werewolf;
    [Designer] ScriptableEventNoParam werewolfCatchMainCharacterEvent;
    [Designer] ScriptableEventNoParam showScreenEffectPopupEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;

    readonly List<Tween> tweens = [];
    Vector3 lair;

    protected override void OnCreated()
    {
        Listen(werewolfCatchMainCharacterEvent, () => tweens.Add(Tween.Delay(SecondsToSee, Charge)));
        Listen(winLevelEvent, GiveUp);
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    protected override void OnStarted() => lair = werewolf.Transform.Position;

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
        After(Startled, Flee);
    }

    /// Back to where he came from.
    void Flee()
    {
        werewolf.Face(werewolf.CheckRight(lair.X));
        werewolf.CharacterState.PlayMove();
        tweens.Add(werewolf.Go(lair, FlightSeconds).OnComplete(() => werewolf.Idle(false)));
    }
}
