namespace Lavafall;

/// Beside a tutorial: it comes only the first time that somebody plays its level.
public sealed class TutorialShowOneTime : GameComponent
{
    [Designer] IntVariable levelCurrentIndex;
    /// Begins the name under which it is noted in the save file; the level's index follows.
    [Designer] string key = "isShowTutorial";

    CommonLevelTutorial? commonLevelTutorial;

    protected override void OnCreated() => commonLevelTutorial = GetComponent<CommonLevelTutorial>();

    protected override void OnStarted()
    {
        var index = levelCurrentIndex.Value;
        if (!IsShowTutotial(index))
        {
            SetIsShowTutotial(index);
            return;
        }
        commonLevelTutorial.Alive()?.HideTutorial();
        SceneObject.Destroy();
    }

    public bool IsShowTutotial(int levelIndex) => Data.Load(key + levelIndex, false);
    public void SetIsShowTutotial(int levelIndex) => Data.Save(key + levelIndex, true);
}
