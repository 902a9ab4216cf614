namespace Orvane.UI;

/// Something can be taken for nothing, or a suitcase opened with its key.
public class SuitcaseBadge : WaitingBadge
{
    [Designer] FreeClock[] clocks;
    [Designer] LuckyWheelContainer luckyWheelContainer;

    protected override bool IsWaiting => luckyWheelContainer.CanOpen || Array.Exists(clocks, clock => clock.IsFree);
}
