namespace Orvane.SceneFlow;

/// The channel on which a level is lost. Whoever raises it says why and what has decided it; the lose popup tells both.
public sealed class LossChannel : OutcomeChannel
{
    [Designer] StringVariable typeLoseLevel;

    /// Its board may be gone by now, and must not be kept.
    readonly WeakReference<SceneObject?> cause = new(null), drinker = new(null);
    ELossReason blamed;

    public ELossReason Reason { get; private set; }

    /// What the player should look at: it has died, burnt, or still stands.
    public SceneObject? Cause => cause.TryGetTarget(out var thing) ? thing.Alive() : null;

    /// What has been lost, where that can't be seen any more.
    public Sprite? LostThing { get; private set; }

    /// What there is to say about that thing.
    public LocaleText? LostThingText { get; private set; }

    public override void Open()
    {
        base.Open();
        (Reason, blamed, LostThing, LostThingText) = (default, default, null, null);
        cause.SetTarget(null);
        drinker.SetTarget(null);
    }

    /// Something is on its way that will lose the level, and this is why, whatever it does then.
    public void Blame(ELossReason reason) => blamed = reason;

    /// He has drunk a potion, and strikes now. If that loses the level, he says more than where his blow has thrown the hero.
    public void Accuse(SceneObject drinker) => this.drinker.SetTarget(drinker);

    public void Raise(ELossReason reason) => Raise(reason, null);

    public void Raise(ELossReason reason, SceneObject? at)
    {
        if (IsClosed) return;
        Reason = blamed == default ? reason : blamed;
        cause.SetTarget(Reason == ELossReason.Potion && drinker.TryGetTarget(out var strong) ? strong : at);
        var lost = Reason == ELossReason.Treasure ? at : null;
        var target = lost?.GetComponent<Target>();
        LostThing = target?.Picture ?? lost?.GetComponentInChildren<SpriteRenderer>(includeInactive: true)?.Sprite;
        LostThingText = target?.LossText;
        typeLoseLevel.Value = Reason.InReports();
        Raise();
    }
}
