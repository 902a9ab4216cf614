namespace Orvane.SceneFlow;

/// The channel on which a level is lost. Whoever raises it says why and what has decided it; the lose popup tells both.
public sealed class LossChannel : OutcomeChannel
{
    [Designer] StringVariable typeLoseLevel;

    ELossReason blamed;

    public ELossReason Reason { get; private set; }

    /// Where the player should look.
    public Vector2? Place { get; private set; }

    public override void Open()
    {
        base.Open();
        (Reason, blamed, Place) = (default, default, null);
    }

    /// Something is on its way that will lose the level, and this is why, whatever it does then.
    public void Blame(ELossReason reason) => blamed = reason;

    public void Raise(ELossReason reason) => Raise(reason, null);

    /// `cause` has died, burnt, or still stands.
    public void Raise(ELossReason reason, SceneObject? cause)
    {
        if (IsClosed) return;
        (Reason, Place) = (blamed == default ? reason : blamed, cause?.Transform.Position2D);
        typeLoseLevel.Value = Reason.InReports();
        Raise();
    }
}
