using System.Linq;
using Lavafall.Engine;
using Orvane.LevelSystem;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// What to play: the board's proof or its mistake, or these moves. With `GoesOn`, the first move that is possible then
/// follows each time, until the level has ended or nothing is left to do.
sealed record OrderTask(int Seed, float Pause, string[] Moves, bool GoesOn = false, ProofLine Line = ProofLine.None)
{
    /// Only this board of a road: the proof has brought the king there, and he wins when he comes to the next one.
    public int? Hall { get; init; }

    /// The first moves come as fast as somebody in a hurry makes them.
    public bool IsHasty { get; init; }

    /// Pictures of the board that others have seen. When he meets one, after his own moves, he has seen enough.
    public HashSet<string>? Known { get; init; }
}

enum ProofLine { None, Win, HurriedWin, Lose }

/// What has come of it, and before each move what else could have been done, and what the board was like, also at the end.
/// What can be done next, and which things are untouched; how many halls the level has, whether it has a dead end, and would have ended by
/// itself because only harm was left, and why it was lost. `Rested` is what was left each time a dead end might have spoken.
sealed record OrderResult(ELevelState State, string[] Moves, string[][] Choices, BoardSight[] Sights,
    string[] Next, string[] Untouched, int Halls, bool HasDeadEnd, bool HasGivenUp, ELossReason Loss, string[] Rested)
{
    internal string Picture => Sights[^1].Picture;
    internal bool IsWon => State == ELevelState.LEVEL_WIN;
}

/// Two boards with one picture go on in the same way. `Left` are the moves and living enemies by which a dead end knows them; `IsTold`
/// when it knows that all is lost, or sees it by itself.
sealed record BoardSight(string Picture, string Left, bool IsTold);

/// Plays rounds of one board, each in an order that somebody else chooses.
static class OrderWorker
{
    const string Word = "orders/worker";

    [Command(Word)]
    internal static void Run(string[] words) => RoundProcess<OrderTask, OrderResult>.Serve(task => Play(words[0], task));

    internal static RoundProcess<OrderTask, OrderResult> Start(string board) => new(Word, board);

    static OrderResult Play(string board, OrderTask task)
    {
        var things = new BoardThings();
        var way = new Way(task, things);
        string[] untouched = [];
        Hall? hall = null;
        var halls = 0;
        var (hasPassed, hasDeadEnd, hasGivenUp) = (false, false, false);
        var loss = ELossReason.Unknown;
        var state = BoardRounds.Play(board, task.Seed, () =>
        {
            hasDeadEnd = DeadEnd != null;
            if (DeadEnd is { } end) end.IsOnTrial = true;
            things.Watch().Forget();
            halls = Runtime.Current.Scenes.FindAll<PhaseLevelController>().Count;
            if (task.Hall is { } number) hall = new(number);
            return task.Line switch
            {
                ProofLine.Win => Follow(Proof.Win),
                ProofLine.HurriedWin => Follow(Proof.Win, task.Pause),
                ProofLine.Lose => Follow(Proof.Lose),
                _ => hall?.Play(way) ?? ProofPlayer.PlayFreely(way.Choose, () => way.Pause),
            };
        }, () =>
        {
            hasPassed = hall is { HasPassed: true };
            hasGivenUp = DeadEnd is { HasGivenUp: true };
            loss = Content.Asset<Round>("round").Loss.Reason;
            untouched = things.FindUntouched();
            way.Look();
        }, () => way.HasSeenEnough);
        return new(hasPassed ? ELevelState.LEVEL_WIN : state, [.. way.Moves], [.. way.Choices], [.. way.Sights],
            way.Next, untouched, halls, hasDeadEnd, hasGivenUp, loss, [.. things.Rested]);

        Task Follow(IReadOnlyList<ProofStep> line, float? pace = null)
        {
            way.Moves.AddRange(line.SelectMany(step => Enumerable.Repeat(step.Pin.Name, step.Times)));
            return ProofPlayer.Play(line, pace);
        }
    }

    internal static DeadEnd? DeadEnd => Runtime.Current.Scenes.FindFirst<DeadEnd>();
    internal static LevelProof Proof => Runtime.Current.Scenes.FindFirst<LevelProof>()!;

    /// As a level's template names them, and whether the dead end needs no help there.
    internal static (string Names, bool IsTold) FindLeft()
    {
        var (left, isLost) = DeadEnd?.Look() ?? ([], false);
        return (string.Join(", ", left.Select(thing => $"\"{BoardMove.NameOf(thing)}\"").Order()), isLost || BoardMove.FindLeft().Count == 0);
    }

    /// One way through a board.
    internal sealed class Way(OrderTask task, BoardThings things)
    {
        /// When nothing else is left, a lift goes on until the board is lost.
        const int MostTimesAtLast = 9;

        const float Haste = 0.8f;

        internal List<string> Moves { get; } = [];
        internal List<string[]> Choices { get; } = [];
        internal List<BoardSight> Sights { get; } = [];
        internal string[] Next { get; private set; } = [];
        internal bool HasSeenEnough { get; private set; }

        internal float Pause => task.IsHasty && Moves.Count < task.Moves.Length ? Haste : task.Pause;

        internal BoardMove? Choose(List<BoardMove> possible)
        {
            var isFree = Moves.Count >= task.Moves.Length;
            if (task.Known == null) possible = Sensible(possible, Moves);
            else if (isFree && !task.Known.Add(things.Picture)) HasSeenEnough = true;
            Next = [.. possible.Select(move => move.Name)];
            if (HasSeenEnough || possible.Count == 0 || isFree && !task.GoesOn) return null;
            var next = isFree ? 0 : possible.FindIndex(move => move.Name == task.Moves[Moves.Count]);
            if (next < 0) return null;
            Choices.Add(Next);
            Look();
            Moves.Add(possible[next].Name);
            return possible[next];
        }

        internal void Look()
        {
            var (left, isTold) = FindLeft();
            Sights.Add(new(things.Picture, left, isTold));
        }

        internal static List<BoardMove> Sensible(List<BoardMove> possible, List<string> done)
        {
            var sensible = possible.FindAll(move => !move.IsPointless(done));
            return sensible.Count > 0 ? sensible : possible.FindAll(move => !move.IsPointless(done, MostTimesAtLast));
        }
    }
}
