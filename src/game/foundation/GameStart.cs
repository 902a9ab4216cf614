using Lavafall.Engine;
using Orvane;

namespace Lavafall;

/// Starts the whole game, for the program and for tests alike.
public static class GameStart
{
    /// Done when the first scene is on the stage: at once without a window, after the loading picture with one.
    [field: PerGame] public static Task Ready { get; private set; }

    /// `scene` is the first one to show; without it, the board opens with a level.
    public static Runtime Start(RuntimeOptions options, int? level = null, string? scene = null)
    {
        var game = new Runtime(options);
        try
        {
            game.AsGame(() =>
            {
                App.Init();
                if (options.Picture == PictureMode.Window)
                {
                    Ready = ShowWhenPrepared(level, scene);
                    return;
                }
                Show(level, scene);
                Ready = Task.CompletedTask;
            });
        }
        catch
        {
            game.Dispose();
            throw;
        }
        return game;
    }

    static async Task ShowWhenPrepared(int? level, string? scene)
    {
        try
        {
            Runtime.Current.Scenes.Load("loading");
            await Frames.Next();
            await Preparation.Start("ui", "pieces");
            await Content.LoadTemplate("scenes/" + SceneName(scene));
            if (scene == null) await Content.LoadTemplate(LevelName(level));
            Show(level, scene);
        }
        catch
        {
            Runtime.Current.Quit();      // nobody wants to look at a loading picture for ever
            throw;
        }
    }

    static void Show(int? level, string? scene)
    {
        Runtime.Current.Scenes.Load(SceneName(scene));
        if (scene == null) Content.Make(LevelName(level));
    }

    static string SceneName(string? scene) => scene ?? "gameplay";
    static string LevelName(int? number) => $"levels/level_{number ?? 1:000}";
}
