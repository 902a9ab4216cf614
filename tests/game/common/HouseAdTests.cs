/*
 * Plays the game's own ads and checks when they pay. HouseAdTests takes the rewarded offer
 * directly, gathers its two callbacks in told, and looks at which ad is picked next. OfferTests
 * taps the buttons on the real screens and compares coins, lives or the level index before and
 * after. Whether an ad was watched is a matter of time: a test runs the game past its end, or
 * closes it earlier.
 */
namespace Lavafall.Game.Tests;

/// The game's own advertisements, watched and closed as players do, and what an ad network may do instead.
public sealed class HouseAdTests : IDisposable
{
    readonly TestGame game = new(scene: "stage");
    readonly List<string> told = [];

    /// <summary>
    /// The game is made by its field initializer, which runs before this, so the house ads are
    /// chosen for a game that has already started.
    /// </summary>
    public HouseAdTests() => OutsideServices.Ads = OutsideServices.HouseAds;

    public void Dispose() => game.Dispose();

    /// None while it only fades.
    static SceneObject? Screen => Runtime.Current.Scenes.FindFirst<HouseAdScreen>() is { Enabled: true } shown ? shown.SceneObject : null;

    void Offer() => game.Driver.Game.AsGame(() =>
        Content.Asset<RewardedOffer>("rewarded_offer").Take("here", () => told.Add("reward"), () => told.Add("closed")));

    [Fact]
    public void Whoever_watches_to_the_end_is_paid_once_and_in_that_frame()
    {
        var before = Time.Now;
        Offer();
        Offer();                                       // a second click while the ad comes
        game.Driver.Run(5.9f);
        Assert.Equal(["closed"], told);                // that one's
        Assert.Equal(before, Time.Now, 0.05f);         // the game stood still
        while (Screen != null) game.Driver.RunFrame();
        // The first "closed" belongs to the refused click. The other two words must be there as
        // soon as the screen is gone, for no frame runs between the loop and this check.
        Assert.Equal(["closed", "closed", "reward"], told);
        game.Driver.Run(1);
        Assert.Equal(3, told.Count);
        // Only the second run after the ad has moved the clock; the ad itself cost no game time.
        Assert.Equal(before + 1, Time.Now, 0.1f);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_cross_costs_the_reward(bool byKey)
    {
        Offer();
        // Five seconds is too early for the reward: the test above is still unpaid at 5.9.
        game.Driver.Run(5);
        if (byKey) game.Driver.Game.InputQueue.Key(Key.Escape);
        else game.Driver.Tap(game.Driver.Find("close"));
        game.Driver.Run(2);
        Assert.Equal(["closed"], told);
        Assert.Null(Screen);
        Assert.False(Standstill.IsOn);
    }

    [Fact]
    public void None_comes_twice_in_a_row_and_the_unknown_ones_come_first()
    {
        var ads = Content.Asset<HouseAds>("house_ads");
        var seen = new List<string>();
        for (var i = 0; i < 12; i++) seen.Add(ads.Next().Name);
        for (var i = 1; i < seen.Count; i++) Assert.NotEqual(seen[i - 1], seen[i]);
        // Two ads taking turns would pass the check on neighbours, so a third has to turn up among
        // the twelve.
        Assert.True(new HashSet<string>(seen).Count > 2);

        // Marks four features as already opened, under keys such as "open_indexpopup_card". The
        // tower isn't among them, so its ad has to come next.
        foreach (var feature in (string[])["kingdom", "card", "adventure", "area_show"])
            Data.Save("open_index" + "popup_" + feature, 1);
        Data.Save("last_house_ad", "ad_kingdom");
        Assert.Equal("ad_tower", ads.Next().Name);
    }
}

/// What players are offered for an ad, in its place: left early it gives nothing and can be taken again, and it is paid once.
public sealed class OfferTests
{
    [Theory]
    [InlineData("win_popup", "many", 500)]
    [InlineData("lose_popup", "skip", 1)]
    [InlineData("life_shop_popup", "ad", 4)]
    [InlineData("gift_week", "many", 500)]
    public void An_offer_is_paid_only_when_the_ad_was_watched(string screen, string button, int reward)
    {
        using var game = new TestGame(scene: "samples/level_won", settings: "{}", saved: new() { ["life_number"] = "1" });
        // Whichever level is asked for, the answer is the template of Level_1, so skipping a level
        // needs no real loading.
        Content.Asset<ScriptableEventLoadLevel>("load_level").OnRaised +=
            _ => Task.FromResult<LevelComponent?>(Content.Template("Level_1").GetComponent<LevelComponent>());
        game.Driver.Game.AsGame(() =>
        {
            game.Driver.Find("win").DestroyNow();
            if (DailyLives.IsFree) DailyLives.Take();  // otherwise the shop offers them for nothing
            var canvas = new SceneObject("canvas", isInterface: true);
            canvas.AddComponent<Canvas>();
            if (screen == "life_shop_popup") canvas.AddComponent<PopupContainer>().Push(screen, playAnimation: false);
            else Content.Make(screen, canvas.Transform).GetComponent<DailyRewardPanel>()?.Begin();
        });
        game.Driver.Run(2);
        var before = Reward();
        Take();
        game.Driver.Run(5);
        // The ad is left after five seconds. It must pay nothing, and the same button has to work
        // again for the second Take, which has ten seconds to reach the end.
        game.Driver.Game.InputQueue.Key(Key.Escape);
        game.Driver.Run(1);
        Assert.Equal(before, Reward());
        Take();
        game.Driver.Run(10);
        Assert.Equal(before + reward, Reward());

        void Take()
        {
            // Looked up once and tapped twice, as in a double click, which must not pay double.
            var offer = game.Driver.Find(button);
            game.Driver.Tap(offer);
            game.Driver.Tap(offer);
        }

        // What counts as the reward depends on the screen: the skip after a defeat moves the level
        // index on by 1, the shop gives lives, and the others give coins.
        int Reward() => screen switch
        {
            "lose_popup" => Content.Asset<IntVariable>("current_level_index").Value,
            "life_shop_popup" => Content.Asset<IntVariable>("life_number").Value,
            _ => UserData.GetCurrentCoin(),
        };
    }

    [Fact]
    public void The_next_level_waits_for_the_ad_between_them()
    {
        using var game = new TestGame(scene: "samples/level_won", settings: "{}", saved: new() { ["current_level_index"] = "20" });
        // Both intervals are set to nothing, so neither the levels played nor the time since the
        // last ad holds this one back.
        foreach (var value in (string[])["interstitial_interval_levels", "interstitial_interval_times"])
            Content.Asset<StringVariable>(value).Value = "0";
        var isThere = false;
        Content.Asset<ScriptableEventNoParam>("recreate_level").OnRaised += () => isThere = true;
        game.Driver.Run(1);
        game.Driver.Tap(game.Driver.Find("next"));
        game.Driver.RunUntil(() => AdStatic.IsCheckFullScreenAfterInter, "the ad is there");
        // Nobody closes this ad. After 4.5 seconds it still runs and the level must wait; after 7
        // it has ended and the level must have been asked for.
        game.Driver.Run(4.5f);
        Assert.False(isThere);
        game.Driver.Run(2.5f);
        Assert.True(isThere);
        Assert.False(AdStatic.IsCheckFullScreenAfterInter);
        Assert.Equal("interstitial_on_win_normal_mode", Content.Asset<StringVariable>("current_interstitial_ad_placement").Value);
    }
}
