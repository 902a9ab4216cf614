/*
 * Starts the game at level 1 with pictures drawn offscreen, runs it frame by frame until it is
 * ready, and then measures three ways of changing the level by calling the controller's button
 * handlers.
 */
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;

namespace Lavafall.Bench;

/// From the press of a button to the first picture of the level that it brings. Neither may take 100 ms.
public static class LevelBenchmarks
{
    [Benchmark("levels/")]
    public static void Change()
    {
        using var game = GameStart.Start(new()
        {
            ContentFolder = Benchmarks.Content,
            DataFolder = Directory.CreateTempSubdirectory("lavafall-").FullName,
            Picture = PictureMode.OffscreenGl,
        }, level: 1);
        while (!GameStart.Ready.IsCompleted) Frame(game);
        // A start that has failed is completed too; this throws its exception before anything is
        // measured.
        GameStart.Ready.GetAwaiter().GetResult();
        var controller = game.Scenes.FindFirst<GameplayController>()!;
        var index = Content.Asset<IntVariable>("current_level_index");

        Benchmarks.Measure("levels/the same again", 40, () => Press(controller.Replay), warmUp: 5);
        Benchmarks.Measure("levels/the next, seen for the first time", 40,
            () => Go(1, controller.OnButtonSkipByAdClicked), warmUp: 5, between: PlayOn);
        // Has to follow the run forward, whose levels it meets again.
        Benchmarks.Measure("levels/back to a known one", 40,
            () => Go(-1, controller.OnButtonPreviousByAdClicked), warmUp: 0);

        // Nobody is through with a level in less than a second.
        void PlayOn()
        {
            for (var i = 0; i < 60; i++) Frame(game);
        }

        void Go(int way, Action press)
        {
            // Read before the press, which may already change the index.
            var wanted = index.Value + way;
            Press(press);
            while (index.Value != wanted) Frame(game);
        }

        void Press(Action press)
        {
            game.AsGame(press);
            Frame(game);
        }
    }

    static void Frame(Runtime game)
    {
        game.Frame(Clock.FixedStep);
        // Makes the measured time include the device's work, where there is a display.
        game.Picture.Display?.WaitForDevice();
    }
}
