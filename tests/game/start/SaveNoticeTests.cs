/*
 * Makes saving fail by linking the file that a save writes to /dev/full, a Linux device that
 * answers writes with "no space left". The toast on the screen then tells what the player hears.
 */
namespace Lavafall.Game.Tests.Start;

/// What the player hears of his save file.
public sealed class SaveNoticeTests
{
    [Fact]
    public void A_disk_without_room_is_told_once_and_so_is_its_end()
    {
        using var game = new TestGame(level: 2);
        var next = Path.Combine(game.Folder, "masterdata_0.next.json");
        // A save still under way could use the same file name, so it has to end before the link is
        // made.
        Data.WaitForDisk();
        File.CreateSymbolicLink(next, "/dev/full");
        var errors = new List<string>();
        Log.Received += (level, text, _) => { if (level == LogLevel.Error) errors.Add(text); };
        game.Driver.Game.AsGame(Data.TrySaveAll);
        game.Driver.Run(1);
        Assert.Equal(Text("text_save_trouble"), Shown(game));
        // Gives the first toast time to go, so that the null below means the second failure was
        // kept quiet.
        game.Driver.Run(4);
        game.Driver.Game.AsGame(Data.TrySaveAll);
        game.Driver.Run(1);
        Assert.Null(Shown(game));
        File.Delete(next);
        game.Driver.Game.AsGame(Data.TrySaveAll);
        game.Driver.Run(1);
        Assert.Equal(Text("text_save_works_again"), Shown(game));
        // The failed saves log errors that belong to this test; they are forgiven before the game
        // is disposed.
        foreach (var error in errors) game.Forgive(error);
    }

    static string Text(string asset) => Content.Asset<LocaleText>(asset).Value!;

    static string? Shown(TestGame game) =>
        game.Driver.Game.Scenes.FindFirst<Toast>()?.SceneObject.GetComponentInChildren<Text>()!.Value;
}
