namespace Lavafall;

/// The mark of a blast on the wall behind it, if there is one. It ends at the walls and pins around it.
public sealed class Soot : GameComponent
{
    /// As it was drawn.
    [Designer] float radius = 1;

    protected override void OnEnabled()
    {
        if (Runtime.Current.Scenes.FindFirst<Walls>() is { HasBackWall: false })
        {
            SceneObject.SetActive(false);
            return;
        }
        Span<float> free = stackalloc float[4];
        Blast.Measure(Transform.Position2D, radius, free);
        var room = Rect.FromCorners(Transform.Position2D - new Vector2(free[2], free[3]), Transform.Position2D + new Vector2(free[0], free[1]));
        var around = Transform.Parent?.WorldScale ?? Vector2.One;
        Transform.EulerAngles = default;
        Transform.Position2D = room.Center;
        Transform.LocalScale = new(room.Width / 2 / radius / MathF.Abs(around.X), room.Height / 2 / radius / MathF.Abs(around.Y), 1);
    }
}
