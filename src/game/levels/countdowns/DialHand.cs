namespace Orvane.LevelSystem;

/// The hand of a round clock: it points at the edge of the time that is left.
public sealed class DialHand : GameComponent
{
    [Designer] Image time;

    protected override void LateTick() => Transform.Turn = -360 * time.FillAmount;
}
