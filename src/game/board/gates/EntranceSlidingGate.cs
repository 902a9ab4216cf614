namespace Lavafall;

/// The gate that falls behind the hero. Enemies outside beat against it, and break it when the level lets them.
public sealed class EntranceSlidingGate : SlidingGate
{
    [Designer] bool isCanBreak;
    [Designer] ScriptableEventNoParam? setCanBreakGateEvent;

    public bool IsCanBreak => isCanBreak;

    /// A blow.
    public void GetAttack()
    {
        if (isCanBreak) Break();
        else Vibrate();
    }

    public override void Vibrate()
    {
        Transform.Rattle(Transform.Position.X);
        PlayBlow();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Listen(setCanBreakGateEvent, SetCanBreakGateEvent);
    }

    void SetCanBreakGateEvent() => isCanBreak = true;
}
