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

    /// Sometimes he thinks for long before he moves.
    public bool Hesitates { get; init; }
}

enum ProofLine { None, Win, HurriedWin, Lose }

/// What has come of it, and before each move what else could have been done. What was left of pins, ropes and enemies before
/// each move, and at the end; then what can be done next, which things are untouched, and a picture of the board;
/// how many halls the level has, and whether it would have ended by itself because only harm was left;
/// then why it was lost.
sealed record OrderResult(ELevelState State, string[] Moves, string[][] Choices, string[][] Left,
    string[] Next, string[] Untouched, string Picture, int Halls, bool HasGivenUp, ELossReason Loss);

/// Plays rounds of one board, each in an order that somebody else chooses.
static class OrderWorker
{
    const string Word = "orders/worker";

    [Command(Word)]
    internal static void Run(string[] words) => RoundProcess<OrderTask, OrderResult>.Serve(task => Play(words[0], task));

    internal static RoundProcess<OrderTask, OrderResult> Start(string board) => new(Word, board);

    static OrderResult Play(string board, OrderTask task)
    {
        var way = new Way(task.Moves, task.GoesOn);
        var things = new BoardThings();
        (string[] Untouched, string Picture) last = ([], "");
        Hall? hall = null;
        var halls = 0;
        var (hasPassed, hasGivenUp) = (false, false);
        var loss = ELossReason.Unknown;
        var state = BoardRounds.Play(board, task.Seed, () =>
        {
            if (DeadEnd is { } end) end.IsOnTrial = true;
            things.Watch().Forget();
            halls = Runtime.Current.Scenes.FindAll<PhaseLevelController>().Count;
            if (task.Hall is { } number) hall = new(task, number);
            return task.Line switch
            {
                ProofLine.Win => Follow(Proof.Win),
                ProofLine.HurriedWin => Follow(Proof.Win, task.Pause),
                ProofLine.Lose => Follow(Proof.Lose),
                _ => hall?.Play(way) ?? ProofPlayer.PlayFreely(way.Choose, () => task.Pause),
            };
        }, () =>
        {
            hasPassed = hall is { HasPassed: true };
            hasGivenUp = DeadEnd is { HasGivenUp: true };
            loss = Content.Asset<Round>("round").Loss.Reason;
            last = (things.FindUntouched(), things.Picture);
            way.NoteWhatIsLeft();
        });
        return new(hasPassed ? ELevelState.LEVEL_WIN : state, [.. way.Moves], [.. way.Choices], [.. way.Left],
            way.Next, last.Untouched, last.Picture, halls, hasGivenUp, loss);

        Task Follow(IReadOnlyList<ProofStep> line, float? pace = null)
        {
            way.Moves.AddRange(line.SelectMany(step => Enumerable.Repeat(step.Pin.Name, step.Times)));
            return ProofPlayer.Play(line, pace);
        }
    }

    static DeadEnd? DeadEnd => Runtime.Current.Scenes.FindFirst<DeadEnd>();
    internal static LevelProof Proof => Runtime.Current.Scenes.FindFirst<LevelProof>()!;

    /// One way through a board.
    internal sealed class Way(string[] first, bool goesOn)
    {
        /// When nothing else is left, a lift goes on until the board is lost.
        const int MostTimesAtLast = 9;

        internal List<string> Moves { get; } = [];
        internal List<string[]> Choices { get; } = [];
        internal List<string[]> Left { get; } = [];
        internal string[] Next { get; private set; } = [];

        internal BoardMove? Choose(List<BoardMove> possible)
        {
            var sensible = possible.FindAll(move => !move.IsPointless(Moves));
            possible = sensible.Count > 0 ? sensible : possible.FindAll(move => !move.IsPointless(Moves, MostTimesAtLast));
            Next = [.. possible.Select(move => move.Name)];
            if (possible.Count == 0 || Moves.Count >= first.Length && !goesOn) return null;
            var next = Moves.Count < first.Length ? possible.FindIndex(move => move.Name == first[Moves.Count]) : 0;
            if (next < 0) return null;
            Choices.Add(Next);
            NoteWhatIsLeft();
            Moves.Add(possible[next].Name);
            return possible[next];
        }

        internal void NoteWhatIsLeft() => Left.Add([
            .. BoardMove.FindLeft().Select(move => move.Name).Order(),
            .. Runtime.Current.Scenes.FindAll<Enemy>().Where(one => one.State != ECharacterState.LOSE).Select(one => one.Name).Order()]);
    }
}
