/*
 * Offers constants and single-precision forms of the platform's functions, used by the other parts
 * of Math. The wrappers compute in double and round once, on the cast to float. Input outside a
 * function's domain doesn't throw: the result is not a number or infinite, and it travels on
 * through later steps, so callers must limit their input first. The functions without a platform
 * call are built from the ones that have it.
 */
namespace Orvane;

/// The game's maths: everything works on single-precision numbers, and on vectors part by part.
/// Angles are in radians unless a member says otherwise. Inside this namespace, the platform's is `System.Math`.
public static partial class Math
{
    public const float TWO_PI = 6.2831855f;
    public const float PI = 3.1415927f;
    public const float PI_2 = 1.5707964f;
    public const float PI_3 = 1.0471976f;
    public const float PI_4 = 0.7853982f;
    public const float PI_8 = 0.3926991f;
    public const float PI_16 = 0.19634955f;
    public const float THREE_PI_2 = 4.712389f;
    public const float E = 2.7182817f;
    public const float GOLDEN_RATIO = 1.618034f;
    public const float SQRT2 = 1.4142135f;
    public const float RSQRT2 = 0.70710677f;
    /// <summary>
    /// Multiply by it: 180 * DEG_TO_RAD is about PI. RAD_TO_DEG goes the other way.
    /// </summary>
    public const float DEG_TO_RAD = 0.017453292f;
    public const float RAD_TO_DEG = 57.29578f;
    /// <summary>
    /// About 1e-10 and a double, so a float compared with it is widened. It is far larger than
    /// Epsilon below.
    /// </summary>
    public const double DBL_EPSILON = 9.99999943962493e-11;
    public const float Infinity = float.PositiveInfinity;
    public const float NegativeInfinity = float.NegativeInfinity;

    /// The smallest positive number. This platform never rounds it to zero.
    public const float Epsilon = float.Epsilon;

    public static float Sqrt(float value) => (float)System.Math.Sqrt(value);
    /// <summary>
    /// A negative value with a fractional exponent gives not a number.
    /// </summary>
    public static float Pow(float value, float exponent) => (float)System.Math.Pow(value, exponent);
    public static float Exp(float power) => (float)System.Math.Exp(power);
    /// <summary>
    /// The base comes second: Log(8, 2) is 3.
    /// </summary>
    public static float Log(float value, float @base) => (float)System.Math.Log(value, @base);
    public static float Log(float value) => (float)System.Math.Log(value);
    public static float Log10(float value) => (float)System.Math.Log10(value);

    public static float Cos(float angRad) => (float)System.Math.Cos(angRad);
    public static float Sin(float angRad) => (float)System.Math.Sin(angRad);
    public static float Tan(float angRad) => (float)System.Math.Tan(angRad);
    /// <summary>
    /// Outside -1 to 1 the result is not a number, also when rounding alone pushed the value there;
    /// AngleBetween clamps for this reason.
    /// </summary>
    public static float Acos(float value) => (float)System.Math.Acos(value);
    public static float Asin(float value) => (float)System.Math.Asin(value);
    public static float Atan(float value) => (float)System.Math.Atan(value);
    /// <summary>
    /// Takes y first. The signs of both pick the quadrant: Atan2(1, -1) is three quarters of PI,
    /// where Atan(-1) gives -PI_4.
    /// </summary>
    public static float Atan2(float y, float x) => (float)System.Math.Atan2(y, x);
    /// <summary>
    /// Infinite at 0, where the sine is 0; Cot behaves the same.
    /// </summary>
    public static float Csc(float angRad) => 1 / Sin(angRad);
    public static float Sec(float angRad) => 1 / Cos(angRad);
    public static float Cot(float angRad) => 1 / Tan(angRad);
    public static float Ver(float angRad) => 1 - Cos(angRad);
    public static float Cvs(float angRad) => 1 - Sin(angRad);
    /// <summary>
    /// The length of the chord that an angle cuts from a circle of radius 1: PI_3 gives 1, PI gives
    /// 2.
    /// </summary>
    public static float Crd(float angRad) => 2 * Sin(angRad / 2);

    public static float Cosh(float x) => (float)System.Math.Cosh(x);
    public static float Sinh(float x) => (float)System.Math.Sinh(x);
    public static float Tanh(float x) => (float)System.Math.Tanh(x);
    /// <summary>
    /// Needs x of at least 1, where it is 0; below that the root is not a number.
    /// </summary>
    public static float Acosh(float x) => Log(x + Sqrt(x * x - 1));
    public static float Asinh(float x) => Log(x + Sqrt(x * x + 1));
    /// <summary>
    /// Needs x between -1 and 1; the ends themselves give minus and plus infinity. Atanh(0.5) is
    /// 0.5 * Log(3), about 0.549.
    /// </summary>
    public static float Atanh(float x) => 0.5f * Log((1 + x) / (1 - x));

    /// Equal but for the rounding of earlier steps. Next to 0 only the very smallest numbers count as 0.
    public static bool Approximately(float a, float b) =>
        Abs(b - a) < MathF.Max(0.000001f * MathF.Max(Abs(a), Abs(b)), 8 * Epsilon);
}
