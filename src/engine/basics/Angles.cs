namespace Lavafall.Engine;

/// Degrees, radians and turns in space.
public static class Angles
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    /// Into [0, 360).
    public static float Wrap(float degrees)
    {
        if (degrees is >= 0 and < 360) return degrees;
        degrees %= 360;
        if (degrees < 0) degrees += 360;
        return degrees == 360 ? 0 : degrees;
    }

    public static Vector3 Wrap(Vector3 degrees) => new(Wrap(degrees.X), Wrap(degrees.Y), Wrap(degrees.Z));

    /// Exact at the quarter turns, so that a mirrored object is exactly as wide as before.
    public static float Cos(float degrees) => degrees switch
    {
        0 => 1,
        90 or 270 => 0,
        180 => -1,
        _ => MathF.Cos(degrees * ToRadians),
    };

    /// The direction in place `i` of so many that are evenly spread, from the right against the clock.
    public static Vector2 Around(int i, int count)
    {
        var (y, x) = MathF.SinCos(MathF.Tau * i / count);
        return new(x, y);
    }

    /// First about z, then x, then y.
    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    public static Vector3 FromRotation(Quaternion q)
    {
        var pitch = MathF.Asin(Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1));
        float yaw, roll;
        if (MathF.Abs(pitch) > MathF.PI / 2 - 0.001f)      // looking straight up or down: yaw and roll are one
        {
            yaw = 2 * MathF.Atan2(q.Y, q.W);
            roll = 0;
        }
        else
        {
            yaw = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            roll = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return Wrap(Tidy(new Vector3(pitch, yaw, roll) * ToDegrees));
    }

    /// Takes off the noise of the way there and back, so that 90 stays 90.
    internal static Vector3 Tidy(Vector3 degrees) => new(Tidy(degrees.X), Tidy(degrees.Y), Tidy(degrees.Z));

    static float Tidy(float degrees)
    {
        var whole = MathF.Round(degrees);
        return MathF.Abs(degrees - whole) < 1e-4f ? whole : degrees;
    }
}
