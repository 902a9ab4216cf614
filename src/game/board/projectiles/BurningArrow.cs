/*
 * Bullet calls CheckCollision only for a shot arrow and a layer in its mask; physics then stops,
 * so the arrow stays where it hit while the explosion replaces its default effect.
 */
namespace Lavafall;

/// The burning arrow of an archer with superpower. It explodes.
public sealed class ArrowAcherSuper : Bullet, IThing
{
    Kind IThing.Is => Kind.BurningArrow;

    [Designer] SceneObject effectDefault;
    [Designer] SceneObject effectExplosion;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundExplode;

    protected override void CheckCollision(Collider collider)
    {
        rigidbody2D.Simulated = false;
        sfxPlayEvent.Raise(soundExplode);
        effectDefault.SetActive(false);
        effectExplosion.SetActive(true);
    }
}
