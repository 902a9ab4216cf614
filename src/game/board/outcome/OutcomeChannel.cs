namespace Orvane.SceneFlow;

/// A channel on which a level ends. It is heard once: what comes later is no outcome any more, until another level begins.
public class OutcomeChannel : ScriptableEventNoParam
{
    protected bool IsClosed { get; private set; }

    /// The level has ended otherwise, for good.
    public bool IsRuledOut { get; private set; }

    /// A level begins.
    public virtual void Open() => IsClosed = IsRuledOut = false;

    public void RuleOut() => IsClosed = IsRuledOut = true;

    public override void Raise()
    {
        if (IsClosed) return;
        IsClosed = true;
        base.Raise();
    }
}
