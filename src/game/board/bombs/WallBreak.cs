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
        if (rubble != null)
        {
            var stones = rubble.Copy(Transform.Parent);
            (stones.Transform.LocalPosition, stones.Transform.LocalEulerAngles) = (Transform.LocalPosition, Transform.LocalEulerAngles);
            stones.Transform.LocalScale = Transform.LocalScale;
            stones.Need<Rubble>().Burst(bomb.Transform.Position2D);
        }
        SceneObject.SetActive(false);
    }

    public void Vibrate(Vector3 center, float force) { }
}
