namespace Lavafall;

/// The mark of a blast on the wall behind it, if there is one. It ends at the walls of the room.
public sealed class Soot : GameComponent
{
    /// As it was drawn.
    [Designer] float radius = 1;
    [Designer] LayerMask walls;

    protected override void OnEnabled()
    {
        if (Runtime.Current.Scenes.FindFirst<Walls>() is { HasBackWall: false })
        {
            SceneObject.SetActive(false);
            return;
        }
        var room = Blast.Room(Transform.Position2D, radius, walls);
        var around = Transform.Parent?.WorldScale ?? Vector2.One;
        Transform.EulerAngles = default;
        Transform.Position2D = room.Center;
        Transform.LocalScale = new(room.Width / 2 / radius / MathF.Abs(around.X), room.Height / 2 / radius / MathF.Abs(around.Y), 1);
    }
}
