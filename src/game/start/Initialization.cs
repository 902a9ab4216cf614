namespace Orvane.SceneFlow;

/// Leads from the start of the program into the game. It waits until everything is ready and the loading bar is full,
/// lets a new player see the story, and opens the home scene, or the very first level.
public class Initazation : GameComponent
{
    const string BeenHereKey = "IS_ALREADY_GO_TO_LOADING_SCENE";

    [Designer] SceneObject loadingContainer;
    [Designer] Loading loadingController;

    /// Asleep until the bar is full.
    [Designer] CheckShowIntro intro;
    [Designer] ScriptableEventString changeSceneEvent;
    [Designer] IntVariable currentLevelIndex;
    [Designer] BoolVariable loadingCompleted;
    [Designer] BoolVariable loadLevelCompleted;
    [Designer] BoolVariable isIntroCompleted;
    [Designer] BoolVariable localizationInitialized;
    [Designer] ScriptableTrackingNoParam firstTimeOpenLoadingSceneTracking;

    protected override void OnCreated()
    {
        if (!Data.Load(BeenHereKey, false))
        {
            firstTimeOpenLoadingSceneTracking.Track();
            Data.Save(BeenHereKey, true);
        }
        UserData.LoadLanguageSetting(LocaleSettings.DetectDeviceLanguage);
        localizationInitialized.Value = true;
        GameStart.EndWith(LoadNextScene());
    }

    public async Task LoadNextScene()
    {
        var scene = GameStart.Level != null || currentLevelIndex.Value <= 0 ? "gameplay" : SceneLoader.Home;
        if (GameStart.Level == null) intro.LoadAhead();
        var ahead = Content.LoadTemplate("scenes/" + scene);                    // beside the level
        await Frames.Until(() => loadLevelCompleted.Value && Preparation.Progress == 1);
        loadingController.CallLoading();
        if (GameStart.Level != null) await ahead;            // whoever asked for a level doesn't want to end at home
        await Frames.Until(() => loadingCompleted.Value && ahead.IsDone);
        await GameStart.Prepared;

        if (scene != SceneLoader.Home)
        {
            EntryPoint.Leave();
            await Preparation.ShowEverything();
        }
        if (GameStart.Level != null || !await TellStory())
        {
            isIntroCompleted.Value = true;
            changeSceneEvent.Raise(scene);
            // The loading screen is what covers this change.
            await Frames.Until(static () => !SceneLoader.IsChanging);
        }
        EntryPoint.Leave();
        loadingContainer.Destroy();
        intro.SceneObject.Destroy();
    }

    /// True when there was one to tell: it has changed the scene itself.
    async Task<bool> TellStory()
    {
        var isKnown = isIntroCompleted.Value;
        if (!isKnown) GameStart.Complete();
        intro.SceneObject.SetActive(true);
        await Frames.Next();
        await Frames.Until(() => !intro.IsTelling && !SceneLoader.IsChanging);
        return !isKnown && isIntroCompleted.Value;
    }
}
