namespace Lavafall;

/// A picture that is wider than its body would end in the wall beside it. It stands a little further off, and in a niche it is as small
/// as the niche; the body stays where it is.
public sealed class WholePicture : GameComponent
{
    /// Stones are drawn thicker than they are.
    const float Air = 0.07f;

    /// Units a second: it may fall past an edge.
    const float Speed = 1.5f;

    [Designer] Transform[] looks;
    /// Of the picture, which stands in the middle.
    [Designer] Vector2 size;

    Vector2 seenAt;
    float aside, grown, share = 1;

    protected override void OnStarted() => Fit();

    protected override void LateTick()
    {
        if (Transform.WorldScale.Y != grown) Fit();
        if (Transform.Position2D == seenAt || grown == 0) return;
        var (goal, step) = (Goal(), Speed * Time.Delta);
        Place(aside += Math.Clamp(goal - aside, -step, step));
        if (aside == goal) seenAt = Transform.Position2D;
    }

    float Width => size.X * share * grown;
    float Height => size.Y * share * grown;

    /// Anew while it grows: on some boards things come out of nothing.
    void Fit()
    {
        grown = Transform.WorldScale.Y;
        if (grown == 0) return;
        var before = share;
        share = 1;
        share = MathF.Min(1, MathF.Min((Room(-Vector2.UnitX) + Room(Vector2.UnitX)) / Width, (Room(-Vector2.UnitY) + Room(Vector2.UnitY)) / Height));
        foreach (var look in looks) look.LocalScale *= share / before;
        Place(aside = Goal());
        seenAt = Transform.Position2D;
    }

    /// Between two walls that are too near, in the middle.
    float Goal()
    {
        var (fromLeft, fromRight) = (MathF.Max(Width / 2 - Room(-Vector2.UnitX), 0), MathF.Max(Width / 2 - Room(Vector2.UnitX), 0));
        return fromLeft > 0 && fromRight > 0 ? (fromLeft - fromRight) / 2 : fromLeft - fromRight;
    }

    float Room(Vector2 way) =>
        Physics.FindObstacle(Transform.Position2D + new Vector2(0, Height / 2), way, Width, Layers.Mask("Ground", "Pin", "Stone"), out var end)
            && (way.Y < 0 || IsWall(end.Collider.SceneObject)) ? end.Distance - Air : Width;

    /// Gates, pins and boulders stand before the picture.
    static bool IsWall(SceneObject one) => one.GetComponentInParent<Walls>() != null || one.GetComponentInParent<WallBreak>() != null;

    void Place(float x)
    {
        foreach (var look in looks) look.LocalPosition = look.LocalPosition with { X = x / Transform.WorldScale.X };
    }
}
