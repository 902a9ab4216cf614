namespace Orvane.SceneFlow;

/// The course of the level on the stage, however many boards it has: whether the player has moved, whether it is still open,
/// how it ends and why. Its channels ask it first, and tell nobody what it doesn't take: so each outcome is heard once.
public sealed class Round : DataAsset
{
    [Designer] RoundChannel winLevelEvent;
    [Designer] LossChannel loseLevelEvent;
    [Designer] IntVariable levelLoseTypeVariable;

    public ELevelState State { get; private set; }
    public bool IsOpen => State == ELevelState.LEVEL_PLAY;
    public bool IsWon => State == ELevelState.LEVEL_WIN;
    public bool IsLost => State == ELevelState.LEVEL_LOSE;

    /// The player has made his first move.
    public bool HasMoved { get; private set; }

    /// The end has been seen long enough, and is announced. Until then a loss takes a victory back.
    public bool IsSettled { get; private set; }

    /// Nothing harms the hero any more.
    public bool IsWonForGood => IsWon && IsSettled;

    /// Why it is lost.
    public Loss Loss { get; private set; } = new();

    /// This is why, whatever loses the level: somebody has said so before.
    internal Loss? Blamed { get; set; }

    /// Until then, what has won the level is worth more than the hero.
    internal float EndOfFinale { get; set; }

    /// For those who show the end.
    public ECharacterDieReason HeroDeath => (ECharacterDieReason)levelLoseTypeVariable.Value;

    // The hero's part: he rejoices and despairs with his level.
    internal IListenable<Action> Won => winLevelEvent;
    internal IListenable<Action> Lost => loseLevelEvent;

    /// He has got what he came for.
    internal void Win() => winLevelEvent.Raise();

    /// He has died. Without a reason, somebody else tells that the level is lost.
    internal void LoseWith(SceneObject hero, ECharacterDieReason death, ELossReason? reason, SceneObject? killer)
    {
        levelLoseTypeVariable.Value = (int)death;
        if (reason is { } told) loseLevelEvent.Raise(told, hero, killer);
    }

    internal void Settle() => IsSettled = true;

    internal void Begin()
    {
        (State, HasMoved, IsSettled, Blamed, EndOfFinale, Loss) = (default, false, false, default, 0, new());
        levelLoseTypeVariable.Value = 0;
    }

    // What the channels ask: whether this counts.
    internal bool Takes(RoundStep step)
    {
        if (step == RoundStep.Win && !IsOpen) return false;
        if (step == RoundStep.Win) State = ELevelState.LEVEL_WIN;
        else if (step == RoundStep.Move) HasMoved = true;
        else Begin();
        return true;
    }

    internal bool TakesLoss(Loss loss)
    {
        if (IsLost || IsSettled) return false;
        State = ELevelState.LEVEL_LOSE;
        Loss = Blamed == null ? loss : new(Blamed.Reason, loss.At, Blamed.By);
        return true;
    }
}

public enum ELevelState { LEVEL_PLAY, LEVEL_WIN, LEVEL_LOSE }

/// What a channel tells about the round.
enum RoundStep { Start, Move, Win }
