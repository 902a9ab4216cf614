using System.Collections;
using Lavafall.Engine;
using Lavafall.Engine.Particles;
using Orvane;
using Orvane.SceneFlow;

namespace Lavafall;

/// A dragon breathes at the king behind his shield, again and again, until water has come into its mouth or the level is
/// over.
public sealed class ScenarioLevel8 : EngineComponent
{
    const float SecondsToBreathe = 0.6f;

    [Designer] KingCharacter king;
    [Designer] Dragon dragon;
    [Designer] ParticleSystem dragonFireBreath;
    [Designer] float delayEachAttack;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam loseLevelEvent;

    readonly List<Tween> tweens = [];
    KingCharacterState kingState;
    CharacterState dragonState;
    bool isStopDragonAttack;

    protected override void WhenCreated()
    {
        kingState = king.GetComponent<KingCharacterState>()!;
        dragonState = dragon.GetComponent<CharacterState>()!;
        ContainerLevel8.stopDragonAttackEvent += StopDragonAttack;
        Listen(winLevelEvent, StopDragonAttack);
        Listen(loseLevelEvent, StopDragonAttack);
    }

    protected override void WhenStarted() => StartRoutine(Attack());

    protected override void WhenDestroyed()
    {
        ContainerLevel8.stopDragonAttackEvent -= StopDragonAttack;
        CommonUtil.StopAllTweens(tweens);
    }

    /// An attack under way is still finished.
    public void StopDragonAttack() => isStopDragonAttack = true;

    IEnumerator Attack()
    {
        while (!isStopDragonAttack)
        {
            kingState.PlayDefending(() => GoOn(() => kingState.PlayIdle(isPlayAudio: true)));
            dragonState.PlayAttack(() => GoOn(() => dragonState.PlayIdle(isPlayAudio: true)));
            tweens.Add(Tween.Delay(SecondsToBreathe, dragonFireBreath.Play, dragonFireBreath));
            yield return Wait.Seconds(delayEachAttack);
        }
    }

    /// After the end of the level, they have something else to do.
    void GoOn(Action idle)
    {
        if (!isStopDragonAttack) idle();
    }
}
