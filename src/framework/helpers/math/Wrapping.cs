namespace Orvane;

/// Keeping a value in a range by letting it start again, swing back or stop.
public static partial class Math
{
    public enum WrapMode { Oblivion, Clamp, Loop, PingPong }

    public static float Repeat(float value, float length) =>
        Clamp(value - Floor(value / length) * length, 0, length);

    public static float PingPong(float t, float length) => length - Abs(Repeat(t, 2 * length) - length);

    /// Into [min, max).
    public static T Wrap<T>(T value, T max, T min) where T : INumber<T> =>
        max == min ? min : min + Wrap(value - min, max - min);

    /// Into [0, max); a max of 0 leaves the value as it is.
    public static T Wrap<T>(T value, T max) where T : INumber<T>
    {
        if (T.IsZero(max)) return value;
        var rest = value % max;
        return rest < T.Zero ? rest + max : rest;
    }

    /// Max is the number of indices.
    public static int WrapIndex(WrapMode mode, int value, int max) => mode switch
    {
        WrapMode.Clamp => Clamp(value, 0, max - 1),
        WrapMode.Loop => Wrap(value, max),
        WrapMode.PingPong => (int)PingPong(value, max - 1),
        _ => value,
    };

    /// Clamp and PingPong reach max here; with a value that is not whole they stop 1 before it.
    public static float Wrap(WrapMode mode, int value, int max, int min = 0) => mode switch
    {
        WrapMode.Clamp => Clamp(value, min, max),
        WrapMode.Loop => Wrap(value, max, min),
        WrapMode.PingPong => min + (int)PingPong(value - min, max - min),
        _ => value,
    };

    public static float Wrap(WrapMode mode, float value, float max, float min = 0) => mode switch
    {
        WrapMode.Clamp => Clamp(value, min, max - 1),
        WrapMode.Loop => Wrap(value, max, min),
        WrapMode.PingPong => min + (int)PingPong(value - min, max - min - 1),
        _ => value,
    };
}
