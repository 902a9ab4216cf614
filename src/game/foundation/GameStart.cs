using Lavafall.Engine;
using Orvane;

namespace Lavafall;

/// Starts the whole game, for the program and for tests alike.
public static class GameStart
{
    /// `scene` is the first one to show; a level number opens the board with that level.
    public static Runtime Start(RuntimeOptions options, int? level = null, string? scene = null)
    {
        var game = new Runtime(options);
        try
        {
            game.AsGame(() =>
            {
                App.Init();
                game.Scenes.Load(scene ?? "gameplay");
                if (scene == null) Content.Make(LevelName(level ?? 1));
            });
        }
        catch
        {
            game.Dispose();
            throw;
        }
        return game;
    }

    public static string LevelName(int number) => $"levels/level_{number:000}";
}
