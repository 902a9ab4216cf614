namespace Lavafall;

/// One of a group of items. The level goes on while one of them is left.
public sealed class ItemStrengthTarget : Target
{
    [Designer] ItemStrengthRuntimeSO ItemStrengthRuntimeSO;
    [Designer] ScriptableEventNoParam BreakItemStrengthTargetEvent;

    /// How many of the group are left.
    int numTarget;

    public override void BallOutSide()
    {
        if (!IsOutBound && !IsComplete) base.BallOutSide();
    }

    protected override void TellLoss() => BreakItemStrengthTargetEvent.Raise();

    protected override void OnCreated()
    {
        base.OnCreated();
        ItemStrengthRuntimeSO.Add(this);
        Listen(BreakItemStrengthTargetEvent, OnBreakEvent);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        numTarget = ItemStrengthRuntimeSO.Targets.Count;
    }

    protected override void OnDestroyed() => ItemStrengthRuntimeSO.Remove(this);

    void OnBreakEvent()
    {
        if (--numTarget <= 0) base.TellLoss();
    }
}

/// The group, for its members.
public sealed class ItemStrengthRuntimeSO : RuntimeSetSO<ItemStrengthTarget>
{
    public List<ItemStrengthTarget> Targets => Items;
}
