using Lavafall.Engine;
using Orvane;
using Orvane.Monetization;
using Orvane.Services;

namespace Lavafall.Services.Tests;

public sealed class AdTests : IDisposable
{
    readonly TestGame game = TestGame.OnGameContent();
    readonly LocalAdNetwork network = new();
    readonly List<string> told = [];

    public AdTests() => OutsideServices.Ads = network;

    public void Dispose() => game.EndCleanly();

    static AdUnit Reward => Content.Asset<RewardVariable>("reward_ad").Context();

    void Watch() => Play(() =>
    {
        Reward.Show().OnCompleted(() => told.Add("reward")).OnClosed(() => told.Add("closed"));
        told.Add("|");
    });

    void Play(Action action)
    {
        game.Runtime.AsGame(action);
        game.Run(0.1f);
    }

    [Theory, InlineData(AdOutcome.Completed, "| closed reward"), InlineData(AdOutcome.Closed, "| closed"),
     InlineData(AdOutcome.None, "| closed")]
    public void Only_a_completed_ad_brings_its_reward(AdOutcome outcome, string expected)
    {
        network.Outcome = outcome;
        Watch();
        Assert.Equal(expected, string.Join(" ", told));
        network.Outcome = AdOutcome.Completed;
        Play(() => Reward.Show());
        Assert.Equal(expected, string.Join(" ", told));      // nobody is told of another one's ad
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Without_ads_the_reward_comes_at_once(bool mobile)
    {
        (ServiceSettings.SimulateMobile, AdStatic.IsDebugRemoveAd) = (mobile, mobile);
        Watch();
        Assert.Equal(["reward", "|"], told);
    }

    [Fact]
    public void Without_a_network_no_reward_comes()
    {
        LocalServices.Health = ServiceHealth.Offline;
        Watch();
        Assert.Equal(["|", "closed"], told);
    }

    [Fact]
    public void Between_two_ads_lie_levels_and_time()
    {
        var checker = Content.Asset<AdsChecker>("ads_checker");
        Content.Asset<StringVariable>("interstitial_interval_times").Value = "10";
        Assert.False(checker.IsShowInter(true, true));
        Assert.False(checker.IsInterAfterReward());
        game.Run(10.1f);
        Assert.False(checker.IsShowInter(false, true));
        Assert.True(checker.IsInterAfterReward());
        Assert.True(checker.IsShowInter(true, true));
        Assert.False(checker.IsShowInter(true, true));
        game.Run(10.1f);
        AdStatic.IsRemoveAd = true;
        Assert.False(checker.IsShowInter(true, false));
        AdStatic.IsRemoveAd = false;
        Assert.True(checker.IsShowInter(true, false));
    }

    [Fact]
    public void An_ad_between_levels_is_counted_and_measured()
    {
        network.Revenue = 0.02;
        Play(() =>
        {
            Content.Asset<AdsChecker>("ads_checker").ShowInter(true);
            Assert.True(AdStatic.IsCheckFullScreenAfterInter);
        });
        Assert.False(AdStatic.IsCheckFullScreenAfterInter);
        Assert.Equal(1, Data.Load<int>("total_interstitial_count"));
        Assert.Equal(20, Content.Asset<FloatVariable>("first_inter_ecpm").Value, 0.001f);
    }
}
