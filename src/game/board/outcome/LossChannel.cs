namespace Orvane.SceneFlow;

/// The channel on which a level is lost. Whoever raises it says why and what has decided it; the lose popup tells both.
public sealed class LossChannel : ScriptableEventNoParam
{
    [Designer] Round round;
    [Designer] StringVariable typeLoseLevel;

    public override void Raise() => Raise(ELossReason.Unknown);
    public void Raise(ELossReason reason) => Raise(reason, null);

    /// `at` is what the player should look at, `by` who or what has decided it, if that isn't the same.
    public void Raise(ELossReason reason, SceneObject? at, SceneObject? by = null) => Raise(new Loss(reason, at, by));

    internal void Raise(Loss loss)
    {
        if (!round.TakesLoss(loss)) return;
        typeLoseLevel.Value = round.Loss.Reason.InReports();
        base.Raise();
    }

    /// Something is on its way that will lose the level, and this is why, whatever it does then; and who or what has decided it, if that
    /// isn't where it ends.
    public void Blame(ELossReason reason, SceneObject? by = null) => round.Blamed = new(reason, null, by);
}
