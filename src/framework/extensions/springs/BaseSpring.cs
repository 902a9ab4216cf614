namespace Orvane.Spring;

/// A damped spring that pulls a value from where it starts to where it should be. Its value follows from the time
/// since it got its target, so the length of the frames does not matter. With the defaults it does not overshoot.
public abstract class BaseSpring<T> where T : struct
{
    public virtual float Damping { get; set; } = 26;
    public virtual float Mass { get; set; } = 1;
    public virtual float Stiffness { get; set; } = 169;
    public virtual T StartValue { get; set; }
    public virtual T EndValue { get; set; }
    public virtual T InitialVelocity { get; set; }
    public virtual T CurrentValue { get; set; }
    public virtual T CurrentVelocity { get; set; }

    /// Puts the value and its velocity to zero; the start and the end stay.
    public abstract void Reset();

    /// A new target for a spring that moves: it keeps its velocity.
    public virtual void UpdateEndValue(T value) => UpdateEndValue(value, CurrentVelocity);
    public abstract void UpdateEndValue(T value, T velocity);

    /// Moves on by some seconds and returns the new value.
    public abstract T Evaluate(float deltaTime);
}
