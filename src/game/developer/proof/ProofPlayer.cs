using System.Linq;
using Orvane.Match3;

namespace Lavafall;

/// Plays a line of a level's proof with real taps, in a window or without one.
public static class ProofPlayer
{
    const float LongestWait = 4;
    const float ShortestWait = 0.5f;

    /// A board may come after a scene, and the next one after that.
    const float PatienceForBoards = 8;
    const float RestingSpeed = 0.25f, TapsPerSecond = 3;

    /// `pace` is the time between two pulls of somebody in a hurry. He still waits where the proof says so.
    public static async Task Play(IReadOnlyList<ProofStep> steps, float? pace = null)
    {
        if (steps.Count > 0 && steps[0].Pin?.GetComponent<GameGrid>() == null) await Start();       // gems ask for no pins
        foreach (var step in steps.SelectMany(step => Enumerable.Repeat(step, step.Times)))
        {
            if (step.Board != null) await ProofFinger.Arrival(step.Board);
            await Read();
            if (step.Wait is { } seconds) await Frames.Seconds(MathF.Max(seconds, pace ?? 0));
            else if (pace is { } hurried) await Frames.Seconds(hurried);
            else await Rest();
            if (step.Pin == null) throw new InvalidOperationException("A pin of the level's proof is gone before its turn.");
            if (step.Pin.GetComponent<GameGrid>() is { } gems) await (step.Swaps is { } swaps ? GemHand.Play(gems, swaps) : GemHand.Play(gems, step.Poorly));
            else if (step.Taps > 1) await ProofFinger.Tap(step.Pin, step.Taps, step.TapsPerSecond);
            else if (step.Pin.GetComponent<LevelSpecial>() is { } picture) await Restore(picture, step.Poorly);
            else await ProofFinger.Touch(BoardMove.TargetOf(step.Pin), step.Drag, step.Hold);
        }
        await Rest();
    }

    /// Plays a line up to one of its later boards, and returns when that has arrived.
    public static async Task PlayTo(SceneObject board, IReadOnlyList<ProofStep> steps)
    {
        await Play([.. steps.TakeWhile(step => step.Board != board)]);
        await ProofFinger.Arrival(board);
    }

    /// He taps until each tile is upright, or no turn is left.
    static async Task Restore(LevelSpecial picture, bool poorly)
    {
        while (true)
        {
            await Frames.Until(() => picture.CanTurn || picture.NextPiece() == null);
            if (picture.NextPiece(poorly) is not { } piece) return;
            await ProofFinger.Touch(piece);
        }
    }

    /// Pulls in any order, as somebody who doesn't think, but looks each time what comes of it. `luck`, from 0 to below 1,
    /// decides on the order: rounds whose luck is spread evenly play all orders equally often.
    public static Task PlayAtRandom(double luck)
    {
        if (Runtime.Current.Scenes.FindAll<GameGrid>() is { Count: > 0 } gems) return GemHand.PlayAtRandom(gems);
        var done = new List<string>();
        return PlayFreely(moves =>
        {
            moves.RemoveAll(move => move.IsPointless(done));
            if (moves.Count == 0) return null;
            luck *= moves.Count;
            var next = moves[(int)luck];
            luck -= (int)luck;
            done.Add(next.Name);
            return next;
        }, () => LongestWait, PatienceForBoards);
    }

    /// Does what somebody chooses, and thinks for some seconds each time, as long as the level is open and he has a choice, or
    /// gets one within his patience. Who has some waits until he sees a thing, such as the next board of a road.
    public static async Task PlayFreely(Func<List<BoardMove>, BoardMove?> choose, Func<float> think, float patience = 0)
    {
        await Start();
        await Rest();
        for (var waited = 0f; CanTouch && waited <= patience;)
        {
            await Read();
            if (choose(BoardMove.FindAll().FindAll(move => patience == 0 || ProofFinger.IsSeen(move.Target))) is { } move)
            {
                if (waited > 0) await ProofFinger.Arrival(move.Target);
                waited = 0;
                await ProofFinger.Tap(move.Target, move.Move.Taps, TapsPerSecond);
                await Frames.Seconds(think());
            }
            else
            {
                await Frames.Seconds(ShortestWait);
                waited += ShortestWait;
            }
        }
    }

    /// Returns when the board can be touched: the hero may have to walk in first, and something new be explained.
    internal static async Task Start()
    {
        await Frames.Until(() => CanTouch);
        await Frames.Next();                                               // who has seen an explanation isn't shown it again
        await Read();
    }

    /// Puts away what explains something.
    static async Task Read()
    {
        foreach (var lesson in Runtime.Current.Scenes.FindAll<TapToContinue>())
        {
            await Frames.Until(() => lesson == null || lesson.IsClickable);
            if (lesson != null) await ProofFinger.Touch(lesson.SceneObject);
            await Frames.Until(() => lesson == null);
        }
        foreach (var explanation in Runtime.Current.Scenes.FindAll<IExplains>())
        {
            var button = explanation.GotItButton;
            await Frames.Until(() => button.Interactable);
            await ProofFinger.Arrival(button.SceneObject);
            await ProofFinger.Touch(button.SceneObject);
            await Frames.Until(() => button == null || !button.SceneObject.ActiveInHierarchy);
        }
    }

    /// Gems have a finger of their own.
    static bool CanTouch => Runtime.Current.Scenes.FindFirst<InputManager>() is not { CanTouch: false }
        || Runtime.Current.Scenes.FindFirst<GameGrid>() != null;

    static async Task Rest()
    {
        var start = Time.Now;
        await Frames.Seconds(ShortestWait);
        await Frames.Until(() => Time.Now - start > LongestWait || IsBoardAtRest());
    }

    public static bool IsBoardAtRest()
    {
        foreach (var body in Runtime.Current.Scenes.FindAll<RigidBody>())
            if (body.Type == BodyType.Dynamic && body.Velocity.LengthSquared() > RestingSpeed * RestingSpeed) return false;
        return true;
    }
}
