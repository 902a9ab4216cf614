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

    public void Vibrate(Vector3 center, float force) { }
}
