namespace Orvane.SceneFlow;

/// A channel that tells how a level goes: it has begun, the player has moved, it is won.
public sealed class RoundChannel : ScriptableEventNoParam
{
    [Designer] Round round;
    [Designer] RoundStep step;

    public override void Raise()
    {
        if (round.Takes(step)) base.Raise();
    }
}
