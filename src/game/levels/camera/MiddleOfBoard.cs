using System.Linq;

namespace Orvane.LevelSystem;

/// How high the eye rests before a board: a low one hangs in the middle between banner and buttons, with as much air above as below.
static class MiddleOfBoard
{
    /// Of what is free for boards. Above and below these walls are clocks, and the knobs of pins.
    const float Middle = -0.2f, Highest = 4.9f, Lowest = -6.2f;

    /// Lower walls are a floor, and belong to the ground below them.
    const float LeastHeight = 5;

    /// Nobody sees a smaller difference.
    const float Least = 0.4f;

    internal static float HeightFor(SceneObject level)
    {
        var walls = level.GetComponentsInChildren<Walls>();
        if (walls.Count == 0 || !HangsFreely(level)) return 0;
        var (lowest, highest) = (walls.Min(static one => one.Lowest), walls.Max(static one => one.Highest));
        // What is told below a board has its place between the buttons.
        if (highest - lowest < LeastHeight || level.GetComponentsInChildren<TextRenderer>().Exists(text => text.Transform.Position.Y < lowest)) return 0;
        var height = Math.Clamp((lowest + highest) / 2 - Middle, MathF.Min(highest - Highest, 0), MathF.Max(lowest - Lowest, 0));
        return MathF.Abs(height) < Least ? 0 : height;
    }

    /// Before scenery that is far away. Other boards have their place in it.
    static bool HangsFreely(SceneObject level) =>
        level.GetComponentsInChildren<BackdropRenderer>() is { Count: > 0 } scenes && scenes.TrueForAll(static scene => !scene.IsGround);
}
