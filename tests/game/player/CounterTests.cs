/*
 * Checks the counters, the price button and the badge one widget at a time. Show makes a widget
 * below a bare canvas, the test changes UserData and perhaps raises an event, and Read takes the
 * label. Whether an event is raised matters: some changes must show by themselves, others only
 * when the screen is told.
 */
namespace Lavafall.Game.Tests;

/// The small parts of the screens that show what the player owns.
public sealed class CounterTests : IDisposable
{
    readonly TestGame game = new(scene: "loading");
    readonly Transform canvas;

    public CounterTests()
    {
        canvas = new SceneObject("canvas", null, isInterface: true).Transform;
        canvas.SceneObject.AddComponent<Canvas>();
    }

    public void Dispose() => game.Dispose();

    SceneObject Show(string widget)
    {
        var made = Content.Make(widget, canvas);
        // One frame lets the new widget start before anybody reads it.
        game.Driver.RunFrame();
        return made;
    }

    static string Read(SceneObject widget, string text = "amount") => widget.Transform.Find(text)!.GetComponent<Text>()!.Value;

    [Fact]
    public void Coins_count_on_while_they_fly_and_then_tell_the_truth()
    {
        UserData.AddCoin(1200);
        var coins = Show("coin_counter");
        Assert.Equal("1200", Read(coins));
        UserData.AddCoin(80);
        // The event adds its 5 to the label, not to the purse: 1200 becomes 1205 although 1280 are
        // owned. Only "update_coin" brings the label to the true sum.
        Content.Asset<ScriptableEventInt>("update_coin_with_value").Raise(5);
        Assert.Equal("1205", Read(coins));
        TestGame.Raise("update_coin");
        Assert.Equal("1280", Read(coins));
    }

    [Theory]
    [InlineData("coin_counter"), InlineData("star_counter"), InlineData("bomb_counter"), InlineData("shield_counter")]
    [InlineData("kingdom_coin_counter"), InlineData("kingdom_point_counter")]
    public void Whoever_has_left_a_popup_early_reads_what_he_has(string widget)
    {
        var counter = Show(widget);
        // Not every count begins at zero. A new player has 5 bombs, so that counter has to go from
        // 5 to 12.
        var before = int.Parse(Read(counter));
        // All kinds grow by 7, so one body serves every widget.
        UserData.AddCoin(7);
        UserData.AddStarExchange(7);
        UserData.AddBomb(7);
        UserData.AddShield(7);
        UserData.AddPointKingdom(7);
        TestGame.Raise("seen_again");
        Assert.Equal($"{before + 7}", Read(counter));
    }

    [Theory]
    [InlineData("coin_counter"), InlineData("star_counter"), InlineData("bomb_counter"), InlineData("shield_counter")]
    [InlineData("kingdom_coin_counter"), InlineData("kingdom_point_counter")]
    public void What_is_spent_leaves_the_counters_by_itself(string widget)
    {
        // Together with the 5 bombs and the 1 shield of a new player each kind comes to 9, and 9 -
        // 7 leaves the same 2 for every widget.
        UserData.AddCoin(9);
        UserData.AddStarExchange(9);
        UserData.AddBomb(4);
        UserData.AddShield(8);
        UserData.AddPointKingdom(9);
        var counter = Show(widget);
        UserData.MinusCoin(7);
        UserData.MinusStarExchange(7);
        UserData.MinusBomb(7);
        UserData.MinusShield(7);
        UserData.MinusPointKingdom(7);
        // No event is raised here; a single frame has to be enough for the label to fall.
        game.Driver.RunFrame();
        Assert.Equal("2", Read(counter));
    }

    [Theory]
    [InlineData(25, "+25")]
    [InlineData(-5, "-5")]
    public void A_change_floats_up_and_is_gone(int change, string expected)
    {
        // Gives the loss of 5 something to be taken from, as these points do not go below zero.
        // The counter is made afterwards, so the 40 are no part of the change it shows.
        UserData.AddPointKingdom(40);
        var points = Show("kingdom_point_counter");
        UserData.AddPointKingdom(change);
        TestGame.Raise("update_kingdom_point");
        var gains = points.Transform.Find("gains")!;
        // A gain gets its plus sign from the widget, a loss has its minus already.
        Assert.Equal(expected, Assert.Single(gains.Children).GetComponent<Text>()!.Value);
        game.Driver.Run(2);
        Assert.Empty(gains.Children);
    }

    [Fact]
    public void A_price_is_open_to_who_can_pay_also_after_its_page_was_away()
    {
        UserData.AddCoin(99);
        var button = Show("price_button");
        button.GetComponent<CurrencyButtonStatus>()!.Setup(100);
        Assert.False(button.GetComponent<Button>()!.Interactable);
        UserData.AddCoin(1);
        TestGame.Raise("update_coin");
        Assert.True(button.GetComponent<Button>()!.Interactable);

        // The coin is spent while the button is inactive and without an event, so becoming active
        // must be enough to compare 99 with 100 again.
        button.SetActive(false);
        UserData.MinusCoin(1);
        button.SetActive(true);
        Assert.False(button.GetComponent<Button>()!.Interactable);
    }

    [Fact]
    public void A_badge_comes_with_the_money_and_beats_once()
    {
        UserData.AddCoin(500);
        var badge = Show("badge");
        var icon = badge.AddComponent<NotiIcon>();
        game.Driver.RunFrame();
        Assert.False(badge.ActiveSelf);
        // Having exactly the price is enough.
        icon.CheckActiveObject(500);
        for (var i = 0; i < 5; i++)
        {
            // Asking again while the badge is shown must not start another beat, or its size would
            // leave this range.
            icon.CheckActiveObject(500);
            game.Driver.Run(0.3f);
            Assert.InRange(badge.Transform.LocalScale.X, 1.01f, 1.15f);
        }
        icon.CheckActiveObject(501);
        // The badge goes at once, without waiting for a frame.
        Assert.False(badge.ActiveSelf);
    }
}
