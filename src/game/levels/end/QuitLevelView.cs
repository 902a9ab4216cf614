namespace Orvane.UI;

/// Asks whether the player really wants to leave or restart the level, because either costs a life. When the level
/// ends meanwhile, there is nothing left to ask.
public class QuitLevelView : View
{
    [Designer] LocaleTextComponent title, quitButtonText;
    [Designer] Button closeButton, quitLevelButton;
    [Designer] ScriptableEventNoParam quitLevelEvent, replayLevelEvent, showLifeShopPopupEvent;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] StringVariable quitLevelTypeVariable;
    [Designer] IntVariable timeRetryLevel;
    [Designer] LevelReports levelReports;
    [Designer] LifeCost lifeCost;
    [Designer] LocaleText quitLevelText, replayLevelText, quitText, replayText;

    bool isLevelEnded;

    bool IsQuit => quitLevelTypeVariable.Value == nameof(GameplayController.QuitLevelType.BackToMenu);

    protected override void OnCreated() => Listen(winLevelEvent, loseLevelEvent, SetIsLevelEnded);

    public override Task Initialize()
    {
        quitLevelButton.OnClick.Add(IsQuit ? Quit : Replay);
        closeButton.OnClick.Add(CloseByPlayer);
        title.Variable = IsQuit ? quitLevelText : replayLevelText;
        quitButtonText.Variable = IsQuit ? quitText : replayText;
        return Task.CompletedTask;
    }

    /// The scene change that follows takes the popup away.
    void Quit()
    {
        if (isLevelEnded) return;
        lifeCost.Pay("quit_level");
        timeRetryLevel.Value++;
        levelReports.Quit();
        quitLevelEvent.Raise();
    }

    /// Without a life, the shop opens over this popup.
    void Replay()
    {
        if (isLevelEnded) return;
        if (quitLevelTypeVariable.Value == nameof(GameplayController.QuitLevelType.EndPopup)) CloseByPlayer();
        else if (!lifeCost.CanPay) showLifeShopPopupEvent.Raise();
        else
        {
            lifeCost.Pay("replay_level");
            levelReports.Replay();
            replayLevelEvent.Raise();
            CloseByPlayer();
        }
    }

    void SetIsLevelEnded()
    {
        if (isLevelEnded) return;
        isLevelEnded = true;
        Leave().Forget();
    }

    /// This popup may still be on its way in, or lie under the shop.
    Task Leave() => Frames.Until(() =>
    {
        if (this != null) ClosePopup();
        return this == null;
    });
}
