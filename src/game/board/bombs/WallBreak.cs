using Lavafall.Engine;

namespace Lavafall;

/// A wall that bombs break.
public sealed class WallBreak : Component, IBomber
{
    public SceneObject GameObj => SceneObject;

    public void Explode() => SceneObject.SetActive(false);
    public void Vibrate(Vector3 center, float force) { }
}
