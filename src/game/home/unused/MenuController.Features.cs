/*
 * Gives each popup or page of home a parameterless method that hands its target, held in a field,
 * to Show. Two do more than that: the new area opens only under a condition, and the attack leaves
 * a wish in the kingdom container before it takes the usual way to the kingdom page.
 */
namespace Orvane.SceneFlow;

// What templates and channels can ask of home by name. How each thing opens, its own button tells.
public partial class MenuController
{
    [Designer] string popupSetting = "setting_popup", popupUserProfile = "UserProfilePopup";
    [Designer] string popupAreaTask = "AreaTaskPopup", popupNewArea = "NewAreaPopup";
    [Designer] string popupChestReward = "ChestRewardPopup", popupDailyReward = "DailyRewardPopup";
    [Designer] string popupChessTower = "ChessTowerPopup", popupRaceEvent = "RaceEventPopup";
    [Designer] string popupCardCollection = "CardCollectionPopup", popupPickerWheel = "PickerWheelPopup";
    [Designer] string popupMission = "MissionPopup", popupAchievement = "AchievementPopup";
    [Designer] string popupLeaderboard = "leaderboard_popup";
    [Designer] string pageKingdom = "kingdom_page";
    [Designer] DecorContainer decorContainer;
    [Designer] KingdomContainer kingdomContainer;

    public void OnButtonSettingPressed() => Show(popupSetting);
    public void OnButtonAreaTaskPressed() => Show(popupAreaTask);
    public void OnButtonChessTowerPressed() => Show(popupChessTower);
    public void OnButtonUserProfilePressed() => Show(popupUserProfile);
    public void OnButtonDailyRewardPressed() => Show(popupDailyReward);
    /// <summary>
    /// Does the same as OnButtonDailyRewardPressed. Callers that go by name may use either, so
    /// renaming one can break them without a compile error.
    /// </summary>
    public void ShowDailyRewardPopup() => Show(popupDailyReward);
    public void OnButtonRankPressed() => Show(popupLeaderboard);
    public void OnShowPopupCardCollection() => Show(popupCardCollection);
    public void OnShowPickerWheelPopup() => Show(popupPickerWheel);
    public void OnShowRaceEventPopup() => Show(popupRaceEvent);
    public void OnShowMissionPopup() => Show(popupMission);
    public void OnShowAchievementPopup() => Show(popupAchievement);
    public void OnShowPopupNewArea()
    {
        // While no new room is ready the call does nothing, and the caller isn't told.
        if (decorContainer.IsNewRoomReady) Show(popupNewArea);
    }

    /// <summary>
    /// Leaves the container's Wish as it stands.
    /// </summary>
    public void ShowKingdomView() => Show(pageKingdom);

    /// The page begins with an attack.
    public void AttackKingdomView()
    {
        // Set before the page is shown, so that the wish is already there when the page opens.
        kingdomContainer.Wish = KingdomWish.Attack;
        ShowKingdomView();
    }

    public void OnShowChestRewardPopup() => Show(popupChestReward);
}
