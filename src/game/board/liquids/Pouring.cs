namespace Lavafall;

/// The sound of liquids that pour: it begins when many drops fall at once, and ends when only some still do.
public sealed class Pouring : GameComponent
{
    const float FallingSpeed = 4.5f;
    const int Many = 15, Few = 2;

    /// Of the change in each frame: a gap in the stream is no silence yet.
    const float Haste = 0.05f;

    [PerGame] static int falling;

    [Designer] Audio sound;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;

    AudioHandle playing = AudioHandle.invalid;
    float strength;
    bool isHeard;

    /// Every drop tells its speed in every frame.
    internal static void Note(RigidBody drop)
    {
        if (drop.Velocity.Y < -FallingSpeed) falling++;
    }

    protected override void LateTick()
    {
        strength += (falling - strength) * Haste;
        falling = 0;
        if (!isHeard && strength > Many)
        {
            isHeard = true;
            playing = sfxPlayEvent.Raise(sound);
        }
        else if (isHeard && strength < Few) Stop();
    }

    protected override void OnDisabled() => Stop();

    void Stop()
    {
        if (isHeard) sfxStopEvent.Raise(playing);
        isHeard = false;
    }
}
