using Lavafall;
using Lavafall.Engine;
using Orvane.UI;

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

    protected override void WhenCreated()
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
        await Preparation.Start("ui", "pieces");
        await Frames.Until(() => loadLevelCompleted.Value);
        loadingController.CallLoading();
        await Frames.Until(() => loadingCompleted.Value);

        if (GameStart.Level != null) await Show("gameplay");
        else if (!await TellStory())
        {
            await SceneTransitionPopup.Cover(isOpen: true);
            await Show(currentLevelIndex.Value == 0 ? "gameplay" : SceneLoader.Home);
        }
        loadingContainer.Destroy();
        intro.SceneObject.Destroy();
    }

    /// True when there was one to tell. It changes the scene itself when it is over.
    async Task<bool> TellStory()
    {
        intro.SceneObject.SetActive(true);
        await Frames.Next();
        if (!intro.IsTelling)
        {
            isIntroCompleted.Value = true;
            return false;
        }
        loadingContainer.SetActive(false);
        await Frames.Until(() => !intro.IsTelling && !SceneLoader.IsChanging);
        return true;
    }

    async Task Show(string scene)
    {
        isIntroCompleted.Value = true;
        changeSceneEvent.Raise(scene);
        await Frames.Until(static () => !SceneLoader.IsChanging);
    }
}
