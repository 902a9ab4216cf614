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
        var middle = Transform.Position2D;
        var (left, right) = (Room(middle, -Vector2.UnitX), Room(middle, Vector2.UnitX));
        var (down, up) = (Room(middle, -Vector2.UnitY), Room(middle, Vector2.UnitY));
        Transform.EulerAngles = default;
        Transform.Position2D = middle + new Vector2(right - left, up - down) / 2;
        Transform.LocalScale = new((left + right) / 2 / radius, (up + down) / 2 / radius, 1);
    }

    float Room(Vector2 from, Vector2 way) => Physics.Raycast(from, way, radius, walls, out var wall) ? wall.Distance : radius;
}
