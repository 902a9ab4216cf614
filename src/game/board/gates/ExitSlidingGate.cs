namespace Lavafall;

/// The gate through which the hero leaves. Where somebody is chased, it stays open until they are out.
public sealed class ExitSlidingGate : SlidingGate
{
    bool isWaitChaseLevel;

    protected override bool IsExit => true;

    public override void Close()
    {
        if (!isWaitChaseLevel) base.Close();
    }

    public void SetExitGateChaseLevel() => isWaitChaseLevel = true;

    public void CloseWithLevelChase()
    {
        isWaitChaseLevel = false;
        Close();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        EnemyChaseController.setExitGateChaseLevelEvent += SetExitGateChaseLevel;
        EnemyChaseController.closeExitGateEvent += CloseWithLevelChase;
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        EnemyChaseController.setExitGateChaseLevelEvent -= SetExitGateChaseLevel;
        EnemyChaseController.closeExitGateEvent -= CloseWithLevelChase;
    }
}
