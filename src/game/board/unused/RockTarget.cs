/*
 * Breaks when the collider that enters has a Character on itself or above it; others are ignored.
 */
namespace Lavafall;

/// A rock that breaks when somebody walks into it.
public sealed class RockTarget : GameComponent
{
    [Designer] SceneObject render;
    [Designer] SceneObject fxBreak;
    [Designer] RigidBody rb;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundBreak;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.GetComponentInParent<Character>() == null) return;
        // Hiding the picture alone would leave an unseen body in the physics.
        rb.Simulated = false;
        render.SetActive(false);
        fxBreak.SetActive(true);
        sfxPlayEvent.Raise(soundBreak);
    }
}
