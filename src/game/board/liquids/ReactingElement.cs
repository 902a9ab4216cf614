namespace Lavafall;

/// Base of drops, pieces and what balls carry. It follows its rules when its collider touches another one, and when
/// others hand it a contact.
public abstract class ReactingElement : GameComponent, IFluid
{
    /// Whoever makes its puffs.
    public static event CustomDelegate.GetParticleSystemAction? getFxEvent
    {
        add => Leavings.Puffs += value;
        remove => Leavings.Puffs -= value;
    }

    /// Whose rules it follows.
    private protected virtual Kind Kind => GetFluidType().AsKind();

    /// Of leaving traces, from 0 to 1.
    internal virtual float TraceChance => 0;

    /// Gone by a rule of its own, until a pool hands it out again. Several contacts may be told in the same step.
    private protected bool HasReacted { get; set; }

    public abstract EBallType GetFluidType();

    public void HandleOnCollision(SceneObject other)
    {
        if (SceneObject.Tag != other.Tag) Rules.Of(Kind).Follow(this, other);
    }

    /// False when it, or what it wants to take with it, is gone already.
    internal bool Vanish(SceneObject? taken)
    {
        if (HasReacted || taken is { ActiveSelf: false }) return false;
        HasReacted = true;
        SceneObject.SetActive(false);
        return true;
    }

    protected override void OnEnabled() => HasReacted = false;
}
