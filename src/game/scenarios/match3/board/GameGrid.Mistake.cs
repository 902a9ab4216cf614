using System.Linq;

namespace Orvane.Match3;

/// A swap can spoil a wall: then it can't be opened any more, or somebody falls who had to stay. The first such slip is only shown: what would
/// have gone bursts, or quivers where somebody stands on it; all others turn pale, and the sign tells about those that shine. Then all is as it
/// was, and the player goes on. The next slip counts.
public sealed partial class GameGrid
{
    const float TimeToReadSlip = 6, TimeToFall = 8;
    /// The hole that a slip makes, and then what would be left around it.
    const float TimeToSeeHole = 0.45f, TimeToSeeWhatStays = 1.2f;
    /// Who fell only a little stands there, and nothing comes of it.
    const float TimeToSeeThatNothingComes = 2, TimeBetweenLooks = 0.5f;

    /// A wall stands that can't be cleared any more.
    [Designer] LossChannel? noMoveLeftEvent;
    /// So long this is seen before the level is lost.
    [Designer] float secondsToSeeWhatStays = 1.2f;
    /// Covers the rule after the first slip, tells what is wrong, and that it counts from now on.
    [Designer] SceneObject? slipSign;
    /// What shines would stay (one gem may have words of its own), or has to go first, or has to stay.
    [Designer] LocaleText? slipLeavesSome, slipLeavesOne, slipIsTooSoon, slipTakesFloor;
    /// What the last swap has done: it took what had to stay, or left less than three of a colour ({1}), or anything else.
    [Designer] LocaleText? tookTheFloor, leftTooFew, leftSomeOver;

    /// By the last swap.
    readonly List<(int X, int Y, Gem Gem)> taken = [];
    /// What the sign speaks of, and all the others.
    readonly List<GamePiece> shining = [], pale = [];
    bool hasSlipped;
    SceneObject? slipTold;

    /// The wall as this swap would leave it, and what would be left over, if it were the first to spoil it.
    (GemBoard Wall, List<int> Left)? FindSlip(GemSwap swap)
    {
        if (hasSlipped || slipLeavesSome == null || !Board.IsWall || !Board.WantsSomething || !Board.IsValid(swap)) return null;
        var then = Board.Think();
        then.SwapPieces(swap);
        return GemSolver.LeftOver(then) is { Count: > 0 } left ? (then, left) : null;
    }

    IEnumerator ShowSlip(GamePiece one, GamePiece other, GemBoard then, List<int> left)
    {
        hasSlipped = true;
        var gone = new List<GamePiece>();
        for (var cell = 0; cell < then.Columns * then.Rows; cell++)
        {
            if (PieceThen(cell) is not { } piece) continue;
            (left.Contains(cell) ? shining : pale).Add(piece);
            if (then[cell % then.Columns, cell / then.Columns].IsEmpty) gone.Add(piece);
        }
        var isHole = then.Harm == WallHarm.None;            // or somebody would stand on nothing
        if (isHole)
        {
            sfxPlayEvent.Play(soundSwap);
            PlayClear();
            ChangePlaces();
            foreach (var piece in gone) piece.GetComponent<ClearablePiece>()?.Burst();
            yield return Wait.Seconds(TimeToSeeHole);
        }
        else
        {
            ShowInVain(one, other);
            foreach (var piece in gone)
                if (piece != one && piece != other) piece.ShakeHead();
        }
        foreach (var piece in shining) piece.Beckon();
        foreach (var piece in pale) piece.SetPale(true);
        Say(then.Harm switch
        {
            WallHarm.None => shining.Count == 1 ? slipLeavesOne ?? slipLeavesSome : slipLeavesSome,
            WallHarm.TooSoon => slipIsTooSoon,
            _ => slipTakesFloor,
        });
        After(TimeToReadSlip, ForgetSlip);
        if (!isHole) yield break;
        for (var end = Time.Now + TimeToSeeWhatStays; Time.Now < end && !Pointer.WentDown;) yield return null;
        foreach (var piece in gone) piece.GetComponent<ClearablePiece>()?.Return();
        ChangePlaces();
        EndPallor();
        (round, state) = (0, GameState.None);

        // Both have changed places there.
        GamePiece? PieceThen(int cell)
        {
            var piece = PieceAt(cell % then.Columns, cell / then.Columns);
            return piece == one ? other : piece == other ? one : piece;
        }

        void ChangePlaces()
        {
            var (x, y) = (one.X, one.Y);
            one.Move(other.X, other.Y, fillTime);
            other.Move(x, y, fillTime);
        }
    }

    /// The player goes on.
    void ForgetSlip()
    {
        if (slipTold == null) return;
        StopShining();
        SayRuleAgain();
    }

    void StopShining()
    {
        foreach (var piece in shining) piece.Alive()?.SetChosen(false);
        shining.Clear();
        EndPallor();
    }

    void EndPallor()
    {
        foreach (var piece in pale) piece.Alive()?.SetPale(false);
        pale.Clear();
    }

    /// It has been spoilt. Whoever has fallen decides the level himself, and nothing hides that.
    IEnumerator EndSpoilt(List<int> left)
    {
        var isFall = IsFall(Board);
        var mistake = isFall ? new(ELossReason.GemsStuck, WhatIsLeft, names: Tell(tookTheFloor)) : Show(Board, left);
        if (isFall) yield return SeeWhoFalls(Transform.Parent!.SceneObject);
        else yield return Wait.Seconds(secondsToSeeWhatStays);
        if (!IsOver) EndWithoutMove(mistake);
    }

    static IEnumerator SeeWhoFalls(SceneObject level)
    {
        var news = new BoardNews();
        var end = Time.Now + TimeToFall;
        for (var lastNews = Time.Now; Time.Now < MathF.Min(end, lastNews + TimeToSeeThatNothingComes);)
        {
            if (news.Look(level, BoardNews.Movable(level))) lastNews = Time.Now;
            yield return Wait.Seconds(TimeBetweenLooks);
        }
    }

    /// One of its gems: the wall itself has no picture.
    SceneObject WhatIsLeft => pieces.Cast<GamePiece?>().FirstOrDefault(static piece => piece.Alive() != null)?.SceneObject ?? SceneObject;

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

    void Say(LocaleText? words)
    {
        if (rule.Alive() is not { } covered || slipSign == null) return;
        slipTold = slipSign.Copy(covered.Transform);
        slipTold.GetComponentInChildren<SpriteRenderer>()!.Size = covered.GetComponentInChildren<SpriteRenderer>()!.Size;
        slipTold.GetComponentInChildren<LocaleTextComponent>()!.Show(words);
    }

    void SayRuleAgain()
    {
        slipTold.Alive()?.Need<KeyframeAnimator>().Play("go");
        slipTold = null;
    }

    static LocaleText[] Tell(LocaleText? fact, params LocaleText[] names) => fact == null ? [] : [fact, .. names];

    GamePiece ShowPale(int x, int y, Gem gem)
    {
        var piece = New(x, y, gem);
        piece.Fade();
        return piece;
    }
}
