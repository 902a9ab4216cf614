using System.Linq;
using Lavafall.Engine;
using Orvane.LevelSystem;
using Orvane.Match3;

namespace Lavafall.Bench.Gems;

/// What the rules of a level of gems need to know, read from the level on the stage.
sealed class GemLevel
{
    const float WalkingSpeed = 2.25f;

    internal required IReadOnlyList<GemPlan> Boards { get; init; }

    /// Seconds since the first swap by which each board has to be open.
    internal required IReadOnlyList<float> Limits { get; init; }

    /// Seconds that the king needs from the start or the board before.
    internal required IReadOnlyList<float> Ways { get; init; }
    internal required float FillTime { get; init; }
    internal required int Score { get; init; }
    internal Func<GemGoal>? NewGoal { get; init; }

    /// What the goal wants gone.
    internal required IReadOnlyList<PieceType> Obstacles { get; init; }

    /// That have to fall out of the board; none where it only has to open.
    internal required int Sacks { get; init; }

    internal static GemLevel Read(int number)
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        try
        {
            using var driver = new GameDriver(GameStart.Start(new RuntimeOptions
            {
                ContentFolder = Benchmarks.Content, DataFolder = folder,
            }, number));
            driver.RunUntil(() => GameStart.Ready.IsCompleted
                && driver.Game.Scenes.FindFirst<GameGrid>()?.Board != null, "the board stands");
            return Read(driver.Game.Scenes);
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    static GemLevel Read(Scenes stage)
    {
        var boards = stage.FindAll<GameGridSetting>().OrderBy(PlaceOf).ToList();
        var storm = stage.FindFirst<Tornado>();
        var clock = stage.FindFirst<LevelCountdownBar>()?.CountdownDuration ?? float.PositiveInfinity;
        var king = PlaceOf(stage.FindFirst<KingCharacter>()!);
        var goal = stage.FindFirst<Level>();
        return new()
        {
            Boards = boards.ConvertAll(static board => board.Plan),
            Limits = boards.ConvertAll(board => storm?.SecondsTo(PlaceOf(board) - board.Plan.Columns / 2f) ?? clock),
            Ways = [.. boards.Select((board, i) => (PlaceOf(board) - (i > 0 ? PlaceOf(boards[i - 1]) : king)) / WalkingSpeed)],
            FillTime = boards[0].FillTime,
            Score = stage.FindFirst<GameGrid>()!.ScoreOf(PieceType.Normal),
            Sacks = stage.FindFirst<SackCart>()?.SacksToWin ?? 0,
            Obstacles = (goal as LevelObstacles)?.Types ?? [],
            NewGoal = goal == null ? null : Freeze(goal),
        };
    }

    static float PlaceOf(Component thing) => thing.Transform.Position.X;

    /// The level itself is gone when the games are played.
    static Func<GemGoal> Freeze(Level goal)
    {
        var first = goal.NewGoal();
        var (type, limit, target) = (goal.Type, first.Remaining, first.Target);
        return () => new(type, limit, target);
    }
}
