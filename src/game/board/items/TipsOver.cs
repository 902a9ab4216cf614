namespace Lavafall;

/// A chest that is pushed over an edge tips, turns in the air, and rocks when it has come down. Its body slides off upright, so that
/// it always stands on its feet where the king opens it.
public sealed class TipsOver : GameComponent
{
    /// In degrees, and how fast it tips, and sets itself upright again.
    const float Steepest = 34, Tipping = 75, Stiffness = 60, Damping = 8, Upright = 0.3f;

    /// Units a second. What is slower stands on its edge.
    const float Slow = 0.25f;

    /// Below its bottom, as high as its middle, and as much air as its upper corner needs beside it.
    const float Deep = 0.3f, Waist = 0.6f, Air = 0.9f;

    readonly LayerMask floors = Layers.Mask("Ground", "Pin", "Stone");

    [Designer] Transform[] looks;

    RigidBody body;
    Collider box;
    float lean, change;

    protected override void OnCreated() => (body, box) = (Need<RigidBody>(), Need<Collider>());

    protected override void LateTick()
    {
        var speed = body.Velocity.X;
        var tips = MathF.Abs(speed) > Slow && IsPastEdge(MathF.Sign(speed));
        if (!tips && lean == 0) return;
        var seconds = Time.Delta;
        change = tips ? -MathF.Sign(speed) * Tipping : change - (lean * Stiffness + change * Damping) * seconds;
        lean = Math.Clamp(lean + change * seconds, -Steepest, Steepest);
        if (!tips && MathF.Abs(lean) < Upright && MathF.Abs(change) < Stiffness * Upright) (lean, change) = (0, 0);
        foreach (var look in looks) look.LocalEulerAngles = new(0, 0, lean * MathF.Sign(Transform.WorldScale.X));
    }

    /// Its middle has nothing below it any more, and its end still lies on something.
    bool IsPastEdge(float way)
    {
        var (size, side) = (box.Bounds, new Vector2(way, 0));
        var middle = new Vector2(size.Center.X, size.Min.Y + Waist);
        return !HasFloor(middle) && HasFloor(middle - side * size.Width / 2) && !Physics.FindObstacle(middle, side, size.Width / 2 + Air, floors, out _);
    }

    bool HasFloor(Vector2 place) => Physics.FindObstacle(place, -Vector2.UnitY, Waist + Deep, floors, out _);
}
