/*
 * Fills the profile from saved data and opens two popups over it, one for the portrait and one for
 * the name. Each popup calls SetupInfo when it closes, so a change shows at once without the
 * profile being opened again.
 */
namespace Orvane.UI;

public class UserProfilePopup : Popup<UserProfileView>;

/// Who the player is and what he has done. His name and his portrait can be changed here.
public class UserProfileView : View
{
    [Designer] Button buttonInfo, buttonEditName;
    [Designer] Image avatarFrame, avataIcon, countryFlag;
    [Designer] Text namePlayerText, textNumWin, textRoomOwned, textCoinGain;
    [Designer] SceneObject clickToChangeText, newPortrait;
    [Designer] AvatarContainer avatarContainer;
    [Designer] CountryCollection countryCollection;
    [Designer] DecorContainer decorContainer;
    [Designer] string popupAvatar, popupRename;

    PopupContainer Popups => PopupContainer.Of(Transform)!;

    public override Task Initialize()
    {
        buttonInfo.OnClick.Add(OnButtonInfoClick);
        buttonEditName.OnClick.Add(OnButtonEditNameClick);
        SetupInfo();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Runs again after each popup, so whatever it can show it must also be able to hide.
    /// </summary>
    void SetupInfo()
    {
        var name = UserData.GetCurrentName();
        var avatar = avatarContainer.AvatarCurrentUnit;
        (avatarFrame.Sprite, avataIcon.Sprite) = (avatar.frame, avatar.icon);
        newPortrait.SetActive(avatarContainer.HasNew);
        textCoinGain.Value = $"{Data.Load("total_achieved_coin", 0)}";
        textNumWin.Value = $"{Data.Load("total_level_first_try_win", 0)}";
        textRoomOwned.Value = $"{Array.FindAll(decorContainer.listRoomData, room => room.IsGetReward).Length}";
        namePlayerText.Value = Text.Plain(name);
        countryFlag.Sprite = countryCollection.Get(UserData.GetCurrentCountryCode()).icon;
        // The collection gives a flag for an unknown country, too, so a player without a name
        // would see one that he never chose. He gets the hint to tap instead.
        countryFlag.SceneObject.SetActive(name != "");
        clickToChangeText.SetActive(name == "");
    }

    void OnButtonInfoClick() =>
        Popups.PushWhenFree<AvatarPopup>(popupAvatar, popup => popup.View.ActionClose = SetupInfo).Forget();

    /// The leaderboards hear of the new name at the next visit.
    void OnButtonEditNameClick()
    {
        // Lowered before the popup opens, even if the name is then kept: PlayerNames.IsSent stays
        // false until a sending has succeeded.
        UserData.IsUpdateNameToServer = false;
        Popups.PushWhenFree<RenamePopup>(popupRename, popup => popup.View.SetCallbackClose(_ => SetupInfo())).Forget();
    }
}
