/*
 * Builds the settings popup and passes each press on to the variable, event or popup that it
 * concerns. Initialize wires the buttons, then fills in the name, the version and the switches; a
 * later press on music, sound or vibration repaints its own switch. The state lives in the volume
 * variables, Vibration, GameWindow and UserData, and the view reads it from there. When the level
 * is won or lost, the whole stack of popups is taken down.
 */
namespace Orvane.UI;

public class SettingPopup : Popup<SettingView>;

/// The settings, at home and in a level. Each switch works at once, and is kept even if the game is killed afterwards.
/// The list of languages has a file of its own.
public partial class SettingView : View
{
    [Designer] LocaleTextComponent localeTextVersion;
    [Designer] Button buttonMusic, buttonSound, buttonVibrate, buttonFullScreen;
    [Designer] Button buttonUpdate, buttonClose, buttonCredit, buttonSaveProgress, buttonInfo, buttonRename;
    [Designer] Image avataIcon;
    [Designer] Text namePlayerText;
    [Designer] SceneObject clickToChangeText;
    [Designer] FloatVariable musicVolume, sfxVolume;
    [Designer] ScriptableEventAudioHandle eventPauseMusic, eventResumeMusic;
    [Designer] ScriptableEventNoParam eventStopAllSfx;
    [Designer] ScriptableTrackingFirebaseNoParam timeClickButtonSoundTracking;
    [Designer] AvatarContainer avatarContainer;
    [Designer] string popupCredit, popupPlatformLogin, popupAvatar, popupRename;

    /// The level goes on behind the popup, and its end closes that.
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;

    bool IsMusicOn => IsFull(musicVolume);
    bool IsSoundOn => IsFull(sfxVolume);

    PopupContainer Popups => PopupContainer.Of(Transform)!;

    protected override void OnCreated() => Listen(winLevelEvent, loseLevelEvent, CloseWithLevel);

    public override Task Initialize()
    {
        BuildLanguages();
        buttonMusic.OnClick.Add(OnButtonMusicPressed);
        buttonSound.OnClick.Add(OnButtonSoundPressed);
        buttonVibrate.OnClick.Add(OnButtonVibratePressed);
        // Nothing is repainted here, because Tick reads the window's state and colours the button.
        buttonFullScreen.OnClick.Add(() => GameWindow.FullScreen = !GameWindow.FullScreen);
        buttonUpdate.OnClick.Add(OnButtonUpdatePressed);
        buttonClose.OnClick.Add(OnButtonClosePressed);
        buttonCredit.OnClick.Add(OnButtonCreditPressed);
        buttonSaveProgress.OnClick.Add(OnButtonSaveProgressPressed);
        buttonInfo.OnClick.Add(OnButtonInfoClick);
        buttonRename.OnClick.Add(Rename);

        buttonVibrate.SceneObject.SetActive(Vibration.IsPossible);
        buttonUpdate.SceneObject.SetActive(HeartSettings.StoreAddress != "");
        SetupInfo();
        Refresh();
        return Task.CompletedTask;
    }

    public void Refresh()
    {
        localeTextVersion.UpdateArgs(Device.ApplicationVersion);
        RefreshMusicState(IsMusicOn);
        RefreshSoundState(IsSoundOn);
        RefreshVibrateState(Vibration.IsOn);
    }

    /// F11 changes it, too.
    protected override void Tick() => ShowState(buttonFullScreen, GameWindow.FullScreen);

    /// <summary>
    /// Runs at the start, and again after the avatar popup has closed or a rename has gone through.
    /// Either the name or the prompt to choose one is visible, never both.
    /// </summary>
    public void SetupInfo()
    {
        var name = UserData.GetCurrentName();
        avataIcon.Sprite = avatarContainer.AvatarCurrentIcon;
        namePlayerText.Value = Text.Plain(name);
        namePlayerText.SceneObject.SetActive(name != "");
        clickToChangeText.SetActive(name == "");
    }

    public void OnButtonMusicPressed()
    {
        // Worked out before the volume is written, since IsMusicOn reads that volume. A volume of
        // 0.5 counts as off, so the first press makes it 1 and the next one 0.
        var isOn = !IsMusicOn;
        musicVolume.Value = isOn ? 1 : 0;
        (isOn ? eventResumeMusic : eventPauseMusic).Raise(AudioHandle.invalid);
        RefreshMusicState(isOn);
    }

    public void OnButtonSoundPressed()
    {
        var isOn = !IsSoundOn;
        sfxVolume.Value = isOn ? 1 : 0;
        // Effects that are already playing are stopped by an event of their own. Switching on
        // raises nothing and is not tracked.
        if (!isOn)
        {
            timeClickButtonSoundTracking.Track();
            eventStopAllSfx.Raise();
        }
        RefreshSoundState(isOn);
    }

    public void OnButtonVibratePressed()
    {
        Vibration.IsOn = !Vibration.IsOn;
        RefreshVibrateState(Vibration.IsOn);
    }

    public void RefreshMusicState(bool isOn) => ShowState(buttonMusic, isOn);
    public void RefreshSoundState(bool isOn) => ShowState(buttonSound, isOn);
    public void RefreshVibrateState(bool isOn) => ShowState(buttonVibrate, isOn);

    public void OnButtonUpdatePressed() => C.GotoStore();
    public void OnButtonCreditPressed() => Open(popupCredit);
    public void OnButtonSaveProgressPressed() => Open(popupPlatformLogin);

    /// Who has no name reads there that he may choose one.
    public void OnButtonInfoClick()
    {
        if (UserData.GetCurrentName() == "") Rename();
        else Open(popupAvatar, popup => popup.AddLifecycleEvent(onDidPopExit: SetupInfo));
    }

    /// <summary>
    /// The cast needs popupRename to name a template with a RenamePopup; another kind would throw
    /// when it loads.
    /// </summary>
    void Rename() => Open(popupRename, popup => ((RenamePopup)popup).View.SetCallbackClose(ShowAvatarPopup));

    /// The player has kept his name, or has a new one.
    public void ShowAvatarPopup(bool isCancelled)
    {
        if (!isCancelled) SetupInfo();
    }

    public void OnButtonClosePressed() => CloseByPlayer();

    void Open(string template, Action<Popup>? onLoad = null) => Popups.TryPush(template, onLoad);

    void CloseWithLevel() => CloseWithAllAbove().Forget();

    async Task CloseWithAllAbove()
    {
        // Kept before the wait, because the view may be destroyed meanwhile and its Transform
        // could then no longer lead to the container.
        var popups = Popups;
        // Waits out a running transition. A view destroyed meanwhile ends the wait too, and then
        // nothing is popped. The count below is read afterwards, so popups pushed during the wait
        // go as well.
        await Frames.Until(() => this == null || !popups.IsInTransition);
        if (this == null) return;
        await popups.Pop(playAnimation: true, popups.OrderedPopupIds.Count).Task;
    }

    static void ShowState(Button button, bool isOn) => ((Image)button.TargetGraphic!).Grey = !isOn;

    /// <summary>
    /// The tolerance takes up rounding: 0.9999999 is still on, 0.99 is off.
    /// </summary>
    static bool IsFull(FloatVariable volume) => Math.Abs(volume.Value - 1) < 0.000001f;
}
