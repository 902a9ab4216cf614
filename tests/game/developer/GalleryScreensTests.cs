/*
 * Opens and closes the gallery's popups, pages and sheets by taps and Escape, and compares what
 * the containers report. Their lists of ids are in order of opening, with the last on top, and Top
 * finds a button in the uppermost popup. Transitions take time, so a test either runs on until
 * they end or acts on purpose while they last.
 */
namespace Lavafall.Game.Tests;

/// Uses the gallery's popups, pages and sheets as a player does, with taps and the Escape key.
public sealed class GalleryScreensTests : IDisposable
{
    readonly TestGame game = new(scene: "samples/gallery");
    GameDriver Player => game.Driver;
    PopupContainer Popups => Player.Find<PopupContainer>();
    PageContainer Pages => Player.Find<PageContainer>();

    public GalleryScreensTests() => Player.Run(0.1f);

    public void Dispose() => game.Dispose();

    void PressEscape()
    {
        Player.Game.InputQueue.Key(Key.Escape);
        Player.RunFrame();
    }

    [Fact]
    public void Escape_closes_the_top_popup_and_then_leaves()
    {
        var left = 0;
        Player.Find("close").SetActive(false);               // the gallery's own way out
        Keyboard.LeaveAsked += () => left++;
        game.Tap("shop");
        Player.Tap(Top("more"));
        PressEscape();                                       // the second one is only coming
        Player.Run(1);
        // Both popups are still there: the Escape during the transition neither closed one nor was
        // kept for later.
        Assert.Equal((2, 0), (Popups.OrderedPopupIds.Count, left));
        for (var rest = 1; rest >= 0; rest--)
        {
            PressEscape();
            Player.Run(1);
            Assert.Equal((rest, 0), (Popups.OrderedPopupIds.Count, left));
        }
        // With no popup left, Escape asks to leave the game, and does so once.
        PressEscape();
        Assert.Equal(1, left);
    }

    [Fact]
    public void A_tap_during_a_transition_is_ignored_also_when_it_ends_afterwards()
    {
        game.Tap("shop");
        // The place of the button is noted while the popup lies still, since it is needed again
        // when the popup leaves and when the next one comes.
        var (more, close) = (Canvas.ToScreen(Top("more").Transform.Position2D), Top("close"));
        Player.Tap(close);
        Player.TapScreen(more);                              // the popup is leaving
        Player.Run(1);
        Assert.Empty(Popups.OrderedPopupIds);

        Player.Tap(Player.Find("shop"));
        Player.RunUntil(() => Popups.Transform.ChildCount > 0, "a popup comes");
        Player.RunFrame();
        // Pressed during the transition and released after it: this must not count as a click, or
        // a second popup would open.
        Player.Game.InputQueue.Press(more);
        Player.RunUntil(() => !Popups.IsInTransition, "it has come");
        Player.Game.InputQueue.Release(more);
        Player.Run(1);
        Assert.Single(Popups.OrderedPopupIds);
    }

    [Fact]
    public void Pages_cover_each_other_and_sheets_take_turns()
    {
        game.Tap("map");
        var first = Pages.Pages[Pages.OrderedPagesIds[0]];
        var sheets = Player.Find<SheetContainer>();
        game.Tap("treasure");
        Assert.Equal("treasure", sheets.ActiveSheetId);
        Assert.False(sheets.Sheets["heroes"].SceneObject.ActiveSelf);
        game.Tap("next");
        // The covered page is switched off but kept, so that Escape brings back the same page with
        // its treasure sheet still chosen.
        Assert.False(first.SceneObject.ActiveSelf);
        PressEscape();
        Player.Run(1);
        Assert.True(first.IsActiveAndEnabled);
        Assert.Equal("treasure", sheets.ActiveSheetId);
    }

    [Fact]
    public void The_long_list_is_pulled_and_left()
    {
        game.Tap("list");
        Player.Tap(Player.Find("last"));
        Player.Drag(new(540, 700), new(540, 1400));
        Player.Run(1);
        // Cells count from 0 and ranks from 1, so cell 9999 shows 10,000.
        Assert.Equal("10,000", Player.Find<RecyclerView>().GetCellIfExists(9999)!.Transform.Find("rank")!.GetComponent<Text>()!.Value);
        game.Tap("back");
        Assert.Empty(Pages.OrderedPagesIds);
        game.Tap("list");
        // A reopened list starts at the top again, not at the end where it was left.
        Assert.NotNull(Player.Find<RecyclerView>().GetCellIfExists(0));
    }

    /// <summary>
    /// Looks up the top popup anew on each call and needs at least one to be open, as the index
    /// from the end throws on an empty list.
    /// </summary>
    SceneObject Top(string name) =>
        Popups.Popups[Popups.OrderedPopupIds[^1]].Transform.Find("panel/" + name)!.SceneObject;
}
