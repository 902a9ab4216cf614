namespace Lavafall;

/// Says things in turn, over and over, from the start until the level is won or lost.
public sealed class KingCharacterSoundCreative : GameComponent
{
    [Designer] List<SoundCreativeUnit> listSoundIdle = [];
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] ScriptableEventAudio sfxPlayEvent;

    Tween talk;

    protected override void OnStarted()
    {
        var sounds = Sequence.Create(cycles: -1);
        foreach (var unit in listSoundIdle)
            sounds.ChainCallback(() => sfxPlayEvent.Raise(unit.sound)).ChainDelay(unit.duration);
        talk = sounds;
        Listen(winLevelEvent, loseLevelEvent, OnCheckEnd);
    }

    protected override void OnDestroyed() => OnCheckEnd();

    void OnCheckEnd() => talk.Stop();
}

/// A sound, and the seconds until the next one.
public class SoundCreativeUnit
{
    [Designer] public Audio sound;
    [Designer] public int duration = 5;
}
