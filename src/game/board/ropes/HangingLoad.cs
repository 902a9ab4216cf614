namespace Lavafall;

/// What a rope carries. It swings out within some seconds, as long as the rope holds.
public sealed class HangingLoad : GameComponent
{
    /// What it loses of its speed in a second.
    const float Loss = 0.35f;

    RigidBody body;
    Rope? rope;

    /// The last of the rope.
    internal RopeNode? Link { get; set; }

    protected override void OnCreated() => body = Need<RigidBody>();
    protected override void OnStarted() => rope = Link.Alive()?.SceneObject.GetComponentInParent<Rope>();

    protected override void FixedTick()
    {
        if (rope.Alive() is { IsComplete: false }) body.Velocity *= 1 - Loss * Time.Delta;
    }
}
