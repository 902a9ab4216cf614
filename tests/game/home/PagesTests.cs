/*
 * Drags home's row of pages sideways, or taps its tabs, and checks which page it rests on and
 * where the row then stands. Start has to be called first in a test, because it creates the game
 * and finds the MenuView that the other members work with. Places are counted in screen widths
 * from home: adventure_page at 1, areas_page at 2, rank_page at -1.
 */
namespace Lavafall.Game.Tests;

/// Swiping through home's row of pages.
public sealed class PagesTests : IDisposable
{
    const float Middle = 700;

    TestGame game = null!;
    MenuView pages = null!;

    public void Dispose() => game.Dispose();

    void Start(int level)
    {
        // The saved index is one below the level that the player sees, so level 12 is saved as
        // "11".
        game = new(saved: new() { ["current_level_index"] = $"{level - 1}" });
        pages = game.Driver.Find<MenuView>();
        game.Driver.Run(1);
    }

    void Swipe(float part, float rest = 1)
    {
        game.Driver.Drag(new(540, Middle), new(540 + part * Screen.Width, Middle));
        game.Driver.Run(rest);
    }

    float RowX => ((UIRect)game.Driver.Find("row").Transform).AnchoredPosition.X;

    static int ActivePages => Runtime.Current.Scenes.FindAll<MenuSwapView>().Count;

    /// <summary>
    /// The limit lies between 0.19 and 0.21 of the screen's width: the first swipe falls back to
    /// home, the second turns the page.
    /// </summary>
    [Theory]
    [InlineData(12, 0.19f, "home", 0)]
    [InlineData(12, 0.21f, "adventure_page", 1)]
    [InlineData(12, -0.4f, "rank_page", -1)]
    [InlineData(5, -0.4f, "home", 0)]          // nothing lies there yet: the row goes back
    public void A_swipe_changes_the_page_when_it_is_long_enough(int level, float part, string page, int place)
    {
        Start(level);
        Swipe(part);
        Assert.Equal(page, pages.CurrentPage);
        Assert.Equal(place * Screen.Width, RowX, 0.01f);
        Assert.Equal(1, ActivePages);
    }

    [Fact]
    public void A_locked_page_is_passed_over()
    {
        Start(level: 5);
        Swipe(0.3f);
        Assert.Equal("areas_page", pages.CurrentPage);
        // The tab of the locked page must not lead there either, so the row stays at areas_page.
        game.Driver.Tap(game.Driver.Find("adventure_tab"));
        game.Driver.Run(1);
        Assert.Equal("areas_page", pages.CurrentPage);
    }

    [Fact]
    public void Whoever_catches_the_row_on_its_way_or_taps_another_tab_decides()
    {
        Start(level: 12);
        // After 0.05 seconds the row is still on its way, so the swipe back catches it there and
        // has to end exactly at home.
        Swipe(0.3f, rest: 0.05f);
        Swipe(-0.3f);
        Assert.Equal(("home", 0f), (pages.CurrentPage, RowX));
        Swipe(0.3f, rest: 0.05f);
        game.Driver.Run(0.5f);
        game.Driver.Tap(game.Driver.Find("areas_tab"));
        game.Driver.Run(1);
        Assert.Equal(("areas_page", 2f * Screen.Width), (pages.CurrentPage, RowX));
        Assert.Equal(1, ActivePages);
    }

    [Theory, InlineData(30), InlineData(43)]
    public void The_stories_name_the_level_of_the_next_chest(int level)
    {
        Start(level);
        game.Driver.Game.AsGame(() => PopupContainer.Main.Pop(playAnimation: false, PopupContainer.Main.Popups.Count));
        game.Driver.Run(0.1f);
        game.Tap("adventure_tab");
        // The expected level comes from the level templates, beginning with the current one, and
        // inactive chests count too. The search has no upper bound and relies on a chest at or
        // after the given level.
        var next = level;
        while (Content.Template($"Level_{next}").GetComponentsInChildren<ChestPuzzleItem>(includeInactive: true).Count == 0) next++;
        Assert.Contains($"level {next}!", game.Driver.Find("where").GetComponent<Text>()!.Value);
    }
}
