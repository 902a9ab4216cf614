using Lavafall.Engine;
using Orvane;
using Orvane.LevelSystem;

namespace Lavafall;

/// Starts the whole game, for the program and for tests alike.
public static class GameStart
{
    /// Done when the first scene is on the stage.
    [field: PerGame] public static Task Ready { get; private set; }

    /// `scene` is the first one to show; without it, a level is played: the one with this number, or the player's own.
    public static Runtime Start(RuntimeOptions options, int? level = null, string? scene = null)
    {
        var game = new Runtime(options);
        try
        {
            game.AsGame(() =>
            {
                App.Init();
                Ready = Show(level, scene, options.Picture == PictureMode.Window);
            });
        }
        catch
        {
            game.Dispose();
            throw;
        }
        return game;
    }

    static async Task Show(int? level, string? scene, bool isWindow)
    {
        try
        {
            if (isWindow) await ShowLoading(scene ?? "gameplay");
            if (scene == null) await Play(level);
            else Runtime.Current.Scenes.Load(scene);
        }
        catch
        {
            Runtime.Current.Quit();      // nobody wants to look at a loading picture for ever
            throw;
        }
    }

    static async Task ShowLoading(string next)
    {
        Runtime.Current.Scenes.Load("loading");
        await Frames.Next();
        await Preparation.Start("ui", "pieces");
        await Content.LoadTemplate("scenes/" + next);
    }

    static async Task Play(int? level)
    {
        var scenes = Runtime.Current.Scenes;
        scenes.Load("persistent", SceneMode.Additive);
        var index = Content.Asset<IntVariable>("current_level_index");
        if (level != null) index.Value = level.Value - 1;
        await Content.Asset<ScriptableEventLoadLevel>("load_level").Raise(index.Value)!;
        if (scenes.Find("loading") is { } loading) scenes.Unload(loading);
        scenes.SetActive(scenes.Load("gameplay", SceneMode.Additive));
        await Frames.Next();      // it puts the level on the stage when it starts
    }
}
