/*
 * Asks the saved daily switch afresh, so a new date counts.
 */
namespace Orvane.UI;

/// Today's gift waits.
public class NotiIconDailyReward : WaitingBadge
{
    [Designer] DailyRewards dailyRewards;

    protected override bool IsWaiting => !dailyRewards.IsClaimedToday;
}
