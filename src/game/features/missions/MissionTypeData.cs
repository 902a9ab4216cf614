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

    /// What a level has to be made with, so that steps can be made there. Nothing when all levels will do, or none is needed.
    [Designer] readonly string? madeIn;

    /// Whoever wins two levels a day has won so many when it ends.
    const int LevelsToWin = 6;

    /// With fewer than these a player would wait in vain.
    const int LevelsToStep = 4;

    /// He can begin in the next level, and goes on in most of those after it.
    internal bool IsGoodFor(int levelIndex)
    {
        if (madeIn == null) return true;
        if (!HasStep(levelIndex)) return false;
        var count = 1;
        for (var i = 1; i < LevelsToWin; i++)
            if (HasStep(levelIndex + i)) count++;
        return count >= LevelsToStep;
    }

    bool HasStep(int levelIndex) => Content.IsMadeWith($"Level_{levelIndex + 1}", madeIn!);
}

public enum ETypeMission { PullPin, DefeatEnemy, PointKingdom }

/// One level of the current mission, as the list shows it.
public record MissionItemData(int CountTarget, List<ItemReward> ItemRewards, SceneObject IconReward,
    bool IsGetReward, bool IsOnGoing);
