namespace Lavafall;

/// The blow from afar of somebody with superpower, or with a sword. It appears on its target, flashes and is gone.
public sealed class SupermanPowerBall : GameComponent, IThing
{
    Kind IThing.Is => isSword ? Kind.SwordBlow : Kind.PowerBlow;

    const float Duration = 0.3f;

    [Designer] ParticleSystem lightEffect;
    /// Who is struck falls, and doesn't burn.
    [Designer] bool isSword;

    /// A copy of this one strikes there.
    public void Strike(Vector3 place, Transform? parent)
    {
        var ball = SceneObject.Copy(parent);
        ball.Transform.Position = place;
        ball.SetActive(true);
        ball.GetComponent<SupermanPowerBall>()!.Shoot(place);
    }

    public void Shoot(Vector3 position) => Explode();

    public void Explode()
    {
        lightEffect.Transform.Parent = Transform.Parent;
        lightEffect.SceneObject.SetActive(true);
        After(Duration, () => SceneObject.SetActive(false));
    }
}
