using System.Linq;
using Lavafall.Engine;
using Orvane.LevelSystem;
using Orvane.Match3;
using Orvane.SceneFlow;
using Orvane.UI;

namespace Lavafall.Bench.Levels;

/// One of many who pull what tempts them; number 0 makes the recorded mistake. With a picture he also keeps what the popup shows.
sealed record CrowdTask(int Level, int Number, string? Picture = null);

/// How it has ended, the moves, and how long after the last; then what the player was told, who decided it, whose words they are, and
/// the things that they name though the board has none.
sealed record CrowdEnd(int Level, int Number, ELevelState State, string[] Moves, float Seconds, ELossReason Reason,
    string By, LossSpeaker Speaker, string Text, string[] Absent);

static class Crowd
{
    const string Word = "losses/player";

    /// After the last touch. Then he asks whether the game has forgotten him.
    const float Patience = 40;

    const float Longest = 300, SecondsToPopup = 9;

    [Command(Word)]
    internal static void Serve(string[] words) => RoundProcess<CrowdTask, CrowdEnd>.Serve(Play);

    internal static RoundProcess<CrowdTask, CrowdEnd> Start() => new(Word);

    static CrowdEnd Play(CrowdTask task)
    {
        CrowdEnd end = null!;
        BoardRounds.Visit($"{task.Level}", task.Number + 1, driver => end = Play(driver, task));
        return end;
    }

    static CrowdEnd Play(GameDriver driver, CrowdTask task)
    {
        ProofRound.Begin(driver);
        if (task.Picture != null) driver.Screenshot(task.Picture);         // from now on, photos are taken
        var (round, names) = (Content.Asset<Round>("round"), ThingNames.OnBoard());
        var (moves, lastTouch, playing) = (new List<string>(), 0.0, Task.CompletedTask);
        driver.Game.AsGame(() => playing = task.Number == 0 ? MakeMistake() : PullAnything());
        var end = driver.Game.Clock.Now + Longest;
        while (round.IsOpen && driver.Game.Clock.Now < end && !(playing.IsCompleted && driver.Game.Clock.Now > lastTouch + Patience))
        {
            if (task.Number == 0 && !playing.IsCompleted) lastTouch = driver.Game.Clock.Now;
            driver.RunFrame();
        }
        if (playing.IsFaulted) playing.GetAwaiter().GetResult();
        var seconds = (float)Math.Round(driver.Game.Clock.Now - lastTouch, 1);
        var (loss, text) = (round.Loss, "");
        var by = loss.By?.Name ?? "";
        for (var wait = SecondsToPopup; round.IsLost && wait > 0; wait -= Clock.FixedStep)
        {
            driver.RunFrame();
            if (driver.Game.Scenes.FindFirst<LossText>()?.GetComponent<Text>() is { Value: { } told }) text = told;
        }
        if (task.Picture != null) driver.Screenshot(task.Picture);
        return new(task.Level, task.Number, round.State, [.. moves], seconds, loss.Reason, by, loss.Message?.Speaker ?? default, text,
            [.. ThingNames.In(text).Where(name => !names.Contains(name))]);

        Task MakeMistake()
        {
            moves.AddRange(OrderWorker.Proof.Lose.Select(step => step.Pin.Name));
            return ProofPlayer.Play(OrderWorker.Proof.Lose);
        }

        // Some look for seconds before each pull, some hardly do.
        Task PullAnything()
        {
            var dice = new Random(task.Level * 1000 + task.Number);
            if (driver.Game.Scenes.FindFirst<GameGrid>() != null) return ProofPlayer.PlayAtRandom(dice.NextDouble());
            var isHasty = dice.NextDouble() < 0.25;
            return ProofPlayer.PlayFreely(possible =>
            {
                possible = OrderWorker.Way.Sensible(possible, moves);
                if (possible.Count == 0) return null;
                var move = possible[dice.Next(possible.Count)];
                moves.Add(move.Name);
                lastTouch = driver.Game.Clock.Now;
                return move;
            }, () => isHasty ? 0.8f : 2 + 4 * (float)dice.NextDouble(), Patience);
        }
    }
}
