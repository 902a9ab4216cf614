namespace Lavafall.Engine.Solver;

/// The border of the solver: a single NaN inside would spread to everything that touches it.
static class Require
{
    /// Far above anything on a board, and small enough that squares of it stay finite.
    const float Largest = 1e9f;

    public static float Finite(float value, string what, object owner) =>
        MathF.Abs(value) <= Largest
            ? value
            : throw new ArgumentException($"{owner}: {what} must be an ordinary number, not {value}.");

    public static Vector2 Finite(Vector2 value, string what, object owner) =>
        MathF.Abs(value.X) <= Largest && MathF.Abs(value.Y) <= Largest
            ? value
            : throw new ArgumentException($"{owner}: {what} must be ordinary numbers, not {value}.");

    public static float Positive(float value, string what, object owner) =>
        value is >= 1e-6f and <= Largest
            ? value
            : throw new ArgumentException($"{owner}: {what} must be above 0, not {value}.");

    public static float NotNegative(float value, string what, object owner) =>
        value is >= 0 and <= Largest
            ? value
            : throw new ArgumentException($"{owner}: {what} must be 0 or more, not {value}.");
}
