/*
 * Blends between values, finds a value's place between two others, and moves a value smoothly over
 * time. Most range functions are built from Lerp and InverseLerp: Remap runs one after the other,
 * and the Clamped and Smooth forms limit or bend t between the two. Plain forms go on past the
 * ends. SmoothDamp is the one with state: the caller keeps the velocity between calls.
 */
namespace Orvane;

/// From one value to another: blends, the way back from a value to its place between two others, smooth curves.
public static partial class Math
{
    /// <summary>
    /// Flat at both ends: 0.25 gives 0.15625. It doesn't limit x (2 gives -4), so callers clamp
    /// first.
    /// </summary>
    public static float Smooth01(float x) => x * x * (3 - 2 * x);
    /// <summary>
    /// Its second derivative is 0 at both ends too, so joined curves show no jump in acceleration;
    /// 0.25 gives about 0.104.
    /// </summary>
    public static float Smoother01(float x) => x * x * x * (x * (6 * x - 15) + 10);
    public static float SmoothCos01(float x) => 0.5f - 0.5f * Cos(x * PI);

    /// <summary>
    /// This form hits a at 0 and b at 1 without rounding error, which a + (b - a) * t doesn't
    /// promise. Lerp(10, 20, 1.5) is 25.
    /// </summary>
    public static float Lerp(float a, float b, float t) => b * t + a * (1 - t);
    public static float LerpClamped(float a, float b, float t) => Lerp(a, b, Clamp01(t));
    public static float LerpSmooth(float a, float b, float t) => Lerp(a, b, Smooth01(Clamp01(t)));

    public static Rect Lerp(Rect a, Rect b, float t) =>
        Rect.Around(Vector2.Lerp(a.Center, b.Center, t), Vector2.Lerp(a.Size, b.Size, t));

    /// <summary>
    /// Divides by zero when a equals b: the result is infinite, or not a number if value equals
    /// them too. InverseLerpSafe gives 0 then.
    /// </summary>
    public static float InverseLerp(float a, float b, float value) => (value - a) / (b - a);
    public static float InverseLerpSafe(float a, float b, float value) => b - a == 0 ? 0 : InverseLerp(a, b, value);
    public static float InverseLerpClamped(float a, float b, float value) => Clamp01(InverseLerp(a, b, value));
    public static float InverseLerpSmooth(float a, float b, float value) => Smooth01(InverseLerpClamped(a, b, value));

    /// <summary>
    /// Remap(0, 10, 100, 200, 15) is 250, while RemapClamped stops at 200.
    /// </summary>
    public static float Remap(float iMin, float iMax, float oMin, float oMax, float value) =>
        Lerp(oMin, oMax, InverseLerp(iMin, iMax, value));
    public static float RemapClamped(float iMin, float iMax, float oMin, float oMax, float value) =>
        LerpClamped(oMin, oMax, InverseLerp(iMin, iMax, value));
    public static Vector2 Remap(Rect iRect, Rect oRect, Vector2 iPos) =>
        Remap(iRect.Min, iRect.Max, oRect.Min, oRect.Max, iPos);

    /// Boxes are given by their centre and half their size.
    public static Vector3 Remap(
        (Vector3 Center, Vector3 Extents) iBounds, (Vector3 Center, Vector3 Extents) oBounds, Vector3 iPos) =>
        Remap(iBounds.Center - iBounds.Extents, iBounds.Center + iBounds.Extents,
            oBounds.Center - oBounds.Extents, oBounds.Center + oBounds.Extents, iPos);

    /// <summary>
    /// Equal steps of t multiply by equal factors: Eerp(1, 100, 0.5) is 10. Meant for a and b above
    /// 0.
    /// </summary>
    public static float Eerp(float a, float b, float t) => Pow(a, 1 - t) * Pow(b, t);
    /// <summary>
    /// Undoes Eerp: for 1, 100 and 10 it is log(0.1) / log(0.01) = 0.5.
    /// </summary>
    public static float InverseEerp(float a, float b, float v) => Log(a / v) / Log(a / b);

    /// Bends what lies within ±absmax; the rest passes unchanged.
    public static float Gamma(float value, float absmax, float gamma)
    {
        // The sign is set aside because Pow of a negative number with a fractional exponent is not
        // a number. With absmax 10 and gamma 2, -5 becomes -2.5.
        var size = Abs(value);
        if (size <= absmax) size = Pow(size / absmax, gamma) * absmax;
        return value < 0 ? -size : size;
    }

    public static float SmoothDamp(
        float current, float target, ref float currentVelocity, float smoothTime, float maxSpeed = Infinity) =>
        SmoothDamp(current, target, ref currentVelocity, smoothTime, maxSpeed, Time.Delta);

    /// Follows the target as a damped spring does, without swinging past it.
    public static float SmoothDamp(
        float current, float target, ref float currentVelocity, float smoothTime, float maxSpeed, float deltaTime)
    {
        // Keeps omega finite when smoothTime is 0 or negative.
        smoothTime = MathF.Max(0.0001f, smoothTime);
        var omega = 2 / smoothTime;
        var x = omega * deltaTime;
        // Approximates exp(-x) and stays between 0 and 1 for positive x, so a long frame can't
        // make the motion blow up.
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        // Limits the distance, and with it the speed; current - change below is then the nearer
        // goal aimed at in this step.
        var change = Clamp(current - target, -maxSpeed * smoothTime, maxSpeed * smoothTime);
        var step = (currentVelocity + omega * change) * deltaTime;
        var output = current - change + (change + step) * decay;
        // Compares two booleans. Rising from 0 to 10 with output 10.2 both are true; falling from
        // 10 to 0 with output -0.1 both are false. Either way the target was passed, so the value
        // stops there.
        if (target - current > 0 == output > target)
        {
            currentVelocity = 0;
            return target;
        }
        currentVelocity = (currentVelocity - omega * step) * decay;
        return output;
    }
}
