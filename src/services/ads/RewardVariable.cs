namespace Orvane.Monetization;

/// An ad that the player chooses to watch for a reward.
public class RewardVariable : AdUnit
{
    [Designer] StringVariable currentRewardedAdPlacement;

    protected override AdFormat Format => AdFormat.Reward;
    protected override string FormatName => "reward";
    protected override string Placement => currentRewardedAdPlacement.Value;
}
