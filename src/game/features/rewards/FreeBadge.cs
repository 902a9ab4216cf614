namespace Orvane.UI;

/// Something can be taken for nothing.
public class FreeBadge : WaitingBadge
{
    [Designer] FreeClock[] clocks;

    protected override bool IsWaiting => Array.Exists(clocks, clock => clock.IsFree);
}
