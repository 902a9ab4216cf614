namespace Lavafall;

/// The duel that follows when the king has become stronger: whoever has the larger number walks up and strikes. With
/// equal numbers it is the enemy. But he waits as long as what is still to be eaten may make him the weaker one.
public sealed class ScenarioLevelStrengthNumber : GameComponent
{
    const float SecondsToCompare = 1, SecondsToHit = 0.5f, SecondsToWin = 1;

    [Designer] Transform king;
    [Designer] Transform enemy;
    [Designer] float moveDuration = 1.5f;
    /// Where the one who walks stops, from the other.
    [Designer] float offsetXKingToEnemy;
    [Designer] float offsetXEnemyToKing;
    [Designer] ParticleSystem? hitFx;
    [Designer] Audio? hitSFX;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] ScriptableEventAudio? sfxPlayEvent;

    readonly List<Tween> tweens = [];
    KingCharacter kingController;
    KingCharacterState kingState;
    EnemyCharater enemyController;
    CollisionItemWithStrength? mouth, enemysMouth;
    Tween comparing;
    bool isFighting;

    protected override void OnCreated()
    {
        (kingController, kingState) = (king.SceneObject.Need<KingCharacter>(), king.SceneObject.Need<KingCharacterState>());
        enemyController = enemy.SceneObject.Need<EnemyCharater>();
        mouth = king.SceneObject.GetComponentInChildren<CollisionItemWithStrength>();
        enemysMouth = enemy.SceneObject.GetComponentInChildren<CollisionItemWithStrength>();
        CollisionItemWithStrength.levelStrengthNumberItemPickedEvent += OnItemPicked;
        Listen(loseLevelEvent, HandleOnLoseLevel);
    }

    protected override void OnDestroyed()
    {
        CollisionItemWithStrength.levelStrengthNumberItemPickedEvent -= OnItemPicked;
        CommonUtil.StopAllTweens(tweens);
    }

    void OnItemPicked()
    {
        if (isFighting) return;
        kingController.SetWeapon(ETypeWeaponAttack.BaseballBat);
        kingState.PlayIdle(false);
        comparing.Stop();
        tweens.Add(comparing = Tween.Delay(SecondsToCompare, Compare, this));
    }

    void Compare()
    {
        var (his, other) = (king.SceneObject.Need<CharacterStrength>().Strength, enemy.SceneObject.Need<CharacterStrength>().Strength);
        isFighting = his > other || !MayTurn(other - his);
        if (his > other) KingAttacks();
        else if (isFighting) EnemyAttacks();
    }

    /// There is enough left to eat that takes more than this from the enemy, or gives it to the king.
    bool MayTurn(int lead)
    {
        foreach (var item in Transform.Parent!.SceneObject.GetComponentsInChildren<ItemStrength>())
            if (!item.IsLeft && (item.Strength > 0 ? mouth : enemysMouth) is { IsFull: false }) lead -= Math.Abs(item.Strength);
        return lead < 0;
    }

    void KingAttacks()
    {
        kingState.PlayMove();
        Walk(kingController, enemy.Position.X + offsetXKingToEnemy, () =>
        {
            kingState.StopAudioMove();
            kingState.PlayAttack(() => { });
            Later(SecondsToHit, HitEnemy);
        });
    }

    void HitEnemy()
    {
        enemyController.Lose(ECharacterDieReason.Kill);
        if (hitFx != null)
        {
            hitFx.Transform.Position = enemyController.PositionCenter();
            hitFx.Play();
        }
        sfxPlayEvent?.Play(hitSFX);
        Later(SecondsToWin, winLevelEvent.Raise);
    }

    void EnemyAttacks()
    {
        enemyController.Run();
        Walk(enemyController, king.Position.X + offsetXEnemyToKing, () => enemyController.Attack(king.SceneObject));
    }

    void Walk(Figure figure, float x, Action arrived) => tweens.Add(figure.Go(x, moveDuration).OnComplete(arrived));

    void Later(float seconds, Action then) => tweens.Add(Tween.Delay(seconds, then, this));

    void HandleOnLoseLevel()
    {
        CommonUtil.StopAllTweens(tweens);
        if (enemyController.State == ECharacterState.MOVE) enemyController.Idle(false);
    }
}
