namespace Orvane.SceneFlow;

// Sounds that have to end before what started them is gone.
public static partial class CommonUtil
{
    public static void StopAllSound(List<AudioHandle>? sounds, ScriptableEventAudioHandle? stopSoundEvent)
    {
        if (sounds == null || stopSoundEvent == null) return;
        foreach (var sound in sounds) stopSoundEvent.Raise(sound);
    }
}
