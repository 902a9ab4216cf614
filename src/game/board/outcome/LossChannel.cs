namespace Orvane.SceneFlow;

/// The channel on which a level is lost. Whoever raises it says why and what has decided it; the lose popup tells both.
public sealed class LossChannel : ScriptableEventNoParam
{
    [Designer] Round round;
    [Designer] StringVariable typeLoseLevel;

    public override void Raise() => Raise(ELossReason.Unknown);
    public void Raise(ELossReason reason) => Raise(reason, null);

    public void Raise(ELossReason reason, SceneObject? at)
    {
        if (!round.TakesLoss(reason, at)) return;
        typeLoseLevel.Value = round.Loss.Reason.InReports();
        base.Raise();
    }

    /// Something is on its way that will lose the level, and this is why, whatever it does then.
    public void Blame(ELossReason reason) => round.Blamed = reason;
}
