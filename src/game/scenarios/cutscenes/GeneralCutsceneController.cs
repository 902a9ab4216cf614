/*
 * Gives cut-scenes the methods that their clips call for sounds, and in some scenes for an
 * animation, a twirl or a dialogue. Play raises the play event and keeps the handle it returns;
 * when the scene is destroyed, the kept handles are stopped together. A subclass that overrides
 * OnDestroyed has to call the base method, or its handles never reach the stop event.
 */
namespace Lavafall;

/// The sounds of a cut-scene. The clip calls for them; they end with the scene. The classes below say which there are.
public abstract class GeneralCutsceneController : GameComponent
{
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;

    readonly List<AudioHandle> handleSounds = [];

    protected void Play(Audio sound) => handleSounds.Add(sfxPlayEvent.Raise(sound));

    protected override void OnDestroyed() => CommonUtil.StopAllSound(handleSounds, sfxStopEvent);
}

public sealed class CutsceneDarkKingRunAway : GeneralCutsceneController
{
    [Designer] Audio soundCutscene;
    [Designer] Audio soundEscape;

    public void PlaySoundCutscene() => Play(soundCutscene);
    public void PlaySoundEscape() => Play(soundEscape);
}

public sealed class CutsceneDragonFlewAway : GeneralCutsceneController
{
    [Designer] Audio soundCutscene;

    public void PlaySoundCutscene() => Play(soundCutscene);
}

public sealed class CutsceneSuddenDeath : GeneralCutsceneController
{
    [Designer] SkeletalAnimation golem;
    [Designer] Audio soundJester;
    [Designer] Audio soundCutsceneSuddenDeath;

    public void PlaySoundJester() => Play(soundJester);
    public void PlaySoundCutsceneSuddenDeath() => Play(soundCutsceneSuddenDeath);
    public void SetGolemAnimation(string animation) => golem.AnimationName = animation;
}

/// What he dreams whirls around.
public sealed class CutsceneDarkKingSleep : GeneralCutsceneController
{
    const string AmountPropertyName = "_Twirl";

    [Designer] Audio soundCutscene;
    [Designer] Material twirlMaterial;
    [Designer] float timeTwirl = 1;
    [Designer] float maxTwirl = 5;

    public void PlaySoundCutscene() => Play(soundCutscene);
    /// <summary>
    /// OnStarted has set the property to 0, so with the defaults the twirl grows from 0 to 5 within
    /// one second.
    /// </summary>
    public void PlayTwirl() => Tween.Material(twirlMaterial, AmountPropertyName, maxTwirl, timeTwirl);

    protected override void OnStarted() => twirlMaterial[AmountPropertyName] = 0;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The value belongs to the material and can outlast this object. It is left at `maxTwirl`
        // however far the tween has come, and the next start sets it back to 0.
        twirlMaterial[AmountPropertyName] = maxTwirl;
    }
}

/// What the potion can do is told in three dialogues.
public sealed class CutscenePowerup : GeneralCutsceneController
{
    [Designer] Audio soundCutscene;
    [Designer] DialogueCutscene dialogueCutscene;
    [Designer] readonly LocaleText[] listScene1Texts = [];
    [Designer] readonly LocaleText[] listScene2Texts = [];
    [Designer] readonly LocaleText[] listScene3Texts = [];

    public void PlaySoundCutscene() => Play(soundCutscene);
    public void PlayText1() => Say(listScene1Texts);
    public void PlayText2() => Say(listScene2Texts);
    public void PlayText3() => Say(listScene3Texts);
    public void NextParagraph() => dialogueCutscene.DisplayNextParagraph();

    /// <summary>
    /// SetUpData drops what an earlier dialogue has left, so the call after it begins with the
    /// first paragraph. Two texts then need NextParagraph twice more, once for the second and once
    /// to close the box; a call during typing only completes the paragraph, and so one more is
    /// needed.
    /// </summary>
    void Say(LocaleText[] texts)
    {
        dialogueCutscene.SetUpData(texts);
        NextParagraph();
    }
}

/// Marks the scene in which the dark king comes back.
public sealed class CutsceneDarkKingReturn : GameComponent;
