namespace Orvane.SceneFlow;

/// Tells on one page what has happened meanwhile: what has run out, and who has taken something from the player.
public class EndedNews : News
{
    [Designer] EndedEvents endedEvents;

    [Designer] VillageAttackSystem systemAttack;

    protected override bool IsReady => !endedEvents.IsEmpty || systemAttack.News.Exists(raid => raid.PointsTaken > 0);
}
