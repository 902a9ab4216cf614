namespace Orvane.SceneFlow;

/// A channel that tells how a level goes. It is silent when the round doesn't take that.
public class OutcomeChannel : ScriptableEventNoParam
{
    [Designer] protected Round round;
    [Designer] RoundStep step;

    public override void Raise()
    {
        if (round.Takes(step)) base.Raise();
    }
}
