/*
 * Starts an intro's sounds through Play and keeps the handle that each start returns, which the
 * matching stop hands to sfxStopEvent. A new start overwrites the handle, so a stop concerns the
 * latest start.
 */
namespace Orvane.SceneFlow;

// Voices of an intro that has more of them.
public partial class IntroSound
{
    [Designer] Audio? soundBackground;
    [Designer] Audio? soundPhantomBreath;
    [Designer] Audio? soundGrandma;
    AudioHandle _background, _phantomBreath, _grandma;

    public void PlayIntroSoundBackground() => _background = Play(soundBackground);
    public void StopIntroSoundBackground() => sfxStopEvent.Raise(_background);
    public void PlaySoundPhantomBreath() => _phantomBreath = Play(soundPhantomBreath);
    public void StopSoundPhantomBreath() => sfxStopEvent.Raise(_phantomBreath);
    public void PlaySoundGrandma() => _grandma = Play(soundGrandma);
    public void StopSoundGrandma() => sfxStopEvent.Raise(_grandma);
    public void StopSoundPhantomVoice() => sfxStopEvent.Raise(_phantomVoice);
}
