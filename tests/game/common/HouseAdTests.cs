using Lavafall.Engine;
using Lavafall.Services.Tests;
using Orvane;
using Orvane.Monetization;
using Orvane.SceneFlow;
using Orvane.Services;
using Orvane.UI;

namespace Lavafall.Game.Tests;

/// The game's own advertisements, watched and closed as players do, and what an ad network may do instead.
public sealed class HouseAdTests : IDisposable
{
    readonly TestGame game = new(scene: "stage");
    readonly List<string> told = [];

    public HouseAdTests() => OutsideServices.Ads = OutsideServices.HouseAds;

    public void Dispose() => game.Dispose();

    static SceneObject? Screen => Runtime.Current.Scenes.FindFirst<HouseAdScreen>()?.SceneObject;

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
        Assert.Equal(["closed", "closed", "reward"], told);
        game.Driver.Run(1);
        Assert.Equal(3, told.Count);
        Assert.Equal(before + 1, Time.Now, 0.1f);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_cross_costs_the_reward(bool byKey)
    {
        Offer();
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
        for (var i = 0; i < 12; i++) seen.Add(ads.Next(static _ => true)!.Name);
        for (var i = 1; i < seen.Count; i++) Assert.NotEqual(seen[i - 1], seen[i]);
        Assert.True(new HashSet<string>(seen).Count > 2);

        foreach (var name in seen)
            if (name != "ad_tower") Data.Save("open_index" + Feature(name), 1);
        ads.Next(static ad => ad.Name != "ad_tower");
        Assert.Equal("ad_tower", ads.Next(static _ => true)!.Name);

        static string Feature(string ad) => (string)typeof(HouseAd)
            .GetField("feature", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!
            .GetValue(Content.Asset<HouseAd>(ad))!;
    }

    [Theory, InlineData("win_popup", true), InlineData("lose_popup", true), InlineData("", false), InlineData("elsewhere", false)]
    public void A_banner_stands_only_where_it_has_a_place(string placement, bool isShown)
    {
        game.Driver.Game.AsGame(() =>
        {
            var canvas = new SceneObject("screen", isInterface: true);
            canvas.AddComponent<Canvas>();
            Content.Make(placement == "lose_popup" ? placement : "win_popup", canvas.Transform);
        });
        game.Driver.Run(0.2f);                         // before the next level is wanted
        Assert.True(game.Driver.Find("banner").ActiveSelf);
        game.Driver.Game.AsGame(() => Content.Asset<AdsChecker>("ads_checker").ShowBanner(false, placement));
        Assert.Equal(isShown, game.Driver.Game.Scenes.FindObject("banner") is { ActiveSelf: true });
    }
}

/// The signboard in the meadow.
public sealed class SignboardTests
{
    [Theory, InlineData(20, true), InlineData(2, false)]
    public void A_press_leads_to_what_it_shows(int level, bool hasCard)
    {
        using var game = new TestGame(settings: "{}", saved: new() { ["current_level_index"] = $"{level}" });
        game.Driver.Run(2);
        for (var i = 0; i < 3; i++)
        {
            game.Driver.Game.InputQueue.Key(Key.Escape);         // whatever has opened by itself
            game.Driver.Run(1.5f);
        }
        var card = game.Driver.Game.Scenes.FindFirst<HouseCard>();
        Assert.Equal((hasCard, !hasCard), (card != null, game.Driver.Game.Scenes.FindObject("flowers") is { ActiveSelf: true }));
        if (card == null) return;
        game.Driver.Tap(card.SceneObject);
        game.Driver.Run(2);
        var shown = Content.Asset<HouseAd>(Data.Load<string>("last_house_ad")).LeadsTo;
        Assert.NotNull(game.Driver.Game.Scenes.FindObject(shown) ?? game.Driver.Game.Scenes.FindObject($"{shown}(Clone)"));
    }
}
