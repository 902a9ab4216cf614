using System.Linq;

namespace Orvane.Match3;

/// A swap can spoil a wall: then it can't be opened any more, or somebody falls who had to stay. The first such slip is only shown, and
/// goes back, whatever it would do; the next one counts. Only the gems that the sign speaks of are marked: those that stay for ever, or have to go
/// first, shine, and those that had to stay come back pale.
public sealed partial class GameGrid
{
    const float TimeToSeeSlip = 2.5f, TimeToReadRule = 6, TimeToFall = 8;

    /// A wall stands that can't be cleared any more.
    [Designer] LossChannel? noMoveLeftEvent;
    /// So long this is seen before the level is lost.
    [Designer] float secondsToSeeWhatStays = 1.2f;
    /// Said by the rule while the first slip is shown: what shines would stay, or has to go first, or what is pale has to stay.
    [Designer] LocaleText? slipLeavesSome, slipIsTooSoon, slipTakesFloor;
    /// When it has gone back; {0} is the question that this loss would have left.
    [Designer] LocaleText? slipIsFree;
    /// What the last swap has done: it took what had to stay, or left less than three of a colour ({1}), or anything else.
    [Designer] LocaleText? tookTheFloor, leftTooFew, leftSomeOver;

    /// By the last swap.
    readonly List<(int X, int Y, Gem Gem)> taken = [];
    List<SceneObject> shown = [];
    bool hasSlipped;
    LocaleText? usualRule;

    /// The wall as this swap would leave it, and what would be left over, if it were the first to spoil it.
    (GemBoard Wall, List<int> Left)? FindSlip(GemSwap swap)
    {
        if (hasSlipped || slipLeavesSome == null || !Board.IsWall || !Board.WantsSomething || !Board.IsValid(swap)) return null;
        var then = Board.Think();
        then.SwapPieces(swap);
        return GemSolver.LeftOver(then) is { Count: > 0 } left ? (then, left) : null;
    }

    IEnumerator ShowSlip(GemSwap swap, GemBoard then, List<int> left)
    {
        (hasSlipped, IsFilling) = (true, true);
        sfxPlayEvent.Play(soundSwap);
        Exchange();
        yield return Wait.Seconds(fillTime);
        var gone = pieces.OfType<GamePiece>().Where(piece => then[piece.X, piece.Y].IsEmpty).ToList();
        taken.AddRange(gone.Select(static piece => (piece.X, piece.Y, piece.Gem)));
        foreach (var piece in gone) piece.SetHidden(true);
        var mistake = Show(then, left);
        SayInsteadOfRule(then.Harm switch
        {
            WallHarm.None => slipLeavesSome!,
            WallHarm.TooSoon => slipIsTooSoon!,
            _ => slipTakesFloor!,
        });
        yield return Wait.Seconds(TimeToSeeSlip);
        foreach (var thing in shown) thing.Destroy();
        foreach (var piece in pieces.OfType<GamePiece>())
        {
            piece.SetHidden(false);
            piece.SetChosen(false);
        }
        sfxPlayEvent.Play(soundSwapWrong);
        Exchange();
        yield return Wait.Seconds(fillTime);
        (IsFilling, state) = (false, GameState.None);
        SayInsteadOfRule(slipIsFree!, LossMessage.QuestionIn(IsFall(then) ? LossLines.WhenSomebodyDecides : mistake.Message?.Text) ?? "");
        After(TimeToReadRule, SayRuleAgain);

        void Exchange() => ((IGemStage)this).Exchange(swap.X, swap.Y, swap.OtherX, swap.OtherY);
    }

    /// It has been spoilt. Whoever has fallen decides the level himself, and nothing hides that.
    IEnumerator EndSpoilt(List<int> left)
    {
        var isFall = IsFall(Board);
        var mistake = isFall ? new(ELossReason.GemsStuck, SceneObject, names: Tell(tookTheFloor)) : Show(Board, left);
        yield return Wait.Seconds(isFall ? TimeToFall : secondsToSeeWhatStays);
        if (!IsOver) EndWithoutMove(mistake);
    }

    /// Then whoever falls decides the level.
    static bool IsFall(GemBoard wall) => wall.Harm is WallHarm.Fall or WallHarm.TooSoon;

    void EndWithoutMove(Loss? mistake) => noMoveLeftEvent.Alive()?.Raise(mistake ?? new(ELossReason.GemsStuck, SceneObject));

    /// An empty cell among those left over is one whose gem had to stay.
    Loss Show(GemBoard wall, List<int> left)
    {
        shown = taken.FindAll(one => left.Contains(one.Y * wall.Columns + one.X)).ConvertAll(one => ShowPale(one.X, one.Y, one.Gem).SceneObject);
        if (shown.Count > 0) return new(ELossReason.GemsStuck, shown[0], shown[^1], names: Tell(tookTheFloor));
        List<GamePiece> stays = [.. left.Select(cell => PieceAt(cell % wall.Columns, cell / wall.Columns)).OfType<GamePiece>()];
        foreach (var piece in stays) piece.SetChosen(true);
        var first = stays.FirstOrDefault();
        return new(ELossReason.GemsStuck, first?.SceneObject ?? SceneObject,
            names: first?.ColorComponent is { ColorName: { } name } look && wall.HasTooFew(look.Color) ? Tell(leftTooFew, name) : Tell(leftSomeOver));
    }

    void SayInsteadOfRule(LocaleText text, params string[] args)
    {
        Say(text, args);
        if (rule != null) Tween.PunchScale(rule.Transform, new(RuleJump));
    }

    void SayRuleAgain() => Say(usualRule);

    void Say(LocaleText? words, params string[] args)
    {
        if (rule.Alive()?.GetComponent<LocaleTextComponent>() is not { } sign || sign.Variable == words && args.Length == 0) return;
        sign.Show(words, args);
    }

    static LocaleText[] Tell(LocaleText? fact, params LocaleText[] names) => fact == null ? [] : [fact, .. names];

    GamePiece ShowPale(int x, int y, Gem gem)
    {
        var piece = New(x, y, gem);
        piece.Fade();
        return piece;
    }
}
