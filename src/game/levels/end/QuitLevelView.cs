namespace Orvane.UI;

/// Asks whether the player really wants to leave or restart the level, because either costs a life. When the level
/// ends meanwhile, there is nothing left to ask.
public class QuitLevelView : View
{
    [Designer] LocaleTextComponent title, quitButtonText;
    [Designer] Button closeButton, quitLevelButton;
    [Designer] ScriptableEventNoParam quitLevelEvent, replayLevelEvent;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] StringVariable quitLevelTypeVariable;
    [Designer] IntVariable timeRetryLevel;
    [Designer] LevelReports levelReports;
    [Designer] LifeCost lifeCost;
    [Designer] LifeWish lifeWish;
    [Designer] LocaleText quitLevelText, replayLevelText, quitText, replayText;
    [Designer] Round round;

    bool IsQuit => quitLevelTypeVariable.Value == nameof(GameplayController.QuitLevelType.BackToMenu);

    protected override void OnCreated() => Listen(winLevelEvent, loseLevelEvent, Leave);

    public override Task Initialize()
    {
        if (!round.IsOpen) Leave();                     // while it was loaded
        quitLevelButton.OnClick.Add(IsQuit ? Quit : Replay);
        closeButton.OnClick.Add(CloseByPlayer);
        title.Variable = IsQuit ? quitLevelText : replayLevelText;
        quitButtonText.Variable = IsQuit ? quitText : replayText;
        return Task.CompletedTask;
    }

    /// The scene change that follows takes the popup away.
    void Quit()
    {
        if (!round.IsOpen) return;
        lifeCost.Pay("quit_level");
        timeRetryLevel.Value++;
        levelReports.Quit();
        quitLevelEvent.Raise();
    }

    /// Without a life, the shop opens over this popup.
    void Replay()
    {
        if (!round.IsOpen) return;
        if (quitLevelTypeVariable.Value == nameof(GameplayController.QuitLevelType.EndPopup)) CloseByPlayer();
        else if (!lifeCost.CanPay) lifeWish.FillUpFor(Replay);
        else
        {
            lifeCost.Pay("replay_level");
            levelReports.Replay();
            replayLevelEvent.Raise();
            CloseByPlayer();
        }
    }

    /// This popup may still be on its way in, or lie under the shop.
    void Leave() => Frames.Until(() =>
    {
        if (this != null) ClosePopup();
        return this == null;
    }).Forget();
}
