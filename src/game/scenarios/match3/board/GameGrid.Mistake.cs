using System.Linq;

namespace Orvane.Match3;

/// A swap can spoil a wall: then it can't be opened any more, or somebody falls who had to stay. The first such slip is only a gesture:
/// what would have gone quivers, both gems slide back, and the sign tells about those that shine. The player may go on meanwhile. The next
/// slip counts.
public sealed partial class GameGrid
{
    const float TimeToReadSlip = 6, TimeToFall = 8;

    /// A wall stands that can't be cleared any more.
    [Designer] LossChannel? noMoveLeftEvent;
    /// So long this is seen before the level is lost.
    [Designer] float secondsToSeeWhatStays = 1.2f;
    /// Said by the rule after the first slip: what shines would stay, or has to go first, or has to stay.
    [Designer] LocaleText? slipLeavesSome, slipIsTooSoon, slipTakesFloor;
    /// A word that covers the rule for a moment then: it counts from now on.
    [Designer] SceneObject? slipIsFree;
    /// What the last swap has done: it took what had to stay, or left less than three of a colour ({1}), or anything else.
    [Designer] LocaleText? tookTheFloor, leftTooFew, leftSomeOver;

    /// By the last swap.
    readonly List<(int X, int Y, Gem Gem)> taken = [];
    /// What the sign speaks of.
    readonly List<GamePiece> shining = [];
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

    void ShowSlip(GamePiece one, GamePiece other, GemBoard then, List<int> left)
    {
        hasSlipped = true;
        ShowInVain(one, other);
        for (var cell = 0; cell < then.Columns * then.Rows; cell++)
        {
            if (PieceThen(cell) is not { } piece) continue;
            if (left.Contains(cell)) shining.Add(piece);
            if (then[cell % then.Columns, cell / then.Columns].IsEmpty && piece != one && piece != other) piece.ShakeHead();
        }
        foreach (var piece in shining) piece.SetChosen(true);
        Say(then.Harm switch
        {
            WallHarm.None => slipLeavesSome,
            WallHarm.TooSoon => slipIsTooSoon,
            _ => slipTakesFloor,
        });
        if (rule.Alive() is { } sign && slipIsFree != null)
        {
            var size = sign.GetComponentInChildren<SpriteRenderer>()!.Size;
            slipIsFree.Copy(sign.Transform).GetComponentInChildren<SpriteRenderer>()!.Size = size;
        }
        After(TimeToReadSlip, () =>
        {
            StopShining();
            SayRuleAgain();
        });

        // Both have changed places there.
        GamePiece? PieceThen(int cell)
        {
            var piece = PieceAt(cell % then.Columns, cell / then.Columns);
            return piece == one ? other : piece == other ? one : piece;
        }
    }

    void StopShining()
    {
        foreach (var piece in shining) piece.Alive()?.SetChosen(false);
        shining.Clear();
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
        var shown = taken.FindAll(one => left.Contains(one.Y * wall.Columns + one.X)).ConvertAll(one => ShowPale(one.X, one.Y, one.Gem).SceneObject);
        if (shown.Count > 0) return new(ELossReason.GemsStuck, shown[0], shown[^1], names: Tell(tookTheFloor));
        List<GamePiece> stays = [.. left.Select(cell => PieceAt(cell % wall.Columns, cell / wall.Columns)).OfType<GamePiece>()];
        foreach (var piece in stays) piece.SetChosen(true);
        var first = stays.FirstOrDefault();
        return new(ELossReason.GemsStuck, first?.SceneObject ?? SceneObject,
            names: first?.ColorComponent is { ColorName: { } name } look && wall.HasTooFew(look.Color) ? Tell(leftTooFew, name) : Tell(leftSomeOver));
    }

    void SayRuleAgain() => Say(usualRule);

    void Say(LocaleText? words)
    {
        if (rule.Alive()?.GetComponent<LocaleTextComponent>() is { } sign && sign.Variable != words) sign.Show(words);
    }

    static LocaleText[] Tell(LocaleText? fact, params LocaleText[] names) => fact == null ? [] : [fact, .. names];

    GamePiece ShowPale(int x, int y, Gem gem)
    {
        var piece = New(x, y, gem);
        piece.Fade();
        return piece;
    }
}
