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
        if (rubble != null) Rubble.Leave(rubble, Transform, bomb);
        SceneObject.SetActive(false);
    }

    public void Vibrate(Vector3 center, float force) { }
}
