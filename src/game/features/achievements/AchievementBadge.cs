namespace Orvane.UI;

/// A reward of an achievement waits.
public class NotiIconAchievement : WaitingBadge
{
    [Designer] AchievementContainer achievementContainer;

    protected override bool IsWaiting => achievementContainer.IsHaveAchievementComplete;
}
