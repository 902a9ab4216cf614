namespace Orvane.SceneFlow;

/// Leads to where the player can work on an achievement.
static class AchievementWay
{
    /// What hangs at home for it; nothing for the levels, which are always open.
    static string? Feature(ETypeAchievementGo kind) => kind switch
    {
        ETypeAchievementGo.GoKingdom or ETypeAchievementGo.AttackKingdom => "kingdom_page",
        ETypeAchievementGo.GoSpin => "PickerWheelPopup",
        ETypeAchievementGo.GoDailyReward => "DailyRewardPopup",
        ETypeAchievementGo.GoBuildArea => "AreaTaskPopup",
        ETypeAchievementGo.GoCardCollection => "CardCollectionPopup",
        _ => null,
    };

    internal static bool IsOpen(ETypeAchievementGo kind, Home home) =>
        Feature(kind) is not { } feature || home.IsOpen(feature);

    /// At which it opens.
    internal static int? Level(ETypeAchievementGo kind, Home home) =>
        Feature(kind) is { } feature ? home.LevelOf(feature) : null;

    internal static void Go(ETypeAchievementGo kind, Home home)
    {
        if (Feature(kind) is { } feature) home.Show(feature);
        else home.Play("popup_achievement");
    }
}
