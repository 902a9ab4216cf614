/*
 * Moves a 2D value by running one SpringFloat for X and one for Y. They hold the start, the end,
 * the current value and the velocities; the vector properties only split and join them. The base
 * class's UpdateEndValue with one argument reads CurrentVelocity from here, so each axis keeps its
 * own speed. From rest the value follows a straight line: with the defaults, (0, 0) to (3, 4)
 * stands at about (1.12, 1.49) after 0.1 seconds.
 */
namespace Orvane.Spring;

/// One spring for each axis.
public class SpringVector2 : BaseSpring<Vector2>
{
    readonly SpringFloat _x = new(), _y = new();

    /// <summary>
    /// The base holds a copy for the getter, while the axis springs need their own because their
    /// Evaluate reads it.
    /// </summary>
    public override float Damping { get => base.Damping; set => base.Damping = _x.Damping = _y.Damping = value; }
    public override float Stiffness
    {
        get => base.Stiffness;
        set => base.Stiffness = _x.Stiffness = _y.Stiffness = value;
    }

    public override Vector2 StartValue
    {
        get => new(_x.StartValue, _y.StartValue);
        set => (_x.StartValue, _y.StartValue) = (value.X, value.Y);
    }

    public override Vector2 EndValue
    {
        get => new(_x.EndValue, _y.EndValue);
        set => (_x.EndValue, _y.EndValue) = (value.X, value.Y);
    }

    public override Vector2 InitialVelocity
    {
        get => new(_x.InitialVelocity, _y.InitialVelocity);
        set => (_x.InitialVelocity, _y.InitialVelocity) = (value.X, value.Y);
    }

    public override Vector2 CurrentValue
    {
        get => new(_x.CurrentValue, _y.CurrentValue);
        set => (_x.CurrentValue, _y.CurrentValue) = (value.X, value.Y);
    }

    public override Vector2 CurrentVelocity
    {
        get => new(_x.CurrentVelocity, _y.CurrentVelocity);
        set => (_x.CurrentVelocity, _y.CurrentVelocity) = (value.X, value.Y);
    }

    public override void Reset()
    {
        _x.Reset();
        _y.Reset();
    }

    public override void UpdateEndValue(Vector2 value, Vector2 velocity)
    {
        _x.UpdateEndValue(value.X, velocity.X);
        _y.UpdateEndValue(value.Y, velocity.Y);
    }

    public override Vector2 Evaluate(float deltaTime) => new(_x.Evaluate(deltaTime), _y.Evaluate(deltaTime));
}
