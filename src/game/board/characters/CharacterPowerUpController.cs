using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Orvane;
using Orvane.Skeletal;

namespace Lavafall;

/// The show when somebody drinks a potion of strength: for a hero his new form, and a tune in place of the music. The
/// tune ends with a loss, and when something else covers the board.
public sealed class CharacterPowerUpController : EngineComponent
{
    const float SizeOnTablets = 1.4f;

    [Designer] SceneObject enemyVisual;
    [Designer] SceneObject playerVisual;
    [Designer] SkeletalGraphic supermanPopup;
    [Designer] ScriptableEventNoParam playerGetSuperEvent;
    [Designer] ScriptableEventNoParam enemyGetSuperEvent;
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] ScriptableEventNoParam showCutsceneEvent;
    [Designer] ScriptableEventNoParam showChessTowerPopupEvent;
    [Designer] ScriptableEventAudioHandle? eventPauseMusic;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;
    [Designer] Audio soundBgPowerup;

    AudioHandle playing;

    public void OnPlayerGetSuperEvent()
    {
        playerVisual.SetActive(true);
        if (DeviceTypeChecker.IsTablet) playerVisual.Transform.LocalScale = new(SizeOnTablets);
        supermanPopup.Play("animation");
        eventPauseMusic.Alive()?.Raise(default);
        playing = sfxPlayEvent.Raise(soundBgPowerup);
    }

    public void OnEnemyGetSuperEvent() => enemyVisual.SetActive(true);

    public void StopAudioBackgroundPowerUp()
    {
        if (playing.audio != null) sfxStopEvent.Raise(playing);
    }

    protected override void WhenCreated()
    {
        Listen(playerGetSuperEvent, OnPlayerGetSuperEvent);
        Listen(enemyGetSuperEvent, OnEnemyGetSuperEvent);
        Listen(loseLevelEvent, StopAudioBackgroundPowerUp);
        Listen(showCutsceneEvent, StopAudioBackgroundPowerUp);
        Listen(showChessTowerPopupEvent, StopAudioBackgroundPowerUp);
    }

    protected override void WhenDestroyed() => StopAudioBackgroundPowerUp();
}

/// Who has superpower, for those who hold this asset.
public sealed class PoweredUpCharacterObserver : DataAsset
{
    public GameComponent? PoweredUpCharacter { get; set; }
}
