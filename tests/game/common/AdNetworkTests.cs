/*
 * Shows ads through a sample network and checks that the game copes with whatever it does.
 * SampleNetwork's Mood decides how loading and showing turn out, and the tests watch which
 * callbacks come, whether HouseAdScreen steps in and whether the clock stands still. Other tests
 * choose the network by the ad_network setting, ask for consent, or switch its card off and on by
 * channels. They meet in OutsideServices.Ads, which is set or looked at only once the TestGame
 * exists.
 */
namespace Lavafall.Game.Tests;

/// An ad network as somebody may write it.
public sealed class SampleNetwork : IAdNetwork
{
    /// <summary>
    /// Prepare and Show each know only some of these words and take any other for success. So
    /// "closed" and "fails late" load well and go their own way only in Show.
    /// </summary>
    internal string Mood = "watched";

    public string Name => "sample";
    public string ConsentQuestion => "May the sample network know you?";

    /// <summary>
    /// This isn't async, so "fails early" throws straight at the caller instead of handing back a
    /// failed task. "no answer" gives a task that never ends, so the caller has to stop waiting by
    /// itself.
    /// </summary>
    public Task<bool> Prepare(AdFormat format, string placement) => Mood switch
    {
        "no ad" => Task.FromResult(false),
        "no answer" => new TaskCompletionSource<bool>().Task,
        "fails early" => throw new IOException("no network"),
        _ => Task.FromResult(true),
    };

    public async Task<AdResult> Show(AdFormat format, string placement)
    {
        // Unscaled, because the game's own time is expected to stand still while an ad is shown.
        await Frames.UnscaledSeconds(1);
        return Mood switch
        {
            "fails late" => throw new IOException("no picture"),
            "closed" => new(AdOutcome.Closed, 0.01),
            "never ends" => await new TaskCompletionSource<AdResult>().Task,
            _ => new(AdOutcome.Completed, 0.02),
        };
    }

    public SceneObject? MakeCard(string placement, Transform place) => new("sample card", place);
}

/// Whatever an ad network does, the player gets his reward once or not at all, and the game goes on.
public sealed class AdNetworkTests
{
    /// The game's own ad steps in where the network has none.
    [Theory]
    [InlineData("watched", false, true)]
    [InlineData("closed", false, false)]
    [InlineData("never ends", false, false)]
    [InlineData("no ad", true, true)]
    [InlineData("no answer", true, true)]
    [InlineData("fails early", true, true)]
    [InlineData("fails late", true, true)]
    public void Every_outcome_is_survived(string mood, bool isOwnShown, bool isPaid)
    {
        using var game = new TestGame(scene: "stage");
        OutsideServices.Ads = new SampleNetwork { Mood = mood };
        var told = new List<string>();
        foreach (var unit in (AdUnit[])[Content.Asset<RewardVariable>("reward_ad"), Content.Asset<InterVariable>("inter_ad")])
        {
            told.Clear();
            var before = Time.Now;
            game.Driver.Game.AsGame(() =>
                unit.Context().Show().OnClosed(() => told.Add("closed")).OnCompleted(() => told.Add("reward")));
            var isOwnSeen = false;
            // Thirteen seconds have to hold both the wait for a network that never answers and the
            // whole of the game's own ad after it, for that row still expects the reward.
            for (var second = 0; second < 13; second++)
            {
                // This ad never ends by itself, so after four seconds the player closes it, which
                // ends it without a reward.
                if (mood == "never ends" && second == 4) game.Driver.Tap(game.Driver.Find("close"));
                game.Driver.Run(1);
                // Until the first callback comes, the game's clock may not have moved.
                if (told.Count == 0) Assert.Equal(before, Time.Now, 0.05f);
                isOwnSeen |= game.Driver.Game.Scenes.FindFirst<HouseAdScreen>() != null;
            }
            Assert.Equal(isOwnShown, isOwnSeen);
            // The whole list is compared, so a second reward fails as surely as a missing one, and
            // closed has to come before the reward.
            Assert.Equal(isPaid ? ["closed", "reward"] : ["closed"], told);
            Assert.False(AdStatic.IsCheckFullScreenAfterInter || Standstill.IsOn);
        }
        // Both units, the rewarded and the interstitial one, run into the failure, so it is
        // forgiven twice.
        if (mood.StartsWith("fails", StringComparison.Ordinal))
            for (var i = 0; i < 2; i++) game.Forgive("showing an ad of sample failed");
    }

    [Theory, InlineData("Yes", true), InlineData("No", false)]
    public void A_network_begins_only_after_the_player_has_agreed_twice(string answer, bool begins)
    {
        // The setting is in lower case while the class is SampleNetwork, so the name must be found
        // whatever its case.
        using var game = new TestGame(scene: "stage", settings: """{ "ad_network": "samplenetwork" }""");
        void Start() => game.Driver.Game.AsGame(() => Content.Template("scenes/persistent").Transform
            .Find("steps/ads")!.SceneObject.Copy().GetComponent<Initialize>()!.Init());

        Start();
        game.Driver.Run(1);
        // Without the tracking consent the network's own question isn't even asked. It comes after
        // Give, and until it is answered the house ads stay in place.
        Assert.Null(Question());
        TrackingConsent.Give();
        game.Driver.Run(1);
        Assert.IsType<HouseAds>(OutsideServices.Ads);
        game.Driver.Game.AsGame(() => Question()!.GetComponentsInChildren<Button>().Find(one =>
            one.SceneObject.GetComponentInChildren<Text>()?.Value == answer)!.Click());
        game.Driver.Run(1);
        Assert.Equal(begins, OutsideServices.Ads is SampleNetwork);
        // A second start stands for the next launch: whichever answer was given, the player isn't
        // asked again.
        Start();
        game.Driver.Run(1);
        Assert.Null(Question());

        SceneObject? Question() => game.Driver.Game.Scenes.FindFirst<DialogWindow>()?.SceneObject;
    }

    [Fact]
    public void Without_ads_the_reward_comes_at_once_and_an_unknown_network_leaves_those_of_the_game()
    {
        using (new TestGame(scene: "stage", settings: """{ "ad_network": "none" }"""))
        {
            var isPaid = false;
            // No frame runs before the check, so the reward has to come within this very
            // statement.
            Content.Asset<RewardVariable>("reward_ad").Context().Show().OnCompleted(() => isPaid = true);
            Assert.True(isPaid);
        }
        using var game = new TestGame(scene: "stage", settings: """{ "ad_network": "smaple" }""");
        var warnings = new List<string>();
        Log.Received += (_, text, _) => warnings.Add(text);
        Assert.Null(AdNetworks.FindOutside());
        // One warning must name the choices, so that whoever mistyped the setting can see what he
        // may write.
        Assert.Contains("house, none, SampleNetwork", Assert.Single(warnings));
        Assert.IsType<HouseAds>(OutsideServices.Ads);
    }

    /// Each with the channels on which what opens over it speaks.
    [Theory]
    [InlineData("win_popup", "disable_win_native_ad", "enable_win_native_ad")]
    [InlineData("lose_popup", "disable_lose_native_ad", "enable_win_native_ad")]
    [InlineData("gift_week", "disable_native_ad_daily", "enable_native_ad_daily")]
    [InlineData("signboard", "disable_native_ad_menu", "enable_native_ad_menu")]
    public void A_card_makes_room_and_comes_back(string screen, string disable, string enable)
    {
        using var game = new TestGame(scene: "stage");
        OutsideServices.Ads = new SampleNetwork();
        game.Driver.Game.AsGame(() =>
        {
            var canvas = new SceneObject("screen", isInterface: true);
            canvas.AddComponent<Canvas>();
            Content.Make(screen, canvas.Transform);
        });
        game.Driver.Run(0.2f);                         // before the next level is wanted
        var card = game.Driver.Find("sample card");
        TestGame.Raise(disable);
        Assert.False(card.ActiveSelf);
        // Board is null on a screen that has no "ahead". Comparing with NotEqual lets null pass,
        // so this and its counterpart below bind only the screens that have one: it shows while
        // the card is hidden, and hides while the card shows.
        Assert.NotEqual(false, Board());
        TestGame.Raise(enable);
        Assert.True(card.ActiveSelf);
        Assert.NotEqual(true, Board());
        // Once ads are removed, even the channel that brings the card back must hide it.
        AdStatic.IsRemoveAd = true;
        TestGame.Raise(enable);
        Assert.False(card.ActiveSelf);

        bool? Board() => card.Transform.Parent!.Find("ahead")?.SceneObject.ActiveSelf;
    }
}
