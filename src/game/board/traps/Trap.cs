namespace Lavafall;

/// Hurts whoever walks into it. A bomb removes it.
public class Trap : GameComponent, IBomber, IThing
{
    Kind IThing.Is => Kind.Hazard;

    public SceneObject GameObj => SceneObject;
    public void Explode() => SceneObject.SetActive(false);
    public void Vibrate(Vector3 center, float force) { }
}
