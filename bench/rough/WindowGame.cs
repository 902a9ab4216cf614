using System.Diagnostics;
using System.Linq;
using Lavafall.Engine;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Rough;

/// The game in a real window, for what only shows there: the memory of pictures and of the graphics driver.
static class WindowGame
{
    /// `progress` is the player's save file.
    internal static void Play(string progress, Action<GameDriver> play)
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        File.WriteAllText(Path.Combine(folder, "masterdata_0.json"), progress);
        try
        {
            using var driver = new GameDriver(GameStart.Start(new()
            {
                ContentFolder = Benchmarks.Content, DataFolder = folder, Picture = PictureMode.Window,
            }));
            driver.RunUntil(() => GameStart.Ready.IsCompleted, "the first scene is on the stage", atMost: 3600);
            play(driver);
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// Also in real time: pictures are unpacked beside the game.
    internal static void Look(GameDriver driver, float seconds)
    {
        var start = Stopwatch.GetTimestamp();
        driver.Run(seconds);
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < seconds) driver.RunFrame();
    }

    internal static double ProcessMegabytes()
    {
        using var process = Process.GetCurrentProcess();
        return process.WorkingSet64 / 1e6;
    }

    internal static double PictureMegabytes(GameDriver driver) =>
        driver.Game.Art.Sheets.Sum(static sheet => sheet.Bytes) / 1e6;
}
