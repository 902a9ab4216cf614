namespace Lavafall;

/// Starts the whole game, for the program and for tests alike.
public static class GameStart
{
    [PerGame] static TaskCompletionSource? arrival;

    /// Those of the loading screen come first.
    static readonly string[] firstPictures = ["ui", "rigs/king", "backdrops/home"];

    /// Done when the first scene is on the stage.
    public static Task Ready => arrival!.Task;

    /// The level that somebody wants to see at once, counted from 1: no notice, no story and no home scene before it.
    [field: PerGame] public static int? Level { get; private set; }

    /// Done when the pictures are there that are needed all the time.
    [field: PerGame] internal static Task Prepared { get; private set; }

    /// `scene` is a page that is shown alone. Without it the game starts as it does for players, or with this level.
    /// `tools` are those of developers.
    public static Runtime Start(RuntimeOptions options, int? level = null, string? scene = null, bool tools = false)
    {
        // Beside the opening of the window: both take long the first time.
        Task.Run(Content.FindClasses);
        Task.Run(Data.WarmUp);
        if (scene == null && options.Picture == PictureMode.Window)
        {
            var leadsHome = level == null && Data.Exists(options.DataFolder);
            options = options with
            {
                FirstContent = ["scenes/launcher", "scenes/persistent", leadsHome ? "scenes/menu" : "scenes/gameplay"],
                FirstPictures = leadsHome ? [.. firstPictures, "avatars"] : firstPictures,
            };
        }
        var game = new Runtime(options);
        try
        {
            game.AsGame(() =>
            {
                Prepared = Preparation.Load(firstPictures);
                App.Init();
                App.Add(UpdateMode.EndOfFrame, Data.SaveChanges);
                StartClock().Forget();
                if (tools) HeartSettings.EnableAdministrator = true;
                arrival = new();
                Level = level;
                if (scene == null) game.Scenes.Load("launcher");
                else EndWith(Show(scene));
            });
        }
        catch
        {
            game.Dispose();
            throw;
        }
        return game;
    }

    /// After the first picture: whatever else is made before it holds it up until all content is read.
    static async Task StartClock()
    {
        await Frames.Until(static () => Content.IsReady);
        Runtime.Current.Scenes.KeepForever(Content.Make("screen_clock"));
    }

    /// What leads to the first scene ends with this.
    internal static void EndWith(Task start)
    {
        Follow().Forget();

        async Task Follow()
        {
            try
            {
                await start;
                Complete();
                arrival!.TrySetResult();
            }
            catch (Exception failure) { Fail(failure); }
        }
    }

    /// What the player sees first comes first.
    internal static void Complete() => Preparation.Complete("story", "rigs", "places", "backdrops", "home").Forget();

    /// Ends the game: nobody wants to look at a loading picture for ever.
    internal static void Fail(Exception failure)
    {
        arrival!.TrySetException(failure);
        Runtime.Current.Quit();
    }

    static async Task Show(string scene)
    {
        if (Runtime.Current.Options.Picture == PictureMode.Window)
        {
            Runtime.Current.Scenes.Load("loading");
            await Prepared;
            await Content.LoadTemplate("scenes/" + scene);
        }
        Runtime.Current.Scenes.Load(scene);
    }
}
