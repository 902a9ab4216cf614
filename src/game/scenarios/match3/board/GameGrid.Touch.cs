/*
 * Turns presses and pointer moves on gems into swaps. A GamePiece calls PressPiece, which chooses
 * it, and then EnterPiece on another gem, which ends the choice and swaps if the two are
 * neighbours. While `state` is Animating both calls return at once; after a swap that counts, Fill
 * sets it back to None when the board rests.
 */
namespace Orvane.Match3;

/// The finger on a board of gems: it drags a gem to its neighbour, or touches one and then the other.
public sealed partial class GameGrid
{
    const float DarkenTime = 0.12f, RuleJump = 0.08f;

    static readonly Color dark = new(0.62f, 0.58f, 0.72f, 1);

    GameState state;
    bool isHand;
    GamePiece? chosen;

    enum GameState { None, SelectionStarted, Animating }

    /// The next press counts.
    public bool IsReady => state != GameState.Animating && !IsOver && !IsFilling;

    public void PressPiece(GamePiece piece)
    {
        // With a gem already chosen this does nothing: the second gem comes in through EnterPiece.
        if (state != GameState.None || IsOver) return;
        StopShining();
        if (!Board[piece.X, piece.Y].IsMovable)
        {
            piece.ShakeHead();
            return;
        }
        (state, chosen) = (GameState.SelectionStarted, piece);
        piece.SetChosen(true);
    }

    /// A neighbour of the chosen gem changes places with it; any other gem ends the choice.
    public void EnterPiece(GamePiece piece)
    {
        if (state != GameState.SelectionStarted || chosen == null || piece == chosen) return;
        // Kept because Drop clears `chosen`.
        var first = chosen;
        Drop();
        if (IsAdjacent(first, piece)) SwapPieces(first, piece);
    }

    /// The mouse shows where a click would do something.
    protected override void Tick()
    {
        if (Pointer.WentDown && state != GameState.Animating) ForgetSlip();
        var isOnGem = Board != null && IsReady && !Pointer.IsOverInterface
            && IsOnGem(Camera.Main!.ScreenToWorld(Pointer.Position));
        // Written only on a change, and `isHand` remembers it, so OnDisabled takes back only a
        // hand set here.
        if (isOnGem != isHand) Pointer.IsHand = isHand = isOnGem;
    }

    protected override void OnDisabled()
    {
        if (isHand) Pointer.IsHand = isHand = false;
    }

    bool IsOnGem(Vector2 place)
    {
        // Measured from the middle of the top left cell, so rounding finds the nearest cell. World
        // Y grows upwards but rows count down: at scale 1, an offset of (2.3, -1.4) gives cell (2,
        // 1).
        var cell = (place - GetWorldPosition(0, 0).XY()) / Transform.LocalScale.X;
        var (x, y) = ((int)MathF.Round(cell.X), (int)MathF.Round(-cell.Y));
        return x >= 0 && x < Board.Columns && y >= 0 && y < Board.Rows && Board[x, y].IsMovable;
    }

    void Darken(bool isBusy)
    {
        if (frame != null) Tween.Color(frame, isBusy ? dark : Color.White, DarkenTime);
    }

    /// <summary>
    /// A diagonal gives 2 and the same cell 0, so neither passes.
    /// </summary>
    static bool IsAdjacent(GamePiece one, GamePiece other) =>
        Math.Abs(one.X - other.X) + Math.Abs(one.Y - other.Y) == 1;

    /// <summary>
    /// Leaves Animating alone, as a gem can be cleared or the level end in the middle of a swap.
    /// </summary>
    void Drop()
    {
        chosen.Alive()?.SetChosen(false);
        chosen = null;
        if (state == GameState.SelectionStarted) state = GameState.None;
    }

    void SwapPieces(GamePiece one, GamePiece other)
    {
        state = GameState.Animating;
        // Named by its upper or left cell, whichever gem came first: (3, 2) and (3, 1) give (3, 1,
        // true).
        var swap = new GemSwap(Math.Min(one.X, other.X), Math.Min(one.Y, other.Y), one.X == other.X);
        // Must be empty before Board.SwapPieces, which adds to it through IGemStage.Clear.
        taken.Clear();
        SayRuleAgain();
        if (FindSlip(swap) is var (then, left))
        {
            StartRoutine(ShowSlip(one, other, then, left));
            return;
        }
        if (!Board.SwapPieces(swap))
        {
            ShowInVain(one, other);
            return;
        }
        sfxPlayEvent.Play(soundSwap);
        PlayClear();
        // Before StartFill, since it sets `lastBurst`, for which Fill waits.
        LetGo(one, other);
        userStartPlayEvent.Raise();
        StartFill();
        checkingAfterDestroyAnyMatch3.Alive()?.Raise();
        Swapped?.Invoke();
    }

    /// There and back, and the sign below tells why.
    void ShowInVain(GamePiece one, GamePiece other)
    {
        sfxPlayEvent.Play(soundSwapWrong);
        if (rule.Alive() is { } sign) Tween.PunchScale(sign.Transform, new(RuleJump));
        if (Board[other.X, other.Y].IsMovable)
        {
            one.Lean(other.X, other.Y, fillTime);
            other.Lean(one.X, one.Y, fillTime);
        }
        // Runs even if neither gem leans; otherwise presses would stay blocked.
        After(fillTime, () => state = GameState.None);
    }
}
