using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// Tells the story to a player who begins with the first level and hasn't seen it. It decides when it starts.
public class CheckShowIntro : GameComponent
{
    [Designer] SceneObject introTemplate;
    [Designer] StringVariable remoteConfigIsShowIntro;
    [Designer] IntVariable currentLevelIndex;
    [Designer] BoolVariable isIntroCompleted;
    [Designer] BoolVariable isIntroSceneLoaded;
    [Designer] ScriptableTrackingNoParam loadingToIntroTracking;

    SceneObject? intro;

    /// The story removes itself at its end.
    public bool IsTelling => intro != null;

    protected override void WhenStarted()
    {
        if (currentLevelIndex.Value != 0) return;
        loadingToIntroTracking.Track();
        if (remoteConfigIsShowIntro.As<bool>() && !isIntroCompleted.Value) intro = introTemplate.Copy(Transform);
        isIntroSceneLoaded.Value = true;
    }
}
