using Lavafall.Engine;

namespace Orvane.UI;

public class RenamePopup : Popup<RenameView>;

/// Asks for the player's name. A new player's country is that of the system.
public class RenameView : View
{
    const int ShortestName = 3, LongestName = 12;

    [Designer] InputField inputFieldName;
    [Designer] Button buttonOk, buttonClose;
    [Designer] SceneObject objectBlock;
    Action<bool>? _onCloseCallback;
    bool _isNeedInternet;

    string Typed => inputFieldName.Text.Trim();

    /// Gets true when the player has kept his name, false when he has a new one.
    public void SetCallbackClose(Action<bool> callback) => _onCloseCallback = callback;

    /// The leaderboards hear of the name at once.
    public void SetNeedInternet(bool isNeeded) => _isNeedInternet = isNeeded;

    public override Task Initialize()
    {
        buttonOk.OnClick.Add(() => OnButtonOkPressed().Forget());
        buttonClose.OnClick.Add(OnButtonClosePressed);
        inputFieldName.OnChanged.Add(_ => ShowWhetherValid());
        inputFieldName.Text = UserData.GetCurrentName();
        inputFieldName.Activate();
        ShowWhetherValid();
        return Task.CompletedTask;
    }

    void ShowWhetherValid() => buttonOk.Interactable =
        Typed.Length is >= ShortestName and <= LongestName && !Typed.Contains(PlayerNames.Divider);

    async Task OnButtonOkPressed()
    {
        objectBlock.SetActive(true);
        if (UserData.GetCurrentName() == "") UserData.SetCurrentCountryCode(Device.RegionCode);
        UserData.SetCurrentName(Typed);
        Data.TrySaveAll();
        if (_isNeedInternet && !UserData.IsUpdateNameToServer) await PlayerNames.TrySend();
        if (this == null) return;
        objectBlock.SetActive(false);
        Close(isCancel: false);
    }

    void OnButtonClosePressed() => Close(isCancel: true);

    void Close(bool isCancel)
    {
        PlaySoundClose();
        ClosePopup(() => _onCloseCallback?.Invoke(isCancel));
    }
}
