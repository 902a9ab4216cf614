namespace Orvane.SceneFlow;

/// Tells the story to a player who begins with the first level and hasn't seen it. It decides when it starts.
public class CheckShowIntro : GameComponent
{
    /// Loaded only for those who see it.
    [Designer] string introTemplate = "screens/intro/intro";
    [Designer] SceneObject loadingScreen;
    [Designer] StringVariable remoteConfigIsShowIntro;
    [Designer] IntVariable currentLevelIndex;
    [Designer] BoolVariable isIntroCompleted;
    [Designer] BoolVariable isIntroSceneLoaded;
    [Designer] ScriptableTrackingNoParam loadingToIntroTracking;

    ContentHandle<SceneObject>? template;

    public bool IsTelling { get; private set; }

    bool IsNew => currentLevelIndex.Value == 0 && remoteConfigIsShowIntro.As<bool>() && !isIntroCompleted.Value;

    /// While the player still reads or waits.
    public void LoadAhead()
    {
        if (IsNew) template = Content.LoadTemplate(introTemplate);
    }

    protected override void OnStarted()
    {
        if (currentLevelIndex.Value != 0) return;
        loadingToIntroTracking.Track();
        if (IsNew) Tell().Forget();
        isIntroSceneLoaded.Value = true;
    }

    /// The story leads into the level and removes itself at its end.
    async Task Tell()
    {
        IsTelling = true;
        try
        {
            var story = await (template ?? Content.LoadTemplate(introTemplate));
            loadingScreen.SetActive(false);
            var intro = story.Copy(Transform);
            await Frames.Until(() => intro == null);
        }
        finally { IsTelling = false; }
    }
}
