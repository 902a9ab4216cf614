/*
 * Runs one cut-scene at a time. OnCutSceneEvent looks up the entry for the current level, copies
 * the scene at the same index and hands it Complete as its callback. Complete is reached from the
 * scene or from Skip, and acts only while `cutSceneCurrent` is set. The type of the entry then
 * decides whether the way leads home or, behind the curtain, to `onNextLevelEvent`; End removes
 * the scene in both cases. The pictures are prepared earlier, on creation and when the level index
 * changes.
 */
namespace Lavafall;

/// Plays the short scene that tells what has happened before a level, and then leads into the level. The player can skip
/// it.
public sealed class CutSceneController : GameComponent, IFieldHooks
{
    const float MusicFadesAfter = 0.1f, SecondsToGrow = 0.5f;

    [Designer] ScriptableEventNoParam cutSceneEvent;
    [Designer] ScriptableEventNoParam onNextLevelEvent;
    [Designer] IntVariable levelMode;
    [Designer] IntVariable currentLevelIndex;
    [Designer] ListCutSceneData listCutSceneData;
    [Designer] ScriptableEventAudioHandle eventPauseMusic;
    [Designer] ScriptableEventAudioHandle eventResumeMusic;
    [Designer] ScriptableEventNoParam hideUIGameplayEvent;
    [Designer] ScriptableEventNoParam showUIGameplayEvent;
    [Designer] ScriptableTrackingFirebaseOneParam skipCutsceneTracking;
    [Designer] Curtain curtain;
    [Designer] WayHome wayHome;
    /// Carries the skip button.
    [Designer] UIRect canvas;
    [Designer] Button skipButton;
    [Designer] float offerSkipAfter = 2;
    /// The scene of each entry of `listCutSceneData`.
    [Designer(OnDemand = true)] readonly List<CutsceneUnit> listCutScene = [];

    readonly List<Tween> tweens = [];
    CutsceneUnit? cutSceneCurrent;
    CutSceneData entry;

    public static event Action? cutsceneCompletedEvent;

    public bool IsPlaying => cutSceneCurrent != null;

    void IFieldHooks.AfterFieldsLoaded()
    {
        // One index serves both lists, so a mismatch would otherwise show up only when a level
        // comes whose scene is missing. Five entries with four scenes already throw here.
        if (listCutSceneData is { } table && table.data.Count != listCutScene.Count)
            throw new ArgumentException($"There are {listCutScene.Count} cut-scenes for the {table.data.Count} entries of "
                + $"{table.Name}; give each entry one.");
    }

    protected override void OnCreated()
    {
        Listen(cutSceneEvent, OnCutSceneEvent);
        Listen(currentLevelIndex, _ => LoadPictures());
        LoadPictures();
        skipButton.OnClick.Add(Skip);
        canvas.SceneObject.SetActive(false);
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    /// The place of the scene before the level that comes now, or -1.
    int Coming => LevelUtil.IsNormalLevel(levelMode) ? listCutSceneData.Find(currentLevelIndex) : -1;

    /// The player still sees how he has won, or the curtain.
    void LoadPictures()
    {
        if (Coming is >= 0 and var index) Preparation.OfShown(listCutScene[index].SceneObject).Forget();
    }

    public void OnCutSceneEvent()
    {
        var index = Coming;
        if (index < 0) return;
        entry = listCutSceneData.data[index];
        // A skip within the first 0.1 seconds has already resumed the music. Pausing it after that
        // would leave it silent, so the check drops the late pause.
        After(MusicFadesAfter, () =>
        {
            if (cutSceneCurrent != null) eventPauseMusic.Raise(AudioHandle.invalid);
        });
        hideUIGameplayEvent.Raise();
        TurnOffCutScene();
        cutSceneCurrent = listCutScene[index].SceneObject.Copy(Transform).GetComponent<CutsceneUnit>()!;
        cutSceneCurrent.ShowCutscene(Complete);
        DelayShowSkipButton();
    }

    public void Skip()
    {
        if (cutSceneCurrent is not { } scene) return;
        skipCutsceneTracking.Track(scene.Name);
        scene.Skip();
        Complete();                             // unless the scene has done so itself
    }

    void DelayShowSkipButton()
    {
        // A countdown left from an earlier scene would bring the button up too soon in this one.
        // With the default delay the button appears after 2 seconds and takes clicks after 2.5,
        // when it has grown to full size.
        CommonUtil.StopAllTweens(tweens);
        canvas.SceneObject.SetActive(true);
        skipButton.SceneObject.SetActive(false);
        skipButton.Interactable = false;
        skipButton.Transform.LocalScale = new(0, 0, 1);
        tweens.Add(Tween.Delay(offerSkipAfter, () =>
        {
            skipButton.SceneObject.SetActive(true);
            tweens.Add(Tween.Scale(skipButton.Transform, 1, SecondsToGrow).OnComplete(() => skipButton.Interactable = true));
        }, this));
    }

    /// Once for each scene.
    void Complete()
    {
        if (cutSceneCurrent is not { } scene) return;
        // Cleared before any event goes out, so that listeners find IsPlaying false and a second
        // call returns above. `scene` still holds the object for End, which runs later.
        cutSceneCurrent = null;
        eventResumeMusic.Raise(AudioHandle.invalid);
        cutsceneCompletedEvent?.Invoke();
        if (entry.type == ECutSceneType.GO_HOME)
        {
            entry.IsOver = true;
            wayHome.Go(End).Forget();
        }
        else curtain.Hide(() =>
        {
            End();
            onNextLevelEvent.Raise();
            showUIGameplayEvent.Raise();
        });

        void End()
        {
            canvas.SceneObject.SetActive(false);
            scene.SceneObject.DestroyNow();         // or it might still begin
        }
    }

    void TurnOffCutScene()
    {
        cutSceneCurrent.Alive()?.SceneObject.Destroy();
        cutSceneCurrent = null;
    }
}
