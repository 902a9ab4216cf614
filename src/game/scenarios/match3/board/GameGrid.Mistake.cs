using System.Linq;

namespace Orvane.Match3;

/// When a wall can't be opened any more, the last swap was the mistake: before it, there still was a way. So what that has taken
/// is seen once more, pale, beside what will stay.
public sealed partial class GameGrid
{
    const float TimeToReadRule = 5;

    /// A wall stands that can't be cleared any more.
    [Designer] LossChannel? noMoveLeftEvent;
    /// So long this is seen before the level is lost.
    [Designer] float secondsToSeeWhatStays = 1.2f;
    /// Said by the rule when a wall gives back what the first hopeless swap has taken; only the second one loses then.
    [Designer] LocaleText? wallComesBack;
    /// What the last swap has done: it took what had to stay, or left less than three of a colour ({1}), or anything else.
    [Designer] LocaleText? tookTheFloor, leftTooFew, leftSomeOver;

    /// By the last swap.
    readonly List<(int X, int Y, Gem Gem)> taken = [];

    /// As the wall was before the last swap, as long as that can be taken back.
    GemBoard? lastWall;
    List<SceneObject> shown = [];

    int Cell(int x, int y) => y * Board.Columns + x;

    /// What stays shines, and the others go dark.
    Loss? ShowMistake(List<int> left)
    {
        if (left.Count == 0) return null;
        // An empty cell is in the way only where a gem had to stay.
        var floor = taken.FindAll(one => Board.IsInTheWay(Cell(one.X, one.Y)));
        List<GamePiece> stays = floor.Count > 0 ? [] : [.. left.Select(cell => PieceAt(cell % Board.Columns, cell / Board.Columns)).OfType<GamePiece>()];
        foreach (var piece in pieces.OfType<GamePiece>())
            if (stays.Contains(piece)) piece.SetChosen(true);
            else piece.ColorComponent.Alive()?.Darken(dark, DarkenTime);
        var (missing, fact) = floor.Count > 0 ? (floor, Tell(tookTheFloor)) : FindMistake(stays.FirstOrDefault()?.ColorComponent);
        shown = missing.ConvertAll(one => ShowPale(one.X, one.Y, one.Gem).SceneObject);
        return new(ELossReason.GemsStuck, stays.FirstOrDefault()?.SceneObject ?? shown.FirstOrDefault() ?? SceneObject, shown.LastOrDefault(), names: fact);
    }

    void EndWithoutMove(Loss? mistake) => noMoveLeftEvent.Alive()?.Raise(mistake ?? new(ELossReason.GemsStuck, SceneObject));

    void TakeBack()
    {
        wallComesBack = null;
        foreach (var thing in shown) thing.Destroy();
        foreach (var piece in pieces.OfType<GamePiece>())
        {
            piece.SetChosen(false);
            piece.ColorComponent.Alive()?.Darken(Color.White, DarkenTime);
        }
        Board.GoBackTo(lastWall!);
        sfxPlayEvent.Play(soundDeal);
    }

    IEnumerator SayInsteadOfRule(LocaleText text)
    {
        var sign = rule!.Need<LocaleTextComponent>();
        var usual = sign.Variable;
        sign.Variable = text;
        Tween.PunchScale(rule.Transform, new(RuleJump));
        yield return Wait.Seconds(secondsToSeeWhatStays + TimeToReadRule);
        sign.Variable = usual;
    }

    (List<(int X, int Y, Gem Gem)> Missing, LocaleText[] Fact) FindMistake(ColorPiece? stays)
    {
        if (stays?.ColorName is { } name && Board.HasTooFew(stays.Color) && taken.FindAll(one => one.Gem.Color == stays.Color) is { Count: > 0 } partners)
            return (partners, Tell(leftTooFew, name));
        return (taken, Tell(leftSomeOver));
    }

    static LocaleText[] Tell(LocaleText? fact, params LocaleText[] names) => fact == null ? [] : [fact, .. names];

    GamePiece ShowPale(int x, int y, Gem gem)
    {
        var piece = New(x, y, gem);
        piece.Fade();
        return piece;
    }
}
