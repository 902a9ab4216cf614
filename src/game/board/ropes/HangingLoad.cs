namespace Lavafall;

/// What a rope carries. It swings out within some seconds, as long as the rope holds, and bounces off whom it strikes down.
public sealed class HangingLoad : GameComponent
{
    /// What it loses of its speed in a second.
    const float Loss = 0.35f;

    /// The share of its speed with which it swings back from him.
    const float Bounce = 0.45f;

    /// That of a usual stone that falls through half the board.
    const float Blow = 1;

    RigidBody body;
    Rope? rope;

    internal bool IsHeld => rope.Alive() is { IsComplete: false };

    /// The last of the rope.
    internal RopeNode? Link { get; set; }

    /// However slowly it swings, it strikes with its whole weight.
    internal void Strike(Vector2 who)
    {
        Thuds.Main?.Strike((body.Transform.Position2D + who) / 2, Blow);
        body.Velocity = -Bounce * body.ImpactVelocity;
    }

    protected override void OnCreated() => body = Need<RigidBody>();
    protected override void OnStarted() => rope = Link.Alive()?.SceneObject.GetComponentInParent<Rope>();

    protected override void FixedTick()
    {
        if (IsHeld) body.Velocity *= 1 - Loss * Time.Delta;
    }
}
