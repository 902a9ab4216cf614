namespace Lavafall;

/// The evil double of the policeman. He stands with his pistol drawn, and has one shot. Bullets and what falls on him
/// defeat him; then he dissolves.
public sealed class InspectorDoppleganger2 : Police2
{
    const float TimeToDraw = 0.5f, TimeToShot = 0.1f;

    /// Set, he counts as an enemy.
    [Designer] ScriptableEventNoParam? enemyDieEvent;

    bool hasShot;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (enemyDieEvent != null) enemyCount.Value++;
        After(TimeToDraw, () =>
        {
            if (State == ECharacterState.LOSE) return;
            State = ECharacterState.ATTACK;
            policeAnimation.PlayAnimIdlePistol();
            SetPistolAttackRange();
            SetCheckObstacleRange();
        });
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (enemyDieEvent != null) enemyCount.Value = Math.Max(enemyCount.Value - 1, 0);
    }

    protected override void FixedTick()
    {
        base.FixedTick();
        if (State != ECharacterState.ATTACK || hasShot || !CheckEnemy(out _)) return;
        hasShot = true;
        policeAnimation.PlayAnimAttackPistol(1);
        After(TimeToShot, Shoot);
    }

    protected override void OnTriggerEnterEvent(SceneObject obj)
    {
        if (obj.Tag == "Bullet" && State != ECharacterState.LOSE)
            CommonUtil.HandleOnBulletHit(obj, Center, () => Lose(ECharacterDieReason.Kill));
    }

    // He is on the other side: a loss is his joy.
    protected override bool IsLostWithHim => false;
    protected override void OnWinEvent() { }
    protected override void OnLoseEvent() => Win();

    protected override void AfterLose()
    {
        base.AfterLose();
        enemyDieEvent.Alive()?.Raise();
    }

    void Shoot()
    {
        if (State == ECharacterState.LOSE || bulletTemplate == null) return;
        CharacterState.PlaySoundAttack();
        var bullet = bulletTemplate.SceneObject.Copy(Transform.Parent);
        bullet.Transform.Position = shotLocator.Position;
        bullet.SetActive(true);
        bullet.GetComponent<GunBullet>()!.Shoot(IsRight ? Vector2.UnitX : -Vector2.UnitX);
    }
}
