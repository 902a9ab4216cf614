namespace Lavafall;

/// A dragon breathes at the king behind his shield, again and again, until water has come into its mouth or the level is
/// over.
public sealed class ScenarioLevel8 : GameComponent
{
    [Designer] KingCharacter king;
    [Designer] Dragon dragon;
    [Designer] ParticleSystem dragonFireBreath;
    [Designer] float delayEachAttack;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;

    readonly List<Tween> tweens = [];
    KingCharacterState kingState;
    CharacterState dragonState;
    bool isStopDragonAttack;

    protected override void OnCreated()
    {
        kingState = king.GetComponent<KingCharacterState>()!;
        dragonState = dragon.GetComponent<CharacterState>()!;
        ContainerLevel8.stopDragonAttackEvent += PutOut;
        Dragon.dragonHitEvent += HoldFire;
        Listen(winLevelEvent, StopDragonAttack);
        Listen(loseLevelEvent, PutOut);
        // The king has to stand in his place to raise his shield.
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), () => StartRoutine(Attack()));
    }

    protected override void OnDestroyed()
    {
        ContainerLevel8.stopDragonAttackEvent -= PutOut;
        Dragon.dragonHitEvent -= HoldFire;
        CommonUtil.StopAllTweens(tweens);
    }

    /// An attack under way is still finished.
    public void StopDragonAttack() => isStopDragonAttack = true;

    /// With water in its throat, or before a king who weeps, an attack under way brings no fire any more.
    void PutOut()
    {
        StopDragonAttack();
        HoldFire();
    }

    /// Whatever hits him throws his head back.
    void HoldFire()
    {
        CommonUtil.StopAllTweens(tweens);
        dragonFireBreath.Stop();
    }

    IEnumerator Attack()
    {
        while (!isStopDragonAttack)
        {
            kingState.PlayDefending(() => GoOn(() => kingState.PlayIdle(isPlayAudio: true)));
            dragonState.PlayAttack(() => GoOn(() => dragonState.PlayIdle(isPlayAudio: true)));
            tweens.Add(Tween.Delay(Dragon.SecondsToBreathe, dragonFireBreath.Play, dragonFireBreath));
            yield return Wait.Seconds(delayEachAttack);
        }
    }

    /// After the end of the level, they have something else to do.
    void GoOn(Action idle)
    {
        if (!isStopDragonAttack) idle();
    }
}
