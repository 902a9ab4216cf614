namespace Lavafall;

/// Fires that go out when enough water has come, and not before: then the level is won.
public sealed class ContainerExtinguishFire : WaterPlace
{
    const float Hiss = 0.05f;

    /// The flames are seen to die.
    const float SecondsToDie = 0.9f;

    [Designer] ParticleSystem[] parentFireFxs;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundFireExtinguish;

    protected override void OnExtinguished()
    {
        foreach (var fire in parentFireFxs)
        {
            fire.Loop = false;
            foreach (var child in fire.Transform.Children)
                if (child.SceneObject.GetComponent<ParticleSystem>() is { } part) part.Loop = false;
        }
        After(SecondsToDie, winLevelEvent.Raise);
    }

    protected override void OnSplash()
    {
        if (BoardChance.Passes(Hiss)) sfxPlayEvent.Raise(soundFireExtinguish);
    }
}
