/*
 * Potion events raised elsewhere switch on the visual of hero or enemy, and only the hero's also
 * swaps the audio. The handle of the running tune and the flag for paused music are kept between
 * events, so that one stop method can undo both, whichever event calls it first.
 */
namespace Lavafall;

/// The show when somebody drinks a potion of strength: for a hero his new form, and a tune in place of the music. The
/// music comes back when the level is won or lost, and when something else covers the board.
public sealed class CharacterPowerUpController : GameComponent
{
    const float SizeOnTablets = 1.4f;

    [Designer] SceneObject enemyVisual;
    [Designer] SceneObject playerVisual;
    [Designer] SkeletalGraphic supermanPopup;
    [Designer] ScriptableEventNoParam playerGetSuperEvent;
    [Designer] ScriptableEventNoParam enemyGetSuperEvent;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] Round round;
    [Designer] ScriptableEventNoParam showCutsceneEvent;
    [Designer] ScriptableEventNoParam showChessTowerPopupEvent;
    [Designer] ScriptableEventAudioHandle? eventPauseMusic;
    [Designer] ScriptableEventAudioHandle eventResumeMusic;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;
    [Designer] Audio soundBgPowerup;

    AudioHandle playing = AudioHandle.invalid;
    /// <summary>
    /// True only after this component has asked for the pause, so that music it didn't pause isn't
    /// resumed.
    /// </summary>
    bool isMusicPaused;

    public void OnPlayerGetSuperEvent()
    {
        playerVisual.SetActive(true);
        if (DeviceTypeChecker.IsTablet) playerVisual.Transform.LocalScale = new(SizeOnTablets);
        supermanPopup.Play("animation");
        // Must come before the handle is overwritten, or the earlier tune could no longer be
        // stopped. It also runs when the round isn't open; then the new form is shown without a
        // tune.
        StopAudioBackgroundPowerUp();                       // another hero's
        if (!round.IsOpen) return;
        isMusicPaused = eventPauseMusic != null;
        eventPauseMusic.Alive()?.Raise(AudioHandle.invalid);
        playing = sfxPlayEvent.Raise(soundBgPowerup);
    }

    public void OnEnemyGetSuperEvent() => enemyVisual.SetActive(true);

    /// <summary>
    /// Can be called repeatedly: the first call resets handle and flag, so a win followed by
    /// destruction resumes the music once.
    /// </summary>
    public void StopAudioBackgroundPowerUp()
    {
        if (playing.audio != null) sfxStopEvent.Raise(playing);
        if (isMusicPaused) eventResumeMusic.Raise(AudioHandle.invalid);
        (playing, isMusicPaused) = (AudioHandle.invalid, false);
    }

    protected override void OnCreated()
    {
        Listen(startLevelEvent, StopAudioBackgroundPowerUp);
        Listen(winLevelEvent, loseLevelEvent, StopAudioBackgroundPowerUp);
        Listen(playerGetSuperEvent, OnPlayerGetSuperEvent);
        Listen(enemyGetSuperEvent, OnEnemyGetSuperEvent);
        Listen(showCutsceneEvent, StopAudioBackgroundPowerUp);
        Listen(showChessTowerPopupEvent, StopAudioBackgroundPowerUp);
    }

    /// <summary>
    /// Without this, a tune still running would lose the only handle kept here, and the music would
    /// get no resume from here.
    /// </summary>
    protected override void OnDestroyed() => StopAudioBackgroundPowerUp();
}
