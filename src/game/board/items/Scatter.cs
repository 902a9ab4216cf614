namespace Lavafall;

/// Gives each ball below it a small push of its own when it begins to fall: a heap whose pin goes would otherwise come
/// down like a brick.
public sealed class Scatter : GameComponent
{
    /// Fast enough to be no longer carried, in units a second.
    const float Falling = 2;

    [Designer] float push = 1.2f;
    /// Degrees a second.
    [Designer] float spin = 360;

    readonly List<RigidBody> waiting = [];

    protected override void OnStarted()
    {
        foreach (var ball in SceneObject.GetComponentsInChildren<Ball>()) waiting.Add(ball.Rig);
    }

    protected override void FixedTick()
    {
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            var ball = waiting[i];
            if (ball != null && ball.Velocity.Y > -Falling) continue;
            waiting.RemoveAt(i);
            if (ball == null) continue;
            ball.Velocity += BoardChance.InsideCircle() * push;
            ball.AngularVelocity += Dice.Range(-spin, spin);
        }
    }
}
