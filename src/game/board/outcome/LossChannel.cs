namespace Orvane.SceneFlow;

/// The channel on which a level is lost. Whoever raises it says why and what has decided it; the lose popup tells both.
public sealed class LossChannel : OutcomeChannel
{
    [Designer] StringVariable typeLoseLevel;

    public ELossReason Reason => round.Loss.Reason;
    public SceneObject? Cause => round.Loss.Cause;

    public void Blame(ELossReason reason) => round.Blame(reason);
    public void Accuse(SceneObject drinker) => round.Accuse(drinker);
    public void Raise(ELossReason reason) => Raise(reason, null);

    public void Raise(ELossReason reason, SceneObject? at)
    {
        if (!round.CanBeLost) return;
        round.Explain(reason, at);
        typeLoseLevel.Value = Reason.InReports();
        Raise();
    }
}
