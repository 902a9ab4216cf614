namespace Orvane.SceneFlow;

/// Knows whether goals bring something of a kind next. Most of them bring bombs and shields only later.
public class GoalPrize : DataAsset, IHasPrize
{
    [Designer] ETypeResource kind;
    [Designer] AchievementContainer achievementContainer;

    public bool HasPrize => achievementContainer.Brings(kind);
}
