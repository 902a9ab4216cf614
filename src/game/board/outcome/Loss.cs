namespace Orvane.SceneFlow;

/// Why a level is lost, and what has decided it.
public sealed class Loss
{
    /// Its board may be gone by now, and must not be kept.
    readonly WeakReference<SceneObject?> cause = new(null);

    internal Loss() { }

    internal Loss(ELossReason reason, SceneObject? at)
    {
        Reason = reason;
        // Who has drunk a potion strikes so hard that the hero flies away. He himself says more.
        if (reason == ELossReason.Potion)
            at = Runtime.Current.Scenes.FindAll<Enemy>().Find(static one => one.IsSuperman)?.SceneObject ?? at;
        cause.SetTarget(at);
        if (reason != ELossReason.Treasure || at == null) return;
        var target = at.GetComponent<Target>();
        Thing = target?.Picture ?? at.GetComponentInChildren<SpriteRenderer>(includeInactive: true)?.Sprite;
        ThingText = target?.LossText;
    }

    public ELossReason Reason { get; }

    /// What the player should look at: it has died, burnt, or still stands.
    public SceneObject? Cause => cause.TryGetTarget(out var thing) ? thing.Alive() : null;

    /// What has been lost, where that can't be seen any more.
    public Sprite? Thing { get; }

    /// What there is to say about that thing.
    public LocaleText? ThingText { get; }
}
