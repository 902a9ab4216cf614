namespace Lavafall;

/// Fires that burn out when water comes. Enough of it wins the level.
public sealed class ContainerExtinguishFire : WaterPlace
{
    const float Hiss = 0.05f;

    [Designer] ParticleSystem[] parentFireFxs;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundFireExtinguish;

    protected override void OnExtinguished() => winLevelEvent.Raise();

    protected override void OnFirstDrop()
    {
        foreach (var fire in parentFireFxs)
        {
            fire.Loop = false;
            foreach (var child in fire.Transform.Children)
                if (child.SceneObject.GetComponent<ParticleSystem>() is { } part) part.Loop = false;
        }
    }

    protected override void OnSplash()
    {
        if (BoardChance.Passes(Hiss)) sfxPlayEvent.Raise(soundFireExtinguish);
    }
}
