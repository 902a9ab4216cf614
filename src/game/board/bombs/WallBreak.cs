namespace Lavafall;

/// A wall that bombs break.
public sealed class WallBreak : GameComponent, IBomber
{
    public SceneObject GameObj => SceneObject;

    public void Explode() => SceneObject.SetActive(false);
    public void Vibrate(Vector3 center, float force) { }
}
