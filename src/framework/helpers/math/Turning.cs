/*
 * Measures angles, brings them into one turn, and blends or follows them by the shorter way,
 * except in Slerp. NormalizeAngle serves the range functions, and DeltaAngle the following and
 * inverse ones. LerpAngle and SmoothDampAngle return angles that may lie outside one turn;
 * normalise them where a range is needed. Radians are the rule, but ClampIn180 and ClampIn360
 * expect degrees unless told otherwise.
 */
namespace Orvane;

/// Angles and directions.
public static partial class Math
{
    /// <summary>
    /// The zero vector gives 0.
    /// </summary>
    public static float Angle(Vector2 v) => Atan2(v.Y, v.X);
    public static float Angle(float x, float y) => Atan2(y, x);

    /// <summary>
    /// The normal must have length 1: (1, -1) with normal (0, 1) gives (1, 1).
    /// </summary>
    public static Vector2 Reflect(Vector2 v, Vector2 normal) => v - 2 * Vector2.Dot(v, normal) * normal;

    public static void Mirror(ref Vector2 v, Vector2 axis) => v = Mirror(v, axis);
    /// <summary>
    /// Dividing by the axis's squared length lets it have any length but 0: (1, 2) mirrored on (3,
    /// 0) is (1, -2).
    /// </summary>
    public static Vector2 Mirror(Vector2 v, Vector2 axis) =>
        2 * (Vector2.Dot(v, axis) / Vector2.Dot(axis, axis)) * axis - v;

    /// Turns through the numbers between both angles: across the negative x axis that is the long way round.
    public static Vector2 Slerp(Vector2 from, Vector2 to, float t)
    {
        var angle = NormalizeAngle((1 - t) * Angle(from) + t * Angle(to));
        // Length is blended apart from direction, so lengths 1 and 3 give 2 halfway instead of a
        // dip towards the centre.
        return new Vector2(Cos(angle), Sin(angle)) * Lerp(from.Length(), to.Length(), t);
    }

    /// The same as Slerp: in spite of its name it does not limit t.
    public static Vector2 SlerpClamped(Vector2 from, Vector2 to, float t) => Slerp(from, to, t);

    public static float AngleBetween(Vector2 a, Vector2 b) => AngleBetween(new Vector3(a, 0), new Vector3(b, 0));

    public static float AngleBetween(Vector3 a, Vector3 b)
    {
        // Rounding can push the product of two directions just past 1, and Acos would then give
        // not a number. The result has no sign and lies between 0 and PI.
        return Acos(ClampNeg1To1(Vector3.Dot(Direction(a), Direction(b))));

        // A vector too short to have a direction counts as zero, which makes the product 0 and the
        // angle a quarter turn.
        static Vector3 Direction(Vector3 v) => v.Length() > 0.00001f ? v / v.Length() : Vector3.Zero;
    }

    /// Into [-half a turn, half a turn).
    public static float NormalizeAngle(float angle, bool useRadians = true)
    {
        var half = useRadians ? PI : 180;
        return Wrap(angle + half, 2 * half) - half;
    }

    /// <summary>
    /// Degrees by default, the reverse of NormalizeAngle's own default.
    /// </summary>
    public static float ClampIn180(float a, bool bUseRadians = false) => NormalizeAngle(a, bUseRadians);

    public static float ClampIn360(float a, bool bUseRadians = false)
    {
        var angle = NormalizeAngle(a, bUseRadians);
        // 180 shows the path: NormalizeAngle turns it into -180, and adding 360 brings it back to
        // 180.
        return angle < 0 ? angle + (bUseRadians ? TWO_PI : 360) : angle;
    }

    /// The shorter way from a to b, with its sign.
    public static float DeltaAngle(float a, float b) => Repeat(b - a + PI, TWO_PI) - PI;

    public static float LerpAngle(float aRad, float bRad, float t)
    {
        // From 0.1 to 6.2 the way is 6.1, more than PI, so the next line takes 6.1 - TWO_PI, about
        // -0.18, and goes backwards through 0.
        var way = Repeat(bRad - aRad, TWO_PI);
        return aRad + (way > PI ? way - TWO_PI : way) * Clamp01(t);
    }

    public static float InverseLerpAngle(float a, float b, float v)
    {
        var way = DeltaAngle(a, b);
        // Measuring v from the middle sends a value outside the arc to the nearer end. For a = 0,
        // b = 1 and v = 3.5 the result is 1; measured from a it would be 0. Equal angles make way
        // 0 and the division meaningless.
        var middle = a + way / 2;
        return Clamp01((middle + DeltaAngle(middle, v) - a) / way);
    }

    /// <summary>
    /// Moves the target to the turn nearest to current: from 3 to -3 it aims at about 3.28. Feed
    /// the result back in as current, together with the same velocity.
    /// </summary>
    public static float SmoothDampAngle(
        float current, float target, ref float currentVelocity, float smoothTime, float maxSpeed = Infinity) =>
        SmoothDamp(current, current + DeltaAngle(current, target), ref currentVelocity, smoothTime, maxSpeed);

    /// <summary>
    /// Does the same with the caller's own time step instead of Time.Delta.
    /// </summary>
    public static float SmoothDampAngle(
        float current, float target, ref float currentVelocity, float smoothTime, float maxSpeed, float deltaTime) =>
        SmoothDamp(current, current + DeltaAngle(current, target), ref currentVelocity, smoothTime, maxSpeed,
            deltaTime);
}
