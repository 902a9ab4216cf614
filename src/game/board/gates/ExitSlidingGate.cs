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

    protected override void OnCreated()
    {
        base.OnCreated();
        EnemyChaseController.setExitGateChaseLevelEvent += SetExitGateChaseLevel;
        EnemyChaseController.closeExitGateEvent += CloseWithLevelChase;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        EnemyChaseController.setExitGateChaseLevelEvent -= SetExitGateChaseLevel;
        EnemyChaseController.closeExitGateEvent -= CloseWithLevelChase;
    }
}
