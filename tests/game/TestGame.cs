using System.Text.Json;

namespace Lavafall.Game.Tests;

/// The whole game with its real content, played without a window. Ads end unseen, at once. A test fails at the end when something was logged
/// as an error, or when an event still calls an object that is gone.
sealed class TestGame : IDisposable
{
    readonly List<string> errors = [];

    /// `saved` is the progress with which the game begins, as it stands in the save file, `settings`
    /// what it is told about outside services, `board` what lies in the level instead of its own board, and `now` the time at which it begins.
    internal TestGame(int? level = null, string? scene = null, PictureMode picture = PictureMode.None, string? board = null,
        int seed = 1, Dictionary<string, string>? saved = null,
        string settings = """{ "ad_outcome": "completed" }""", bool tools = false, DateTime? now = null)
    {
        Folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        // The player has seen today's gift, the tower and the question for a rating: they would open before what a test looks for.
        var progress = new Dictionary<string, string>(saved ?? []);
        progress.TryAdd("daily_show_time", JsonSerializer.Serialize(DateTime.Now));
        progress.TryAdd("chess_towerkeyIsFirstOpen", "true");
        progress.TryAdd("is_rating_asked", "true");
        File.WriteAllText(Path.Combine(Folder, "masterdata_0.json"), JsonSerializer.Serialize(progress));
        File.WriteAllText(Path.Combine(Folder, "services.json"), settings);
        Log.Received += Note;
        Driver = new(GameStart.Start(new RuntimeOptions
        {
            ContentFolder = board == null ? Checkout.Content : ContentWith(board, level!.Value),
            DataFolder = Folder, Seed = seed, Picture = picture,
        }, level, scene, tools));
        if (now is { } time) Calendar.Now = time;
        try
        {
            Driver.RunUntil(() => GameStart.Ready.IsCompleted, "the first scene is on the stage");
            GameStart.Ready.GetAwaiter().GetResult();
        }
        catch
        {
            Dispose();       // or each later test would find a game running
            throw;
        }
    }

    internal GameDriver Driver { get; }

    /// Its own, for the save file and pictures.
    internal string Folder { get; }

    /// The progress as the next start would find it if the game were killed after this frame.
    internal Dictionary<string, string> OnDisk()
    {
        Driver.RunFrame();
        Data.WaitForDisk();
        return Saved();
    }

    internal Dictionary<string, string> Saved() => JsonSerializer.Deserialize<Dictionary<string, string>>(
        File.ReadAllText(Path.Combine(Folder, "masterdata_0.json")))!;

    /// The names of all templates in a folder, for a test that runs once for each.
    internal static TheoryData<string> Templates(string folder) =>
        [.. Array.FindAll(Array.ConvertAll(Directory.GetFiles(Path.Combine(Checkout.Content, folder), "*.json"),
            file => Path.GetFileNameWithoutExtension(file)), name => name != "assets")];

    /// Tells something on a channel, as the game itself does.
    internal static void Raise(string channel) =>
        Runtime.Current.AsGame(() => Content.Asset<ScriptableEventNoParam>(channel).Raise());

    /// A piece of wall or floor, where nobody gets through.
    internal static SceneObject Build(Vector2 at, Vector2 size, string layer = "Ground")
    {
        var wall = new SceneObject("wall") { Layer = Layers.Index(layer) };
        wall.AddComponent<BoxCollider>().Size = size;
        wall.Transform.Position2D = at;
        return wall;
    }

    internal static SceneObject Put(string template, Vector2 at, float turn = 0)
    {
        SceneObject thing = null!;
        Runtime.Current.AsGame(() => thing = Content.Make(template));
        thing.Transform.Position = new(at, 0);
        thing.Transform.Turn = turn;
        return thing;
    }

    internal void Tap(string button, float thenWait = 1)
    {
        Driver.Tap(Driver.Find(button));
        Driver.Run(thenWait);
    }

    /// Somebody is there, whatever the clock says: who has been away for long is led home. Nothing is clicked.
    internal void Touch()
    {
        Driver.Game.InputQueue.Press(default);
        Driver.Game.InputQueue.Cancel();
    }

    /// Opens something that hangs at home, wherever its button is.
    internal void Show(string feature, float thenWait = 1)
    {
        Touch();
        Driver.Game.AsGame(() => Content.Asset<Orvane.SceneFlow.Home>("home").Show(feature));
        Driver.Run(thenWait);
    }

    /// All objects, each by its parent's name and its own.
    internal List<string> Objects() => Driver.Game.Scenes.FindAll<Transform>(includeInactive: true)
        .ConvertAll(one => $"{one.Parent?.Name}/{one.Name}");

    /// Fails with the names of those that have come since. The pool of sounds grows when more of them happen to play at
    /// once than before.
    internal void AssertNothingIsLeft(List<string> objectsBefore)
    {
        var left = Objects();
        foreach (var name in objectsBefore) left.Remove(name);
        Assert.InRange(left.RemoveAll(name => name.StartsWith("sound_emitter_pool/", StringComparison.Ordinal)), 0, 5);
        Assert.Empty(left);
    }

    /// For a test that has caused an error: one that begins like this must have been logged, and is forgiven.
    internal void Forgive(string error) => Assert.True(
        errors.Remove(errors.Find(one => one.StartsWith(error, StringComparison.Ordinal)) ?? ""), $"Not logged: {error}");

    /// For a test of the console, where errors are all that is there to see.
    internal void ForgiveAll() => errors.Clear();

    /// The game's own content, but for one level.
    string ContentWith(string board, int level)
    {
        var content = Path.Combine(Folder, "content");
        Link(Checkout.Content, content, except: "levels");
        Link(Path.Combine(Checkout.Content, "levels"), Path.Combine(content, "levels"), except: $"level_{level:000}.json");
        File.WriteAllText(Path.Combine(content, $"levels/level_{level:000}.json"), board);
        return content;

        static void Link(string from, string to, string except)
        {
            Directory.CreateDirectory(to);
            foreach (var entry in Directory.GetFileSystemEntries(from))
                if (Path.GetFileName(entry) is var name && name != except)
                    File.CreateSymbolicLink(Path.Combine(to, name), entry);
        }
    }

    public void Dispose()
    {
        Driver.Dispose();
        Directory.Delete(Folder, recursive: true);
        Assert.Empty(errors);
        Assert.Empty(Driver.Game.StaleSubscribers);
    }

    void Note(LogLevel level, string text, EngineObject? about)
    {
        if (level == LogLevel.Error) errors.Add(text);
    }
}
