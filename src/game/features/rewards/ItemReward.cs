using System.Linq;

namespace Orvane.SceneFlow;

/// One line of a reward.
public class ItemReward
{
    [Designer] public readonly ETypeResource Type;
    [Designer] public readonly int Count;
}

public enum ETypeResource { Coin, Star, Bomb, Shield }

/// What a finished level of a mission or achievement gives.
public class ItemRewardPackage
{
    [Designer] public readonly List<ItemReward> ListItemReward = [];

    /// The sums of each kind, and how many lines there are.
    public (int Coin, int Star, int Bomb, int Shield, int Lines) GetResourceInItemReward() =>
        (Sum(ListItemReward, ETypeResource.Coin), Sum(ListItemReward, ETypeResource.Star),
            Sum(ListItemReward, ETypeResource.Bomb), Sum(ListItemReward, ETypeResource.Shield), ListItemReward.Count);

    /// Puts all of it into the player's purse.
    public void Give(string reason, string placement) => Give(ListItemReward, reason, placement);

    internal static void Give(List<ItemReward> lines, string reason, string placement)
    {
        foreach (var kind in Enum.GetValues<ETypeResource>())
            if (Sum(lines, kind) is > 0 and var amount) kind.Give(amount, reason, placement);
    }

    /// As players read it: how much of each kind, and its icon.
    internal static string Write(List<ItemReward> lines, string between) => string.Join(between, Enum.GetValues<ETypeResource>()
        .Where(kind => Sum(lines, kind) > 0).Select(kind => $"{Sum(lines, kind)}<icon={kind.ToString().ToLowerInvariant()}>"));

    internal static int Sum(List<ItemReward> lines, ETypeResource kind)
    {
        var sum = 0;
        foreach (var line in lines)
            if (line.Type == kind) sum += line.Count;
        return sum;
    }
}
