/*
 * Plays the story as one clip, while the base class times its end, offers the skip, leads into the
 * level and calls back here to silence the sounds.
 */
namespace Orvane.SceneFlow;

/// The intro as a scene that is played: the clip "Intro" moves everything and calls the sounds at their moments.
public class IntroController : Intro
{
    const string Clip = "Intro";

    [Designer] KeyframeAnimator introAnimator;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;
    [Designer] Audio soundIntro;
    [Designer] Audio soundBomb;
    [Designer] Audio soundDragonFly;

    AudioHandle _handleAudio = AudioHandle.invalid, _handleDragonFly = AudioHandle.invalid;

    protected override float SkipFade => 0.5f;

    protected override void Begin()
    {
        introAnimator.Play(Clip);
        // Taken from the clip itself, so the level follows at its end however long it is.
        EndAfter(introAnimator.GetAnimationLenght(Clip));
    }

    public void PlaySound() => _handleAudio = sfxPlayEvent.Raise(soundIntro);
    public void PlaySoundBomb() => sfxPlayEvent.Raise(soundBomb);
    public void PlaySoundDragonFly() => _handleDragonFly = sfxPlayEvent.Raise(soundDragonFly);

    protected override void StopAudio()
    {
        // A skip comes here twice, from Skip and again from ToGameplay, with the same handles; the
        // bomb's handle isn't kept, so it isn't among them.
        foreach (var sound in (ReadOnlySpan<AudioHandle>)[_handleAudio, _handleDragonFly])
            if (sound.audio != null) sfxStopEvent.Raise(sound);
    }
}
