namespace Orvane.SceneFlow;

// The popups that other parts of the game ask for while a level is on the stage.
public partial class GameplayController
{
    [Designer] string popupRate = "RatePopup";
    [Designer] string popupQuitLevel = "QuitLevelPopup";
    [Designer] string popupSetting = "setting_popup";
    [Designer] string popupLifeShop = "LifeShopPopup";
    [Designer] string popupChessTower = "ChessTowerPopup";
    [Designer] string popupWanted = "WantedPopup";
    [Designer] ScriptableEventNoParam showRatePopupEvent;
    [Designer] ScriptableEventNoParam showLifeShopPopupEvent;
    [Designer] ScriptableEventNoParam showChessTowerPopupEvent;
    [Designer] ScriptableEventNoParam showWantedPopupEvent;
    [Designer] ScriptableEventNoParam backToHomeAfterShowChessTowerLevelEvent;
    [Designer] ScriptableEventNoParam enableWinNativeAdEvent;
    [Designer] WantedContainer wantedContainer;

    void ListenToPopups()
    {
        Listen(showRatePopupEvent, ShowRatePopup);
        Listen(showLifeShopPopupEvent, ShowLifeShopPopup);
        Listen(showChessTowerPopupEvent, OnShowChessTowerPopup);
        Listen(showWantedPopupEvent, ShowWantedPopup);
        Listen(backToHomeAfterShowChessTowerLevelEvent, BackToHomeAfterShowChessTowerLevelEvent);
    }

    /// The buttons can still be pressed while they slide away from an ended level, or from a cut-scene: behind the
    /// settings, its time would stand still.
    public void ShowQuitLevelPopup() => ShowWhilePlaying(popupQuitLevel);
    public void ShowSettingPopup() => ShowWhilePlaying(popupSetting);

    void ShowWhilePlaying(string popup)
    {
        if (round.IsOpen && stage.Level != null) Show(popup, BringAdBack);
    }

    /// Nobody who has begun to play is asked: his victory would come behind it.
    public void ShowRatePopup()
    {
        if (!Data.Load("is_rate_game", false) && !round.HasMoved) Show(popupRate, BringAdBack);
    }

    public void ShowLifeShopPopup() => Show(popupLifeShop, BringAdBack);
    public void OnShowChessTowerPopup() => Show(popupChessTower, BringAdBack);

    public void BackToHomeAfterShowChessTowerLevelEvent() => Show(popupChessTower, popup =>
        popup.SceneObject.GetComponentInChildren<ILeadsHome>(includeInactive: true)?.SetBackToHomeWhenFinish());

    public void ShowWantedPopup()
    {
        if (wantedContainer.GetWantedUnitDataInLevel() != null) Show(popupWanted);
    }

    static void Show(string popup, Action<Popup>? onLoad = null) => PopupContainer.Main.TryPush(popup, onLoad);

    /// Popups lie over the native ad, which makes way for them.
    void BringAdBack(Popup popup) => popup.AddLifecycleEvent(onDidPopExit: enableWinNativeAdEvent.Raise);
}
