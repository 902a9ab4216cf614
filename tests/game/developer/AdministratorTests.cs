/*
 * Drives the developers' tools by taps and typed text, and checks where ProgressSetter leads for
 * small and huge numbers. The long test unlocks the tools, sets level, room, story and village in
 * turn within one game and restarts from the saved state, so its steps depend on those before
 * them. Tests that need another start dispose the game and put a new one into the same field, so
 * that Dispose ends the one in use.
 */
namespace Lavafall.Game.Tests.Developer;

public sealed class AdministratorTests : IDisposable
{
    const string Settings = """{ "ad_outcome": "completed", "administrator_password": "Open Sesame" }""";

    /// Nobody points at home's buttons any more.
    static readonly Dictionary<string, string> guided = new()
    {
        ["IS_SHOW_TUTORIAL_KINGDOM"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM_ATTACK"] = "true", ["IS_SHOW_TUTORIAL_DECOR"] = "true",
    };

    TestGame game = new(tools: true, saved: guided, settings: Settings);

    public void Dispose() => game.Dispose();

    void Write(string field, string text)
    {
        // The tap gives the field the focus; the text only waits in the queue until a frame runs.
        game.Tap(field, 0.1f);
        game.Driver.Game.InputQueue.Text(text);
        game.Driver.RunFrame();
    }

    /// Types a number and taps the OK beside it.
    void Set(string row, string field, int number)
    {
        game.Tap("handle");
        Write(field, $"{number}");
        // Each row has its own ok, so it is looked for below the row and not by name in the whole
        // scene.
        game.Driver.Tap(game.Driver.Find(row).Transform.Find("ok")!.SceneObject);
        game.Driver.Run(5);
    }

    void OpenFromHome(string button)
    {
        CloseAll();
        game.Tap(button, thenWait: 2);
    }

    /// What has opened by itself lies over what a test looks for.
    void CloseAll()
    {
        // Escape closes one thing at a time, and the second after it lets that finish before the
        // next Escape comes.
        for (var i = 0; i < 4; i++)
        {
            game.Driver.Game.InputQueue.Key(Key.Escape);
            game.Driver.Run(1);
        }
    }

    /// How many of these show this part of theirs.
    int Count<T>(string part) where T : Lavafall.Engine.Component => game.Driver.Game.Scenes.FindAll<T>()
        .FindAll(item => item.Transform.Find(part)!.SceneObject.ActiveSelf).Count;

    [Fact]
    public void Developers_reach_any_state_by_taps()
    {
        game.Tap("handle");
        // The settings write it with capitals, so this also shows that case doesn't count.
        Write("password", "open sesame");
        game.Tap("join");
        game.Tap("handle");
        Set("level", "level_number", 57);
        game.Tap("win");
        game.Tap("handle");
        game.Driver.Run(6);
        CloseAll();
        game.Driver.Tap(game.Driver.Find<WinView>().Transform.Find("foot/home")!.SceneObject);
        game.Driver.Run(8);

        // Room 3 is the present one: the 2 before it are complete and the 5 after it locked, 8 in
        // all.
        Set("room", "room_number", 3);
        OpenFromHome("areas_tab");
        Assert.Equal((5, 2), (Count<AreaRoomItem>("lock"), Count<AreaRoomItem>("status/completed")));
        Set("story", "story_number", 2);
        OpenFromHome("adventure_tab");
        Assert.Contains(game.Driver.Game.Scenes.FindAll<Text>(), text => text.Value == "Story 2");
        // In the same way 2 villages are complete and 3 still locked, out of 6.
        Set("village", "village_number", 3);
        OpenFromHome("kingdom_tab");
        Assert.Equal((3, 2), (Count<VillageItem>("lock"), Count<VillageItem>("ribbon/complete")));

        game.Tap("handle");
        game.Tap("outfits");
        game.Tap("handle");
        OpenFromHome("castle_tab");
        game.Show("OutfitPage", thenWait: 2);
        // Without this check the count of 0 below would also hold on an empty page.
        Assert.NotEmpty(game.Driver.Game.Scenes.FindAll<OutfitItem>());
        Assert.Equal(0, Count<OutfitItem>("way"));

        // The game loses the focus before its saved state is read. The new game gets this state
        // but no settings, and still shows the rooms and no join button, so the unlocking outlasts
        // a restart.
        game.Driver.Game.SetFocus(false);
        var saved = game.OnDisk();
        game.Dispose();
        game = new(tools: true, saved: saved);
        game.Tap("handle");
        Assert.NotNull(game.Driver.Game.Scenes.FindObject("rooms"));
        Assert.Null(game.Driver.Game.Scenes.FindObject("join"));
    }

    /// <summary>
    /// With an empty password in the settings even empty input is refused, and a warning names the
    /// setting. A wrong guess at a password that is set brings no warning.
    /// </summary>
    [Theory]
    [InlineData("", "", 1)]
    [InlineData("wrong", "secret", 0)]
    public void Without_the_password_it_stays_locked(string typed, string password, int warnings)
    {
        game.Dispose();
        // With two dollar signs only double braces are filled in; the single ones belong to the
        // JSON.
        game = new(tools: true, settings: $$"""{ "administrator_password": "{{password}}" }""");
        var told = 0;
        Log.Received += (level, text, _) => told += level == LogLevel.Warning && text.Contains("administrator_password") ? 1 : 0;
        game.Tap("handle");
        Write("password", typed);
        game.Tap("join", 0.5f);
        Assert.Equal("Wrong password!", game.Driver.Find("message").GetComponent<Text>()!.Value);
        Assert.Null(game.Driver.Game.Scenes.FindObject("levels"));
        Assert.Equal(warnings, told);
    }

    [Fact]
    public void Players_have_no_tools()
    {
        game.Dispose();
        game = new();
        // Inactive objects are searched too, as tools that are merely hidden would count as
        // present.
        Assert.Null(game.Driver.Game.Scenes.FindFirst<Administrator>(includeInactive: true));
        Assert.Null(game.Driver.Game.Scenes.FindFirst<InGameLogger>(includeInactive: true));
    }

    /// Where each number leads: the present one, counted from 1, and how many before it are complete.
    [Theory]
    [InlineData(int.MinValue, 1, 0, 1, 0, 1, 0)]
    [InlineData(2, 2, 1, 2, 1, 2, 1)]
    [InlineData(int.MaxValue, 8, 8, 1, 3, 6, 5)]
    public void Any_number_leads_somewhere(int number, int room, int rooms, int story, int stories, int village, int villages)
    {
        var decor = Content.Asset<DecorContainer>("rooms");
        var puzzles = Content.Asset<PuzzleContainer>("puzzles");
        var kingdom = Content.Asset<KingdomContainer>("kingdom");
        // Numbers out of range are pulled in: the smallest leads to the first of each kind with
        // nothing complete. The largest completes all 8 rooms and stays at the last, but only 5
        // villages, so that the sixth is still to be built.
        ProgressSetter.SetRoom(decor, number);
        // False means that no chapter is left to play: 3 are then complete and the present one is
        // the first again.
        Assert.Equal(number != int.MaxValue, ProgressSetter.SetChapter(puzzles, number));
        ProgressSetter.SetVillage(kingdom, number);
        Assert.Equal((room, rooms), (decor.CurrentRoomIndex + 1,
            Array.FindAll(decor.listRoomData, one => one.IsGetReward && one.ListDecorItemDataNoUnLock.Count == 0).Length));
        Assert.Equal((story, stories), (puzzles.CurrentChapterIndex + 1,
            Array.FindAll(puzzles.listPuzzleChapterData, one => one.IsComplete).Length));
        Assert.Equal((village, villages), (kingdom.CurrentVillageIndex + 1,
            Array.FindAll(kingdom.ListVillageData, one => one.IsMaxFullItem).Length));
        Assert.True(kingdom.CurrentVillageData.IsUnlock);
    }
}
