/*
 * Computes a number's motion towards EndValue from the exact formulas of a damped spring.
 * UpdateEndValue begins a run at the current value and sets the clock, duration, to zero. Evaluate
 * adds its time to that clock and works out value and velocity afresh from StartValue, EndValue
 * and InitialVelocity, so a change of Damping, Mass or Stiffness in mid-run applies to the whole
 * run and can make the value jump.
 */
namespace Orvane.Spring;

public class SpringFloat : BaseSpring<float>
{
    float duration;

    public override void Reset() => duration = CurrentValue = CurrentVelocity = InitialVelocity = 0;

    public override void UpdateEndValue(float value, float velocity)
    {
        (StartValue, EndValue, InitialVelocity) = (CurrentValue, value, velocity);
        // The formulas count time from StartValue, which has just moved, so the clock has to start
        // again with it.
        duration = 0;
    }

    public override float Evaluate(float deltaTime)
    {
        duration += deltaTime;
        var (t, start, way) = (duration, InitialVelocity, EndValue - StartValue);
        var frequency = MathF.Sqrt(Stiffness / Mass);
        // The defaults give a frequency of 13 and a ratio of exactly 1, the last case below: from
        // 0 to 1 at rest, 0.1 seconds leave 2.3 * e^-1.3 missing, so the value is about 0.37.
        var ratio = Damping / (2 * MathF.Sqrt(Mass * Stiffness));
        var decay = frequency * ratio;

        // What is still missing to the end, and how fast that grows.
        float missing, growth;
        // Below 1 the spring swings past the end, above 1 it creeps there. Exactly 1 needs its own
        // formula, because w would be 0 and both other cases divide by it.
        if (ratio < 1)
        {
            var w = frequency * MathF.Sqrt(1 - ratio * ratio);
            var swing = (decay * way - start) / w;
            var (sin, cos) = MathF.SinCos(w * t);
            var left = MathF.Exp(-decay * t);
            missing = left * (way * cos + swing * sin);
            growth = -left * ((decay * way - w * swing) * cos + (w * way + decay * swing) * sin);
        }
        else if (ratio > 1)
        {
            var w = frequency * MathF.Sqrt(ratio * ratio - 1);
            var (fast, slow) = (-decay - w, w - decay);
            var part = (-start - slow * way) / (-2 * w);
            var (fastLeft, slowLeft) = (MathF.Exp(fast * t), MathF.Exp(slow * t));
            missing = part * fastLeft + (way - part) * slowLeft;
            growth = fast * part * fastLeft + slow * (way - part) * slowLeft;
        }
        else
        {
            var left = MathF.Exp(-frequency * t);
            missing = (way + t * (frequency * way - start)) * left;
            growth = -(frequency * frequency * t * way + start * (1 - frequency * t)) * left;
        }
        CurrentVelocity = -growth;
        return CurrentValue = EndValue - missing;
    }
}
