/*
 * Moves a 3D value as three independent SpringFloat runs, one for each axis. UpdateEndValue starts
 * the three runs together and Evaluate moves them on by the same time, which keeps their clocks
 * equal. The vector properties have no storage of their own: they read from and write to the axis
 * springs, so those are the one place where the state of a run lives.
 */
namespace Orvane.Spring;

/// One spring for each axis.
public class SpringVector3 : BaseSpring<Vector3>
{
    readonly SpringFloat _x = new(), _y = new(), _z = new();

    public override float Damping
    {
        get => base.Damping;
        // Set both here and in the axes: the getter reads the base, the motion is computed from
        // the axes.
        set => base.Damping = _x.Damping = _y.Damping = _z.Damping = value;
    }

    public override float Stiffness
    {
        get => base.Stiffness;
        set => base.Stiffness = _x.Stiffness = _y.Stiffness = _z.Stiffness = value;
    }

    public override Vector3 StartValue
    {
        get => new(_x.StartValue, _y.StartValue, _z.StartValue);
        set => (_x.StartValue, _y.StartValue, _z.StartValue) = (value.X, value.Y, value.Z);
    }

    public override Vector3 EndValue
    {
        get => new(_x.EndValue, _y.EndValue, _z.EndValue);
        set => (_x.EndValue, _y.EndValue, _z.EndValue) = (value.X, value.Y, value.Z);
    }

    public override Vector3 InitialVelocity
    {
        get => new(_x.InitialVelocity, _y.InitialVelocity, _z.InitialVelocity);
        set => (_x.InitialVelocity, _y.InitialVelocity, _z.InitialVelocity) = (value.X, value.Y, value.Z);
    }

    /// <summary>
    /// The getter builds a new vector, so to change one part a caller has to assign a whole vector.
    /// </summary>
    public override Vector3 CurrentValue
    {
        get => new(_x.CurrentValue, _y.CurrentValue, _z.CurrentValue);
        set => (_x.CurrentValue, _y.CurrentValue, _z.CurrentValue) = (value.X, value.Y, value.Z);
    }

    public override Vector3 CurrentVelocity
    {
        get => new(_x.CurrentVelocity, _y.CurrentVelocity, _z.CurrentVelocity);
        set => (_x.CurrentVelocity, _y.CurrentVelocity, _z.CurrentVelocity) = (value.X, value.Y, value.Z);
    }

    public override void Reset()
    {
        _x.Reset();
        _y.Reset();
        _z.Reset();
    }

    public override void UpdateEndValue(Vector3 value, Vector3 velocity)
    {
        _x.UpdateEndValue(value.X, velocity.X);
        _y.UpdateEndValue(value.Y, velocity.Y);
        _z.UpdateEndValue(value.Z, velocity.Z);
    }

    /// <summary>
    /// Call it once for each step: a call adds deltaTime to the three clocks, even if the result is
    /// thrown away.
    /// </summary>
    public override Vector3 Evaluate(float deltaTime) =>
        new(_x.Evaluate(deltaTime), _y.Evaluate(deltaTime), _z.Evaluate(deltaTime));
}
