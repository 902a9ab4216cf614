namespace Lavafall;

/// The weight of a heavy thing: where it lands hard, there is a thud and some dust.
public sealed class Landing : GameComponent
{
    const float SecondsBetween = 0.25f;

    [Designer] float hardHit = 6;
    [Designer] ParticleSystem dust;
    [Designer] Audio sound;
    [Designer] ScriptableEventAudio sfxPlayEvent;

    float next;

    protected override void OnContactEnter(Contact hit)
    {
        if (Time.Now < next || hit.RelativeVelocity.LengthSquared() < hardHit * hardHit) return;
        if (hit.Point.Y > Transform.Position.Y) return;             // a shaking pin has thrown it against the ceiling
        next = Time.Now + SecondsBetween;
        dust.Transform.Position = hit.Point.ToVector3();
        dust.Transform.EulerAngles = default;
        dust.Play();
        sfxPlayEvent.Raise(sound);
    }
}
