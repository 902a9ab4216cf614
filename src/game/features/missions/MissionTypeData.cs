namespace Orvane.SceneFlow;

/// One kind of mission: how it looks, and how much each of its levels asks for.
public class MissionTypeData
{
    [Designer] public readonly ETypeMission Type;

    /// Where at home its steps are made; nothing when that is in the levels.
    [Designer] public readonly string? page;

    /// On the button that leads there.
    [Designer] public readonly LocaleText goText;
    [Designer] public readonly Sprite icon;

    /// The last one for how much is done of how much.
    [Designer] public readonly LocaleText titleText, descriptionText, progressText;
    [Designer(OnDemand = true)] public readonly Sprite background;
    [Designer] public readonly List<int> ListCountTarget;
}

public enum ETypeMission { PullPin, DefeatEnemy, PointKingdom }

/// One level of the current mission, as the list shows it.
public record MissionItemData(int CountTarget, List<ItemReward> ItemRewards, SceneObject IconReward,
    bool IsGetReward, bool IsOnGoing);
