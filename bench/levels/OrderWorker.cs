using System.Diagnostics;
using System.Linq;
using System.Text.Json;
using Lavafall.Engine;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// What to play: the board's proof or its mistake, or these moves. With `GoesOn`, the first move that is possible then
/// follows each time, until the level has ended or nothing is left to do.
sealed record OrderTask(int Seed, float Pause, string[] Moves, bool GoesOn = false, ProofLine Line = ProofLine.None);

enum ProofLine { None, Win, HurriedWin, Lose }

/// What has come of it, and before each move what else could have been done. What was left of pins, ropes and enemies before
/// each move, and at the end; then what can be done next, which things are untouched, and a picture of the board.
sealed record OrderResult(ELevelState State, string[] Moves, string[][] Choices, string[][] Left,
    string[] Next, string[] Untouched, string Picture);

/// A process that plays one round after the other, because a process has one game at a time. What it has to say about a
/// crash goes to the terminal.
sealed class OrderWorker(string board) : IDisposable
{
    const string Word = "orders/worker";

    /// Other lines are what the game logs.
    const char Mark = '=';

    Process? process;

    [Command(Word)]
    internal static void Run(string[] words)
    {
        while (Console.ReadLine() is { } line)
        {
            var result = Play(words[0], JsonSerializer.Deserialize<OrderTask>(line)!);
            Console.WriteLine(Mark + JsonSerializer.Serialize(result));
        }
    }

    /// Nothing when the process has crashed; the next task starts another one.
    internal OrderResult? Play(OrderTask task)
    {
        process ??= Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Word, board])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true,
        })!;
        process.StandardInput.WriteLine(JsonSerializer.Serialize(task));
        process.StandardInput.Flush();
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith(Mark)) return JsonSerializer.Deserialize<OrderResult>(line[1..])!;
        Dispose();
        return null;
    }

    /// In the middle of a round, too, when the time is up.
    public void Dispose()
    {
        process?.Kill();
        process?.Dispose();
        process = null;
    }

    static OrderResult Play(string board, OrderTask task)
    {
        var way = new Way(task.Moves, task.GoesOn);
        var things = new BoardThings();
        (string[] Untouched, string Picture) last = ([], "");
        var state = BoardRounds.Play(board, task.Seed, () =>
        {
            if (Runtime.Current.Scenes.FindFirst<DeadEnd>() is { } end) end.Hopeless = [];      // whether they are so is the question
            things.Watch().Forget();
            return task.Line switch
            {
                ProofLine.Win => Follow(Proof.Win),
                ProofLine.HurriedWin => Follow(Proof.Win, task.Pause),
                ProofLine.Lose => Follow(Proof.Lose),
                _ => ProofPlayer.PlayFreely(way.Choose, task.Pause),
            };
        }, () =>
        {
            last = (things.FindUntouched(), things.Picture);
            way.NoteWhatIsLeft();
        });
        return new(state, [.. way.Moves], [.. way.Choices], [.. way.Left],
            way.Next, last.Untouched, last.Picture);

        Task Follow(IReadOnlyList<ProofStep> line, float? pace = null)
        {
            way.Moves.AddRange(line.SelectMany(step => Enumerable.Repeat(step.Pin.Name, step.Times)));
            return ProofPlayer.Play(line, pace);
        }
    }

    static LevelProof Proof => Runtime.Current.Scenes.FindFirst<LevelProof>()!;

    /// One way through a board.
    sealed class Way(string[] first, bool goesOn)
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
            .. BoardMove.FindAll().Select(move => move.Name).Order(),
            .. Runtime.Current.Scenes.FindAll<Enemy>().Where(one => one.State != ECharacterState.LOSE).Select(one => one.Name).Order()]);
    }
}
