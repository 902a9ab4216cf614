/*
 * Fills the update popup once, in Initialize, from remote config values and the saved choice not
 * to be told again. Afterwards only the two buttons and the toggle act.
 */
namespace Orvane.UI;

public class UpdatePopup : Popup<UpdateView>;

/// Tells of a newer version of the game and what is in it. Where no address leads to it, the player can only read.
public class UpdateView : View
{
    [Designer] LocaleTextComponent localeTextVersion;
    [Designer] Text textDescription;
    [Designer] Button buttonOk, buttonClose;
    [Designer] Toggle toggleDontShowAgain;
    [Designer] BoolVariable dontShowUpdateAgain;
    [Designer] StringVariable remoteConfigChangelog, remoteConfigNewVersion, remoteConfigIsForceUpdate;

    public override Task Initialize()
    {
        var canUpdate = HeartSettings.StoreAddress != "";
        buttonOk.OnClick.Add(OnButtonOkClicked);
        buttonOk.SceneObject.SetActive(canUpdate);
        buttonClose.OnClick.Add(OnButtonCloseClicked);
        // One way out is left in each case: without a store address close shows even if the update
        // is forced, and with one only a forced update hides it, while ok stays.
        buttonClose.SceneObject.SetActive(!canUpdate || !remoteConfigIsForceUpdate.As<bool>());
        toggleDontShowAgain.SetSilently(dontShowUpdateAgain.Value);
        toggleDontShowAgain.OnChanged.Add(isOn => dontShowUpdateAgain.Value = isOn);
        // The changelog holds a backslash and an n as two characters, which become one line break
        // here.
        textDescription.Value = remoteConfigChangelog.Value.Replace("\\n", "\n");
        localeTextVersion.UpdateArgs(remoteConfigNewVersion.Value);
        return Task.CompletedTask;
    }

    public void OnButtonOkClicked() => C.GotoStore();
    public void OnButtonCloseClicked() => CloseByPlayer();
}
