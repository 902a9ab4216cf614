using System.Linq;

namespace Lavafall;

/// Gives each coin or piece of ice below it a small push of its own when it begins to fall, and shows some a little late: a heap whose pin goes
/// would otherwise come down like a brick. At the start of a level they drop into their heap, and that doesn't count.
public sealed class Scatter : GameComponent
{
    /// Fast enough to be no longer carried, in units a second.
    const float Falling = 1.2f;

    const float Lying = 0.3f, SecondsToSettle = 0.15f;

    [Designer] float push = 1.2f;
    /// Degrees a second.
    [Designer] float spin = 360;

    /// So late the last ones are seen.
    const float Latest = 0.12f;

    readonly List<RigidBody> waiting = [];
    (RigidBody Body, Renderer Look, LateFall Late, OffTheRim Rim)[] falling = [];
    float restedFor;

    protected override void OnStarted()
    {
        waiting.AddRange(SceneObject.GetComponentsInChildren<RigidBody>());
        falling = [.. from ball in waiting
            let look = ball.GetComponent<Renderer>()
            where look != null
            select (ball, look, new LateFall { Seconds = Dice.Aside(0, 100) / 100f * Latest }, new OffTheRim())];
    }

    protected override void LateTick()
    {
        foreach (ref var one in falling.AsSpan())
            if (one.Body != null)
                one.Look.Aside = new Vector2(0, one.Late.Behind(-one.Body.Velocity.Y, Time.Delta)) + one.Rim.Of(one.Body.Transform.Position2D, Time.Delta);
    }

    protected override void FixedTick()
    {
        if (restedFor < SecondsToSettle)
        {
            restedFor = waiting.Exists(static ball => ball != null && ball.Velocity.Length() > Lying) ? 0 : restedFor + Time.Delta;
            return;
        }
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
