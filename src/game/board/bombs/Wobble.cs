namespace Lavafall;

/// A bomb is heavy at the bottom: while its body rolls it only leans that way, and rocks upright again. So it never lies with its spark
/// in the floor.
public sealed class Wobble : GameComponent
{
    /// In degrees. It is carried along by its body's turn, and rights itself.
    const float Steepest = 40, Stiffness = 90, Damping = 7, Still = 0.3f;

    [Designer] Transform look;

    /// The stones of a floor are drawn thicker than they are, and a small bomb larger than it is.
    [Designer] float lift = 0.05f;

    RigidBody body;
    float lean, change, seenTurn = float.NaN;

    protected override void OnCreated() => body = Need<RigidBody>();

    protected override void LateTick()
    {
        var (turn, seconds) = (Transform.Turn, Time.Delta);
        if (turn == seenTurn && lean == 0 && change == 0) return;
        var spin = seconds > 0 && turn != seenTurn ? body.AngularVelocity : 0;
        seenTurn = turn;
        change += ((spin - change) * Damping - lean * Stiffness) * seconds;
        lean = Math.Clamp(lean + change * seconds, -Steepest, Steepest);
        if (MathF.Abs(lean) == Steepest) change = 0;
        if (spin == 0 && MathF.Abs(lean) < Still && MathF.Abs(change) < Still * Damping) (lean, change) = (0, 0);
        // As it is drawn: on a mirrored board the body's own turn goes the other way.
        var drawn = Transform.ToWorld;
        var tilt = MathF.Atan2(-drawn.M21, drawn.M22) / Angles.ToRadians;
        look.LocalEulerAngles = new(0, 0, (lean - tilt) * (drawn.GetDeterminant() < 0 ? -1 : 1));
        look.Position2D = Transform.Position2D + new Vector2(0, lift);
    }
}
