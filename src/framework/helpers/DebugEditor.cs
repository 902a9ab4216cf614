namespace Orvane;

/// Short ways to the log and to lines on the board, for development.
public static class DebugEditor
{
    public static void Log(object? message, EngineObject? context = null) =>
        Lavafall.Engine.Log.Info($"{message}", context);
    public static void LogWarning(object? message, EngineObject? context = null) =>
        Lavafall.Engine.Log.Warning($"{message}", context);
    public static void LogError(object? message, EngineObject? context = null) =>
        Lavafall.Engine.Log.Error($"{message}", context);

    /// Only the designers' tools show this one.
    public static void Toast(string message, float duration = 1) { }

    /// A circle of straight lines that begins at the top.
    public static void DrawCircle(Vector3 position, float radius, int segments, Color color, float duration = 0)
    {
        var before = position.XY() + new Vector2(0, radius);
        for (var i = 1; i <= segments; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / segments);
            var next = position.XY() + new Vector2(sin, cos) * radius;
            DebugLines.Draw(before, next, color, duration);
            before = next;
        }
    }
}
