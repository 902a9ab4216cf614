/*
 * Tests rewarded ads and the ads between levels inside a running test game, with a fake network
 * that ends each ad as the test says. Play runs an action as game code and then lets a tenth of a
 * second pass, in which the callbacks of an ad arrive. Watch writes these callbacks and a "|" into
 * told, so the order of the list shows what happened during Show and what came later.
 */
using Lavafall.Engine;
using Orvane;
using Orvane.Monetization;
using Orvane.Services;

namespace Lavafall.Services.Tests;

public sealed class AdTests : IDisposable
{
    readonly TestGame game = TestGame.OnGameContent();
    readonly UnseenAds network = new();
    readonly List<string> told = [];

    /// <summary>
    /// Field initializers run first, so the network is put in after the game has been set up.
    /// </summary>
    public AdTests() => OutsideServices.Ads = network;

    public void Dispose() => game.EndCleanly();

    static AdUnit Reward => Content.Asset<RewardVariable>("reward_ad").Context();

    void Watch() => Play(() =>
    {
        Reward.Show().OnCompleted(() => told.Add("reward")).OnClosed(() => told.Add("closed"));
        // What stands before this mark was called while Show was still running; what follows it
        // came in a later step of the game.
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
        // This second ad is completed but has no callbacks of its own. If those of the first were
        // still attached, told would grow.
        Play(() => Reward.Show());
        Assert.Equal(expected, string.Join(" ", told));      // nobody is told of another one's ad
    }

    [Fact]
    public void A_watched_ad_is_paid_also_when_its_report_fails()
    {
        // Without this service the report of the ad fails. The reward must not depend on it.
        OutsideServices.Analytics = null!;
        Watch();
        Assert.Equal(["|", "closed", "reward"], told);
    }

    /// <summary>
    /// The first case is a mobile device with ads removed for debugging, the second is no mobile
    /// device. In both the reward comes during Show and no ad is closed.
    /// </summary>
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
        // Offline, the ad ends as closed, so code that waits for its end is not left hanging, but
        // nothing is paid.
        LocalServices.Health = ServiceHealth.Offline;
        Watch();
        Assert.Equal(["|", "closed"], told);
    }

    [Fact]
    public void Forty_won_levels_are_interrupted_three_times_at_most()
    {
        var checker = Content.Asset<AdsChecker>("ads_checker");
        var index = Content.Asset<IntVariable>("current_level_index");
        var ads = new List<int>();
        for (var level = 1; level <= 40; level++)
        {
            // Forty levels of 40 seconds make 1600 seconds of play in all.
            game.Run(40);
            index.Value = level;
            // The forecast is taken before the real question and must agree with it. The question
            // for a level that is not normal comes in between and must not use up the ad.
            var isExpected = checker.IsInterAfterReward();
            Assert.False(checker.IsShowInter(isLevelNormal: false, isWin: true));
            if (checker.IsShowInter(true, true)) ads.Add(level);
            Assert.Equal(isExpected, ads.Contains(level));
        }
        Assert.InRange(ads.Count, 1, 3);
        Assert.True(ads[0] >= 10);
    }

    /// <summary>
    /// The policy is built with first level 10, 8 levels between ads, and 600 seconds after a win
    /// or 1800 after a loss. Rows 2 to 4 each miss one limit by one. With a list, the level must be
    /// in it: 12 passes after a single level, 20 fails after twenty.
    /// </summary>
    [Theory]
    [InlineData("", 10, 8, 600, true, true)]
    [InlineData("", 9, 8, 600, true, false)]
    [InlineData("", 10, 7, 600, true, false)]
    [InlineData("", 10, 8, 599, true, false)]
    [InlineData("", 10, 8, 1799, false, false)]
    [InlineData("", 10, 8, 1800, false, true)]
    [InlineData("3,12", 12, 1, 600, true, true)]
    [InlineData("3,12", 20, 20, 600, true, false)]
    public void Between_two_ads_lie_levels_and_time(string levels, int level, int count, float seconds, bool isWin, bool expected)
    {
        // Splitting an empty text gives one empty piece, which int.Parse would reject.
        int[] list = levels == "" ? [] : Array.ConvertAll(levels.Split(','), int.Parse);
        Assert.Equal(expected, new InterPolicy(list, 10, 8, 600, 1800).Allows(level, count, seconds, isWin));
    }

    [Theory, InlineData("removed"), InlineData("switched off"), InlineData("one watched just now")]
    public void Some_are_not_interrupted(string why)
    {
        var checker = Content.Asset<AdsChecker>("ads_checker");
        Content.Asset<IntVariable>("current_level_index").Value = 20;
        Content.Asset<StringVariable>("interstitial_interval_levels").Value = "1";
        Content.Asset<StringVariable>("interstitial_interval_times").Value = "10";
        game.Run(10.1f);
        // The short intervals make an ad due by now. This line proves it, so the refusal at the
        // end comes from the one thing changed in between.
        Assert.True(checker.IsInterAfterReward());
        if (why == "removed") AdStatic.IsRemoveAd = true;
        else if (why == "switched off") Content.Asset<StringVariable>("interstitial_is_on").Value = "false";
        else Watch();
        Assert.False(checker.IsShowInter(true, true));
    }

    [Fact]
    public void An_ad_between_levels_is_counted_and_measured()
    {
        network.Revenue = 0.02;
        Play(() =>
        {
            Content.Asset<AdsChecker>("ads_checker").ShowInter(true);
            // The flag is up as soon as ShowInter returns and down again once Play has let the ad
            // end.
            Assert.True(AdStatic.IsCheckFullScreenAfterInter);
        });
        Assert.False(AdStatic.IsCheckFullScreenAfterInter);
        Assert.Equal(1, Data.Load<int>("total_interstitial_count"));
        // This is revenue per thousand ads: 0.02 * 1000 = 20.
        Assert.Equal(20, Content.Asset<FloatVariable>("first_inter_ecpm").Value, 0.001f);
    }
}
