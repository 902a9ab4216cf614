namespace Lavafall;

/// An enemy who belongs to a chase. Its script leads him, until it lets him fight like the others.
public class ButcherLevelSurvivor : EnemyCharacter2
{
    [Designer] bool isZoomCameraWhenAttack = true;

    bool isNormalEnemy;

    public bool IsZoomCameraWhenAttack => isZoomCameraWhenAttack;

    /// Others wait until somebody opens them.
    internal virtual bool BreaksGates => true;

    public void SetNormalEnemy(bool isTrue) => isNormalEnemy = isTrue;
    public new void PlayAttack() => base.PlayAttack();
    public virtual void PlayAttackGate() => PlayAttack();
    public void PlayHowl() => PlayAttack();

    protected override void Tick()
    {
        if (isNormalEnemy) base.Tick();
    }
}
