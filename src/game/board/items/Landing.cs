using Lavafall.Engine;
using Lavafall.Engine.Particles;
using Orvane;

namespace Lavafall;

/// The weight of a heavy thing: where it lands hard, there is a thud and some dust.
public sealed class Landing : Component
{
    const float SecondsBetween = 0.25f;

    [Designer] float hardHit = 6;
    [Designer] ParticleSystem dust;
    [Designer] Audio sound;
    [Designer] ScriptableEventAudio sfxPlayEvent;

    float next;

    protected override void WhenContactEnter(Contact hit)
    {
        if (Time.Now < next || hit.RelativeVelocity.LengthSquared() < hardHit * hardHit) return;
        next = Time.Now + SecondsBetween;
        dust.Transform.Position = hit.Point.ToVector3();
        dust.Transform.EulerAngles = default;
        dust.Play();
        sfxPlayEvent.Raise(sound);
    }
}
