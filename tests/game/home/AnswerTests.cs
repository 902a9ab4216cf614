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

    [Fact]
    public void A_locked_button_tells_its_level()
    {
        game.Tap("rank_tab");
        Assert.Contains("level 10", game.Driver.Find<AnswerBubble>().SceneObject.GetComponentInChildren<Text>()!.Value);
        Assert.Empty(PopupContainer.Main.Popups);
    }
}
