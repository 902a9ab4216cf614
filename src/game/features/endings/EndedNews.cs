namespace Orvane.SceneFlow;

/// Tells on one page what has happened meanwhile: what has run out, and who has taken something from the player. Whom a shield has
/// stopped is told there when the gift of the day lies beside it; else the kingdom's badge calls.
public class EndedNews : News
{
    [Designer] EndedEvents endedEvents;

    [Designer] VillageAttackSystem systemAttack;
    [Designer] DailyRewards dailyRewards;

    protected override bool IsReady =>
        !endedEvents.IsEmpty || systemAttack.News.Exists(raid => raid.PointsTaken > 0 || !dailyRewards.IsClaimedToday);
}
