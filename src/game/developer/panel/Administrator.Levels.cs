/*
 * Moves the game to another level by its index, counted from zero, or raises the event that wins
 * or loses the present one. The next, previous and jump buttons go through GoToLevel, which loads
 * first and only then stores the index, closes the end popups and raises its events. One move runs
 * at a time, guarded by isLoading.
 */
namespace Orvane.SceneFlow;

// From one level to any other, and to its end.
public partial class Administrator
{
    [Designer] InputField inputLevelIndex;
    [Designer] ScriptableEventLoadLevel loadLevelEvent;
    [Designer] ScriptableEventNoParam reCreateLevelLoadedEvent, setDefaultCameraEvent, showUiGameplayEvent;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] ScriptableEventAudioHandle eventResumeMusic;
    [Designer] IntVariable currentLevelIndex;
    [Designer] LevelSetting levelSetting;
    [Designer] LevelReports levelReports;

    bool isLoading;

    public void OnButtonNextLevelClicked() => GoToLevel(currentLevelIndex.Value + 1).Forget();
    public void OnButtonPreviousLevelClicked() => GoToLevel(Math.Max(currentLevelIndex.Value - 1, 0)).Forget();

    public void OnButtonJumpToLevelClicked()
    {
        // The field counts from 1, the index from 0: of 50 levels, a typed 99 becomes 50 and then
        // index 49, and a typed 0 gives index 0.
        if (Typed(inputLevelIndex) is { } level) GoToLevel(Math.Clamp(level, 1, levelSetting.TotalLevel) - 1).Forget();
    }

    public void OnButtonWinLevelClicked() => winLevelEvent.Raise();
    public void OnButtonLoseLevelClicked() => loseLevelEvent.Raise();

    /// A level that can't be loaded changes nothing.
    async Task GoToLevel(int index)
    {
        // A click during a load is dropped, not queued; the finally below frees the flag also when
        // the load gives null or throws.
        if (isLoading) return;
        isLoading = true;
        try
        {
            if (await loadLevelEvent.Load(index) == null) return;
            // Quit runs while currentLevelIndex still holds the level that is being left.
            levelReports.Quit();
            currentLevelIndex.Value = index;
            bannerVariable.Hide();
            Close<WinView>();
            Close<LoseView>();
            setDefaultCameraEvent.Raise();
            reCreateLevelLoadedEvent.Raise();
            showUiGameplayEvent.Raise();
            eventResumeMusic.Raise(AudioHandle.invalid);
            ShowPresentValues();
        }
        finally { isLoading = false; }
    }

    /// The popups at the end of a level stand in its scene.
    static void Close<T>() where T : View => Runtime.Current.Scenes.FindFirst<T>()?.SceneObject.SetActive(false);
}
