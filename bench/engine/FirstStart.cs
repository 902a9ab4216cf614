using System.Diagnostics;
using Lavafall.Engine;
using Orvane;
using Orvane.UI;

namespace Lavafall.Bench.Engine;

/// The first start ever, from a fresh clone: nothing is built, and no picture is made. Somebody presses whatever button he
/// sees, and then pulls a pin.
sealed class FirstStart(Runtime game, Action tell)
{
    const int Runs = 5;

    /// Frames between two presses.
    const int Patience = 10;

    bool hasAnswered;
    int waits;
    Vector2? pressed;

    /// Of what is committed. Of `others`, too: they take turns.
    [Command("first-start", "[CHECKOUT...]", "the first start ever: ./play.sh, the first answer, the first pin; also of other checkouts")]
    public static void Measure(string[] others)
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        var clones = Array.ConvertAll((string[])[Benchmarks.Repository, .. others], checkout =>
        {
            var clone = Path.Combine(folder, Path.GetFileName(checkout));
            using var git = Process.Start("git", ["clone", "--quiet", checkout, clone]);
            git.WaitForExit();
            return File.Exists(Path.Combine(clone, "bench", "engine", "FirstStart.cs"))
                ? clone
                : throw new ArgumentException($"{checkout} is too old: it can't measure its first start.");
        });
        Benchmarks.PrintHead();
        foreach (var clone in clones)
            Benchmarks.Report($"{Path.GetFileName(clone)}: ./play.sh to the game", [TimeToGame(clone)], 0);
        foreach (var clone in clones) StartBenchmark.Build(clone);
        StartBenchmark.TakeTurns(clones, Runs, static clone =>
        {
            var pictures = Path.Combine(clone, ".cache", "art");
            if (Directory.Exists(pictures)) Directory.Delete(pictures, recursive: true);
            var data = Directory.CreateTempSubdirectory("lavafall-").FullName;
            try { return StartBenchmark.Run(clone, data, StartBenchmark.First); }
            finally { Directory.Delete(data, recursive: true); }
        }, "to the first answer", "to the first pin");
        Directory.Delete(folder, recursive: true);
    }

    /// The game takes its lock right before it opens the window.
    static double TimeToGame(string clone)
    {
        var data = Directory.CreateTempSubdirectory("lavafall-").FullName;
        // In a group of its own, which ends with the compiler that it leaves behind.
        var start = StartBenchmark.Unseen("setsid", Path.Combine(clone, "play.sh"), "--data", data);
        // No compiler is warm from an earlier build. Its name is that of a socket in the folder for temporary files.
        var compiler = $"{data}-compiler";
        (start.Environment["MSBUILDDISABLENODEREUSE"], start.Environment["SharedCompilationId"]) = ("1", Path.GetFileName(compiler));
        var time = Stopwatch.StartNew();
        using var game = Process.Start(start)!;
        while (!File.Exists(Path.Combine(data, "running.lock")) && !game.HasExited) Thread.Sleep(10);
        time.Stop();
        if (game.HasExited) throw new InvalidOperationException($"The game in {clone} did not start.");
        using (var end = Process.Start("kill", ["--", $"-{game.Id}"])) end.WaitForExit();
        game.WaitForExit();
        Directory.Delete(data, recursive: true);
        File.Delete(compiler);
        return time.Elapsed.TotalMilliseconds;
    }

    /// `tell` is called when the first button can be pressed, and when the first pin goes.
    internal static void Play(Runtime game, Action tell)
    {
        var player = new FirstStart(game, tell);
        PinNormal.pinPulledEvent += player.Stop;
        App.Add(UpdateMode.EndOfFrame, player.Look);
        WindowLoop.Run(game);
    }

    void Stop()
    {
        tell();
        game.Quit();
    }

    void Look()
    {
        if (pressed is { } place) game.InputQueue.Release(place);
        pressed = null;
        if (waits-- > 0) return;
        if (game.Scenes.FindFirst<PinNormal>() is { } pin) Press(pin.SceneObject);
        else if (game.Scenes.FindAll<Button>().FindLast(IsInReach) is { } button)
        {
            if (!hasAnswered) tell();
            hasAnswered = true;
            Press(button.SceneObject);
        }
    }

    void Press(SceneObject target)
    {
        pressed = GameDriver.ScreenPlace(target);
        game.InputQueue.Press(pressed.Value);
        waits = Patience;
    }

    /// Nothing lies over it, and it isn't the ground beside a question.
    bool IsInReach(Button button) => button.IsInteractable && button.SceneObject.Name != "outside" && game.Input.Route
        .FindGraphic(Canvas.ToScreen(button.Center))?.SceneObject.GetComponentInParent<Button>() == button;
}
