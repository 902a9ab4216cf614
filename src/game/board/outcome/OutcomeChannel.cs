namespace Orvane.SceneFlow;

/// A channel on which a level ends. It is heard once: what comes later is no outcome any more, until another level begins.
public class OutcomeChannel : ScriptableEventNoParam
{
    protected bool IsClosed { get; private set; }

    /// A level begins.
    public virtual void Open() => IsClosed = false;

    /// The level has ended otherwise.
    public void Close() => IsClosed = true;

    public override void Raise()
    {
        if (IsClosed) return;
        IsClosed = true;
        base.Raise();
    }
}
