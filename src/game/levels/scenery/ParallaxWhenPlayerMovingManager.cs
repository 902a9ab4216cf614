namespace Orvane.LevelSystem;

/// Moves the layers behind a hero whom the player steers against his walk, the near ones faster.
public sealed class ParallaxWhenPlayerMovingManager : GameComponent
{
    [Designer] List<ParallaxElement> parallaxElements = [];
    [Designer] PlayerRuntimeSetSO playerRuntime;
    /// The layers stay in the view when he climbs.
    [Designer] bool isLockPositionY;
    [Designer] float offsetYToCamera;

    Transform? player;
    float prevPlayerPositionX;

    protected override void LateTick()
    {
        if (player == null)
        {
            player = playerRuntime.Hero.Alive();
            if (player == null) return;
            prevPlayerPositionX = player.Position.X;
        }
        var way = prevPlayerPositionX - player.Position.X;
        prevPlayerPositionX = player.Position.X;
        var height = Camera.Main!.Transform.Position.Y + offsetYToCamera;
        foreach (var layer in parallaxElements)
        {
            var element = layer.Element.Transform;
            var place = element.Position;
            element.Position = new(place.X + layer.Speed * way, isLockPositionY ? height : place.Y, place.Z);
        }
    }
}

public class ParallaxElement
{
    [Designer] SceneObject element;
    /// World units in each frame.
    [Designer] float speed;

    public SceneObject Element { get => element; set => element = value; }
    public float Speed => speed;
}
