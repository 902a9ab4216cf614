using Lavafall.Engine;
using Orvane.LevelSystem;
using Orvane.Tracking;
using Orvane.UI;

namespace Orvane.SceneFlow;

/// Runs the home scene: shows which level is next and leads into it, or to the shop for lives when none is left.
public class MenuController : GameComponent
{
    const float LockTime = 0.5f;

    [Designer] Button buttonTapToPlay;
    [Designer] Button buttonBuyMoreLife;
    [Designer] LocaleTextComponent localeTextLevel;
    [Designer] string popupLifeShop = "LifeShopPopup";

    [Designer] LifeCost lifeCost;
    [Designer] IntVariable levelMode;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] StringVariable typeStartLevel;
    [Designer] ChessTowerContainer chessTowerContainer;

    [Designer] ScriptableEventNoParam goToGameplayFromMenuEvent;
    [Designer] ScriptableEventNoParam showLifeShopPopupEvent;
    [Designer] ScriptableEventNoParam? disableNativeAdMenuEvent;
    [Designer] ScriptableEventNoParam? endbleNativeAdMenuEvent;
    [Designer] ScriptableEventLoadLevel eventLoadLevel;
    [Designer] ScriptableEventString changeSceneEvent;
    [Designer] ScriptableTrackingFirebaseThreeParam costCenterButtonClickTracking;

    bool isPlayLevel;

    protected override void WhenCreated()
    {
        Listen(goToGameplayFromMenuEvent, OnButtonTapToPlayPressed);
        Listen(showLifeShopPopupEvent, ShowLifeShopPopup);
        buttonTapToPlay.OnClick.Add(OnButtonTapToPlayPressed);
    }

    protected override void WhenStarted() =>
        localeTextLevel.UpdateArgs($"{CommonUtil.LevelNumber(levelCurrentIndex)}");

    public void OnButtonTapToPlayPressed() => Play("home");

    public void OnPlayGameFromFeature(string nameFeature) => Play(nameFeature);

    /// `startType` tells the statistics how the player came into the level.
    void Play(string startType)
    {
        if (isPlayLevel) return;
        TemporarilyDisableAllMenuScreenButtons(LockTime);
        typeStartLevel.Value = startType;
        if (!lifeCost.CanPay)
        {
            ShowLifeShopPopup();
            return;
        }
        costCenterButtonClickTracking.Track("main_menu", "tap_to_play", "button_tap_to_play");
        UserData.IsChessModeOpen = chessTowerContainer.IsPLaying;
        OnGoLevel();
    }

    public void OnGoLevel() => ToLevel((int)LevelMode.Normal, levelCurrentIndex.Value).Forget();

    /// The level of the last mode is loaded already; another one has to be.
    public async Task ToLevel(int selectedLevelMode, int currentLevelIndex)
    {
        isPlayLevel = true;
        if (levelMode.Value != selectedLevelMode)
        {
            levelMode.Value = selectedLevelMode;
            if (await eventLoadLevel.Load(currentLevelIndex) == null)
            {
                isPlayLevel = false;
                return;
            }
        }
        await ToGameplay();
    }

    public async Task ToGameplay()
    {
        await SceneTransitionPopup.Cover(isOpen: true);
        changeSceneEvent.Raise("gameplay");
    }

    public void ShowLifeShopPopup()
    {
        TemporarilyDisableAllMenuScreenButtons(LockTime);
        buttonTapToPlay.Interactable = false;
        PopupContainer.Find("MainPopupContainer")!.Push<LifeShopPopup>(popupLifeShop, playAnimation: true,
            onLoad: (_, popup) => popup.View.ActionClose = ActiveTapToPlayButton);
    }

    /// A popup has closed.
    public void ActiveTapToPlayButton()
    {
        buttonTapToPlay.Interactable = true;
        if (!isPlayLevel && endbleNativeAdMenuEvent != null) endbleNativeAdMenuEvent.Raise();
    }

    /// So that a second tap doesn't open something else meanwhile.
    public void TemporarilyDisableAllMenuScreenButtons(float timeDisable)
    {
        SetInteractable(false);
        After(timeDisable, () => SetInteractable(true));
        disableNativeAdMenuEvent.Alive()?.Raise();
    }

    void SetInteractable(bool isOn) => buttonTapToPlay.Interactable = buttonBuyMoreLife.Interactable = isOn;
}
