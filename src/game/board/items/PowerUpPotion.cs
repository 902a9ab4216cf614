namespace Lavafall;

/// Goes up in an effect when the hero drinks it.
public sealed class PowerUpPotion : GameComponent
{
    [Designer] ParticleSystem fx;

    /// The effect stays where the potion was, whatever place is given.
    public void PlayFx(Vector2 playFxPosition)
    {
        fx.Transform.Parent = Transform.Parent;
        fx.SceneObject.SetActive(true);
        fx.Play();
        SceneObject.Destroy();
    }
}

/// Marks wood that can be lit.
public sealed class MatchItem : GameComponent;
