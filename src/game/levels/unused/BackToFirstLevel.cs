namespace Orvane.LevelSystem;

/// Sends a player who has reached the last level back to the first. Only for a game whose end does not loop by itself.
public class NewGamePlusManager : GameComponent
{
    [Designer] IntVariable currentLevelIndex;
    [Designer] ScriptableEventLoadLevel eventLoadLevel;
    [Designer] LevelSetting levelSetting;

    public static event Action? showNewGamePlusNotificationEvent;

    protected override void OnStarted()
    {
        if (currentLevelIndex.Value < levelSetting.TotalLevel - 1)
        {
            SceneObject.Destroy();
            return;
        }
        showNewGamePlusNotificationEvent?.Invoke();
        currentLevelIndex.Value = 0;
        eventLoadLevel.Raise(0)!.Forget();
    }
}
