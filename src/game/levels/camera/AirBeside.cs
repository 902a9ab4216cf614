using Lavafall.Engine.Drawing;

namespace Orvane.LevelSystem;

/// How far the eye stands off from a board, so that there is air between its walls and the sides of the view. Where a board goes on
/// beyond the view, it stands no farther off than usual.
static class AirBeside
{
    const float HalfView = ViewFit.Width / ViewFit.UnitsPerWorldUnit / 2;
    const float HalfWall = 0.33f, Air = 0.2f;

    internal static float DistanceFrom(SceneObject level)
    {
        var farthest = 0f;
        foreach (var walls in level.GetComponentsInChildren<Walls>(includeInactive: true))
            farthest = MathF.Max(farthest, MathF.Max(-walls.Leftmost, walls.Rightmost));
        return farthest < HalfView ? MathF.Max((farthest + HalfWall + Air) / HalfView, 1) : 1;
    }
}
