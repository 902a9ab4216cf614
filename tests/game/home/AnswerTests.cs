/*
 * Checks that things the player can't use yet still answer his tap: a price beyond his stars opens
 * a list of ways to get them, and a locked tab speaks through a bubble. xUnit makes a new instance
 * for each test, so each has its own game, started from the same saved state and disposed at the
 * end. The tests act through the driver, run the game for a while, and read texts and positions
 * from the scene.
 */
namespace Lavafall.Game.Tests;

/// Locked and grey things answer a tap.
public sealed class AnswerTests : IDisposable
{
    readonly TestGame game = new(saved: new() { ["current_level_index"] = "7", ["user_current_star"] = "1", ["IS_SHOW_TUTORIAL_DECOR"] = "true" });

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_grey_price_leads_to_where_the_missing_stars_come_from()
    {
        game.Show("CardCollectionPopup");
        game.Tap("buy");
        var ways = game.Driver.Find<ResourceWaysView>();
        Assert.StartsWith("You need 2 more", ways.Transform.Find("panel/head/purpose")!.GetComponent<Text>()!.Value, StringComparison.Ordinal);
        var rows = ways.SceneObject.GetComponentsInChildren<ResourceWayRow>();
        game.Driver.Tap(rows[1].Transform.Find("go")!.SceneObject);
        game.Driver.Run(3);
        Assert.IsType<PickerWheelPopup>(Assert.Single(PopupContainer.Main.Popups).Value);
    }

    /// Nobody is sent to a gift that he has had today.
    [Fact]
    public void What_is_empty_until_tomorrow_says_when_it_gives_again()
    {
        // Half past five leaves six and a half hours until midnight. The row says 7, so a part of
        // an hour counts as a whole one.
        Calendar.Now = Calendar.Now.Date.AddHours(17.5);
        Content.Asset<DailyRewards>("daily_rewards").Claim(1);
        game.Driver.Game.AsGame(() => Content.Asset<ResourceWays>("ways_to_coins").Open());
        game.Driver.Run(2);
        var rows = game.Driver.Find<ResourceWaysView>().SceneObject.GetComponentsInChildren<ResourceWayRow>();
        Assert.Equal((false, "In 7 h"), (rows[1].Transform.Find("go")!.SceneObject.ActiveSelf,
            rows[1].Transform.Find("when")!.GetComponent<Text>()!.Value));
        Assert.True(rows[2].Transform.Find("go")!.SceneObject.ActiveSelf);
    }

    [Fact]
    public void A_locked_button_tells_its_level()
    {
        game.Tap("rank_tab");
        Assert.Contains("level 10", game.Driver.Find<AnswerBubble>().SceneObject.GetComponentInChildren<Text>()!.Value);
        Assert.Empty(PopupContainer.Main.Popups);
    }

    [Theory, InlineData("wheel_button", 1), InlineData("cards_button", -1)]
    public void Beside_a_button_at_the_edge_the_others_stay_in_sight(string name, int way)
    {
        var button = (UIRect)game.Driver.Find(name).Transform;
        game.Driver.Game.AsGame(() => AnswerBubble.SayBeside(button, "New: the lucky wheel! One spin is free.", 4));
        game.Driver.Run(0.5f);
        var body = (UIRect)game.Driver.Find<AnswerBubble>().Transform.Find("body")!;
        var nearest = body.TransformPoint(way > 0 ? body.Rect.Min : body.Rect.Max).X;
        // With way 1 the bubble's left edge has to lie beyond the button's right edge; with -1
        // both edges are swapped and the difference is negative, so the product is positive again.
        // Touching edges give zero and fail.
        Assert.True((nearest - button.TransformPoint(way > 0 ? button.Rect.Max : button.Rect.Min).X) * way > 0);
    }
}
