namespace Orvane.SceneFlow;

/// The course of the level on the stage: whether the player has moved, whether it is still open, how it ends and why. The
/// channels of a level ask it first, and tell nobody what it doesn't take: so each outcome is heard once.
public sealed class Round : DataAsset
{
    readonly WeakReference<SceneObject?> drinker = new(null);
    ELossReason blamed;

    public ELevelState State { get; private set; }
    public bool IsOpen => State == ELevelState.LEVEL_PLAY;
    public bool IsLost => State == ELevelState.LEVEL_LOSE;

    /// The player has made his first move.
    public bool HasMoved { get; private set; }

    /// What has decided it has been seen long enough: the end stays as it is, and is announced.
    public bool IsConfirmed { get; private set; }

    /// Won, and no loss takes that back any more.
    public bool IsCertain => IsConfirmed && !IsLost;

    /// Why it is lost.
    public Loss Loss { get; private set; } = new(default, null);

    internal bool CanBeLost => !IsLost && !IsConfirmed;

    public void Confirm() => IsConfirmed = true;

    /// Something is on its way that will lose the level, and this is why, whatever it does then.
    internal void Blame(ELossReason reason) => blamed = reason;

    /// He has drunk a potion, and strikes now. If that loses the level, he says more than where his blow has thrown the hero.
    internal void Accuse(SceneObject drinker) => this.drinker.SetTarget(drinker);

    internal void Explain(ELossReason reason, SceneObject? at)
    {
        if (blamed != default) reason = blamed;
        Loss = new(reason, reason == ELossReason.Potion && drinker.TryGetTarget(out var strong) ? strong : at);
    }

    internal bool Takes(RoundStep step)
    {
        switch (step)
        {
            case RoundStep.Start: Begin(); return true;
            case RoundStep.Move: return HasMoved = true;
            case RoundStep.Win when IsOpen: State = ELevelState.LEVEL_WIN; return true;
            case RoundStep.Loss when CanBeLost: State = ELevelState.LEVEL_LOSE; return true;
            default: return false;
        }
    }

    internal void Begin()
    {
        (State, HasMoved, IsConfirmed, blamed, Loss) = (default, false, false, default, new(default, null));
        drinker.SetTarget(null);
    }
}

public enum ELevelState { LEVEL_PLAY, LEVEL_WIN, LEVEL_LOSE }

/// What a channel tells about the round.
enum RoundStep { Start, Move, Win, Loss }
