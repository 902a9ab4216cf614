namespace Orvane.Spring;

/// A damped spring that pulls a value from where it starts to where it should be. Its value follows from the time
/// since it got its target, so the length of the frames does not matter. With the defaults it does not overshoot.
public abstract class BaseSpring<T> where T : struct
{
    float duration;

    public virtual float Damping { get; set; } = 26;
    public virtual float Mass { get; set; } = 1;
    public virtual float Stiffness { get; set; } = 169;
    public virtual T StartValue { get; set; }
    public virtual T EndValue { get; set; }
    public virtual T InitialVelocity { get; set; }
    public virtual T CurrentValue { get; set; }
    public virtual T CurrentVelocity { get; set; }

    /// Puts the value and its velocity to zero; the start and the end stay.
    public virtual void Reset()
    {
        duration = 0;
        CurrentValue = CurrentVelocity = InitialVelocity = default;
    }

    /// A new target for a spring that moves: it keeps its velocity.
    public virtual void UpdateEndValue(T value) => UpdateEndValue(value, CurrentVelocity);

    public virtual void UpdateEndValue(T value, T velocity)
    {
        (StartValue, EndValue, InitialVelocity) = (CurrentValue, value, velocity);
        duration = 0;
    }

    /// Moves on by some seconds and returns the new value.
    public virtual T Evaluate(float deltaTime)
    {
        duration += deltaTime;
        var (pushed, speed) = SpringMotion.AfterPush(Damping, Mass, Stiffness, duration);
        var way = Mix(EndValue, 1, StartValue, -1);
        var missing = Mix(way, speed + Damping / Mass * pushed, InitialVelocity, -pushed);
        CurrentVelocity = Mix(way, Stiffness / Mass * pushed, InitialVelocity, speed);
        return CurrentValue = Mix(EndValue, 1, missing, -1);
    }

    /// The sum of both values, each taken so many times.
    protected abstract T Mix(T a, float timesA, T b, float timesB);
}

public class SpringFloat : BaseSpring<float>
{
    protected override float Mix(float a, float timesA, float b, float timesB) => a * timesA + b * timesB;
}

public class SpringVector2 : BaseSpring<Vector2>
{
    protected override Vector2 Mix(Vector2 a, float timesA, Vector2 b, float timesB) => a * timesA + b * timesB;
}

public class SpringVector3 : BaseSpring<Vector3>
{
    protected override Vector3 Mix(Vector3 a, float timesA, Vector3 b, float timesB) => a * timesA + b * timesB;
}
