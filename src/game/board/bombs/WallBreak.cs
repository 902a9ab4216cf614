namespace Lavafall;

/// A wall that bombs break.
public sealed class WallBreak : GameComponent, IBomber
{
    /// Its stones, each in its place.
    [Designer] SceneObject? rubble;

    public SceneObject GameObj => SceneObject;

    public void Explode() => Explode(SceneObject);

    public void Explode(SceneObject bomb)
    {
        // A high one is made of two halves, and the upper hangs on the lower.
        foreach (var half in SceneObject.GetComponentsInChildren<BoxCollider>())
        {
            half.Transform.Parent = Transform.Parent;
            if (rubble != null) Rubble.Leave(rubble, half.Transform, bomb);
            half.SceneObject.SetActive(false);
        }
    }

    /// How far it is from there to bricks that stand, and are no loose stone; null when there are none.
    internal static float? Find(Vector2 from, Vector2 side, float most) =>
        Physics.FindObstacle(from, side, most, 1 << BoardLayers.Stone, out var bricks) && bricks.Collider.Body == null ? bricks.Distance : null;

    public void Vibrate(Vector3 center, float force) { }
}
