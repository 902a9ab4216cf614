namespace Lavafall;

/// Somebody to defeat. He counts as one of the level's enemies as long as he exists, also dead, and tells when he dies;
/// EnemyChecker makes a victory of it.
public abstract class Enemy : Character, IObjectChecker
{
    [Designer] IntVariable enemyCount;
    [Designer] ScriptableEventNoParam enemyDieEvent;

    Scald? scald;

    /// He stands in lava, and bears it.
    internal bool IsScalded => !IsDead && scald is { IsFelt: true };

    protected override void OnCreated()
    {
        enemyCount.Value++;
        base.OnCreated();
        scald = SceneObject.GetComponentInChildren<Scald>(includeInactive: true);
    }

    protected override void OnDestroyed() => enemyCount.Value = Math.Max(enemyCount.Value - 1, 0);

    protected override void AfterLose()
    {
        base.AfterLose();
        TellDeath();
    }

    protected void TellDeath() => enemyDieEvent.Raise();

    /// Takes a hit off somebody's life, and lets him show it when it was not the last. Who has won rejoices again then.
    private protected bool Survives(ECharacterDieReason death, HitPoints life, CharacterStateVariable reaction)
    {
        if (death == ECharacterDieReason.Fire) scald?.Feel();
        if (!life.Take(death)) return true;
        if (life.Left <= 0) return false;
        GetComponent<FigureFace>()?.Bruise();
        if (State != ECharacterState.WIN) State = ECharacterState.AFRAID;
        CharacterState.PlayCustomState(reaction, false, () =>
        {
            if (State == ECharacterState.WIN) CharacterState.PlayWin();
            else if (State == ECharacterState.AFRAID) Idle(false);
        });
        return true;
    }

    /// Turns him to the blow.
    protected void StrikeDown(ITakeDame target, ECharacterDieReason dieReason)
    {
        if (target.IsRight() == IsRight) target.Flip();
        target.TakeDameFromAttack(dieReason, SceneObject);
    }

    /// With the sound of his attack, unless he dies before.
    protected void ShootAfter(float seconds, Bullet template, Transform hand, float degreesUp = 0) =>
        AfterUnlessDead(seconds, () =>
        {
            CharacterState.PlaySoundAttack();
            Draw(template, hand).Shoot(Transform.Ahead(degreesUp));
        });

    /// A copy of what he shoots or throws, in his hand and turned as he is.
    protected T Draw<T>(T template, Transform hand) where T : GameComponent
    {
        var shot = template.SceneObject.Copy(Transform.Parent);
        shot.Transform.Position = hand.Position;
        shot.Transform.EulerAngles = new(0, 0, IsRight ? 0 : 180);
        ShotBy.Mark(shot, SceneObject);
        shot.SetActive(true);
        return shot.GetComponent<T>()!;
    }
}
