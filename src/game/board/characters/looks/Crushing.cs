namespace Lavafall;

/// Whether what has killed somebody presses him flat: something heavy on his head, or who stands on it. An arrow or smoke only
/// knocks him down, and so does what rolls or swings into his side.
static class Crushing
{
    const float Chest = 1.3f, Fast = 12, Slowest = 0.35f;

    /// Also somebody in a story, who is told so.
    internal static bool Flattens(Figure? figure) =>
        figure?.Killer is not { } killer || IsStoodOn(figure)
        || (Thing.Of(killer).Is & (Kind.Heavy | Kind.Chest)) != 0 && !ComesFromTheSide(killer);

    static bool ComesFromTheSide(SceneObject killer) =>
        killer.GetComponentInParent<RigidBody>() is { ImpactVelocity: var speed } && MathF.Abs(speed.X) > MathF.Abs(speed.Y);

    internal static bool IsStoodOn(Figure? figure) =>
        figure?.Killer.Alive()?.GetComponentInParent<Figure>() is { } killer && IsOnHead(killer, figure);

    internal static bool IsOnHead(Figure above, Figure below) =>
        above.Transform.Position2D - below.Transform.Position2D is { Y: > Chest } way && MathF.Abs(way.X) < Chest;

    /// He goes down as fast as the weight: 1 is the speed of his clip.
    internal static float Pace(Figure? figure) =>
        Math.Clamp((figure?.Killer.Alive()?.GetComponentInParent<RigidBody>()?.ImpactVelocity.Length() ?? Fast) / Fast, Slowest, 1);
}
