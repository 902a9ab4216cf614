/*
 * Checks the containers that show one page or sheet at a time. ScreenGame supplies the game, both
 * containers and a log of the lifecycle calls, which Steps returns. Pushing, registering and
 * showing give tasks that need frames to finish, so the tests run the game after each call before
 * they look at the result. Failures are read from the task's Exception and are not thrown at the
 * caller.
 */
using Lavafall.Engine;
using Orvane.SceneFlow;
using Orvane.UI;

namespace Lavafall.Framework.Tests.Interface;

public sealed class PageAndSheetTests : IDisposable
{
    readonly ScreenGame screens = new();
    TestGame Game => screens.Game;

    public void Dispose() => screens.Dispose();

    [Fact]
    public void A_page_that_is_not_stacked_goes_when_it_is_covered()
    {
        var pages = screens.Pages;
        foreach (var (name, stack) in new[] { ("a", true), ("b", false), ("c", true) })
        {
            // The third argument says whether the page is stacked; only b is not, so it goes as
            // soon as c covers it.
            pages.Push<NotingPage>(name, true, stack, name);
            Game.Run(0.5f);
        }
        Assert.Equal(["a", "c"], pages.OrderedPagesIds);
        Assert.Equal("a.DidPushExit b.DidPushExit b.Cleanup", screens.Steps());
        Assert.Equal(2, pages.Transform.ChildCount);
        var first = pages.Pages["a"];
        Assert.False(first.SceneObject.ActiveSelf);

        PageHelper.Close(pages.Pages["c"].Transform);
        Game.Run(0.5f);
        // Steps gives only what has happened since it was last asked. With b gone, closing c
        // brings back a.
        Assert.Equal("c.DidPopExit a.DidPopEnter c.Cleanup", screens.Steps());
        Assert.Equal((true, 1f), (first.IsActiveAndEnabled, first.GetComponent<CanvasGroup>()!.Alpha));
        pages.Push("b", false);
        Game.Frames(5);
        Assert.Equal(2, pages.Pages.Count);                  // a page that has come back stays below the next one
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void Sheets_take_turns()
    {
        var sheets = screens.Sheets;
        // No id is given, so one is made up and comes as the task's result; the second sheet keeps
        // the id it was given.
        var first = sheets.Register<SheetWithView>("a", AddView);
        var second = sheets.Register<SheetWithView>("b", AddView, sheetId: "second");
        Game.Frames(5);
        Assert.Equal("second", second.Result);
        var (a, b) = (sheets.Sheets[(string)first.Result!], sheets.Sheets["second"]);
        Assert.False(a.SceneObject.ActiveSelf || b.SceneObject.ActiveSelf);

        Assert.Equal("Cannot transition because there is no active sheets.", sheets.Hide(true).Exception!.Message);
        sheets.ShowByResourceKey("a", true);
        Game.Frames(5);
        Assert.Equal("Cannot transition because the sheet is already active.",
            sheets.Show(sheets.ActiveSheetId!, true).Exception!.Message);
        sheets.Show("second", true);
        Game.Frames(5);
        Assert.Equal((false, true), (a.SceneObject.ActiveSelf, b.SceneObject.ActiveSelf));
        sheets.ShowByResourceKey("a", true);
        Game.Frames(5);
        // Sheet a has been shown twice by now, but its view has counted only once.
        Assert.Equal(1, a.GetComponent<CountingView>()!.Times);
        SheetHelper.Close(a.Transform);
        Game.Frames(5);
        Assert.Null(sheets.ActiveSheet);

        Assert.IsType<KeyNotFoundException>(sheets.Show("nowhere", true).Exception);
        Game.Frames(2);
        // A failed transition must give the lock on input back, or the screen would stay dead.
        Assert.False(screens.IsLocked);

        // The field is private and declared in the generic base class, and reflection does not
        // find private base fields through a derived type, so the base is named. Renaming the
        // field would break this at run time only.
        static void AddView(string id, SheetWithView sheet) =>
            typeof(Sheet<CountingView>).GetField("view", System.Reflection.BindingFlags.Instance
                | System.Reflection.BindingFlags.NonPublic)!.SetValue(sheet, sheet.SceneObject.AddComponent<CountingView>());
    }

    [Theory]
    [InlineData(typeof(Sheet))]
    [InlineData(typeof(Popup))]
    public void A_failed_registration_leaves_nothing_behind(Type type)
    {
        var sheets = screens.Sheets;
        // The callback fails when the sheet has been loaded but not yet handed over, so both its
        // object and its entry have to be taken back.
        var failed = sheets.Register(type, "a", (_, _) => throw new FormatException("no data"), sheetId: "first");
        Game.Frames(5);
        Assert.True(failed.HasError);
        Assert.Equal((0, 0), (sheets.Transform.ChildCount, sheets.Sheets.Count));
        Assert.IsType<KeyNotFoundException>(sheets.ShowByResourceKey("a", false).Exception);
        // The id of the failed sheet must be free again for a second try.
        var second = sheets.Register("a", sheetId: "first");
        Game.Frames(5);
        Assert.Equal("first", second.Result);
    }
}
