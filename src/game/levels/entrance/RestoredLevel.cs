namespace Orvane.LevelSystem;

/// After a backup has been restored, loads the level that the player has got to: home leads into the last loaded one.
public class RestoredLevel : GameComponent
{
    [Designer] IntVariable levelCurrentIndex;
    [Designer] ScriptableEventLoadLevel eventLoadLevel;
    [Designer] LevelSetting levelSetting;

    protected override void OnCreated() => Data.OnRestoreEvent += LoadSoon;
    protected override void OnDestroyed() => Data.OnRestoreEvent -= LoadSoon;

    /// A moment later, when every variable has its restored value.
    void LoadSoon() => After(0, () =>
    {
        SavedLevel.BringIntoRange(levelCurrentIndex, levelSetting.TotalLevel);
        eventLoadLevel.Load(levelCurrentIndex.Value).Forget();
    });
}
