namespace Orvane.UI;

/// The bars of the victory: one fills toward a chest, the other toward somebody new. Then comes what opens by itself; the
/// way on waits for it.
public class WinProgress : GameComponent
{
    const int Full = 100;
    const float FillTime = 1, TimeToSee = 0.5f;

    [Designer] WinIntroducing winIntroducing;
    [Designer] Slider giftBar;
    [Designer] Text giftText;
    [Designer] IntVariable winGifProgressValue;

    /// How much a win brings: from the first number to just below the second.
    [Designer] public readonly Vector2 rangeGiftValueIncrease;
    [Designer] string popupChessOpen, popupRaceEvent, popupMission, popupChessTower;

    [Designer] IntVariable levelMode, currentLevelIndex;
    [Designer] RaceContainer raceContainer;
    [Designer] MissionContainer missionContainer;
    [Designer] ChessTowerContainer chessTowerContainer;
    [Designer] Home home;
    [Designer] ScriptableEventNoParam hideWinRewardEvent, disableWinNativeAdEvent, enableWinNativeAdEvent;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] Audio soundFill;

    Tween filling;
    bool isHurried;

    /// Nothing more opens.
    public bool IsDone { get; private set; } = true;

    /// Something has opened, or will: enough between two boards.
    public bool HasOpening { get; private set; }

    static PopupContainer Popups => PopupContainer.Main;

    protected override void OnDisabled()
    {
        filling.Stop();
        IsDone = true;
    }

    /// The player leaves: what has not opened by now doesn't.
    public void Stop()
    {
        StopAllRoutines();
        IsDone = true;
    }

    /// He wants to go on: what is due opens now, without a look at the bars.
    public void Hurry() => isHurried = true;

    /// After the player has moved on by a level. `wonIndex` is that of the won one.
    public void Begin(int wonIndex)
    {
        var isNormal = LevelUtil.IsNormalLevel(levelMode);
        if (isNormal) winIntroducing.Setup(wonIndex);
        else winIntroducing.SceneObject.SetActive(false);
        var next = currentLevelIndex.Value;
        var opening = WinOpenings.Find(next + UserData.LevelLoopCachePlayed, next, FillGift(), isNormal,
            raceContainer.IsInEventTime(), raceContainer.IsWon, chessTowerContainer.IsFirstOpen);
        HasOpening = opening != null;
        IsDone = !HasOpening;
        isHurried = home.IsGreeted = false;
        if (opening is { } due) StartRoutine(Show(due));
    }

    /// Whether there is a chest now.
    bool FillGift()
    {
        var from = winGifProgressValue.Value;
        var to = Math.Min(from + Dice.Range((int)rangeGiftValueIncrease.X, (int)rangeGiftValueIncrease.Y), Full);
        winGifProgressValue.Value = to;
        playAudioEvent.Play(soundFill);
        filling = Tween.Custom(from, to, new(FillTime) { Ease = Ease.Linear }, ShowGift, this);
        return to == Full;
    }

    void ShowGift(float value)
    {
        giftBar.Value = value / Full;
        giftText.Value = $"{(int)value}%";
    }

    IEnumerator Show(WinOpening opening)
    {
        var end = Time.Now + FillTime + TimeToSee;
        yield return Wait.Until(() => isHurried || Time.Now >= end);
        var popups = Popups;
        yield return Wait.Until(() => !popups.IsInTransition && popups.OrderedPopupIds.Count == 0);
        disableWinNativeAdEvent.Raise();
        yield return popups.Push(PopupOf(opening), playAnimation: true, onLoad: (_, popup) => Note(opening, popup));
        yield return Wait.Until(() => !popups.IsInTransition && popups.OrderedPopupIds.Count == 0);
        if (opening == WinOpening.Chest) hideWinRewardEvent.Raise();
        enableWinNativeAdEvent.Raise();
        IsDone = true;
    }

    /// The popup is there: only now what happens once has happened.
    void Note(WinOpening opening, Popup popup)
    {
        home.IsGreeted = true;
        StartRoutine(Calm.Await(popup.GetOrAddComponent<CanvasGroup>()));
        switch (opening)
        {
            case WinOpening.Chest:
                UserData.NumChest1Open = 1;
                winGifProgressValue.Value = 0;
                filling.Stop();
                ShowGift(0);
                ((ChestOpenPopup)popup).View.SetUp(null, null, 1);
                break;
            case WinOpening.Mission when missionContainer.IsCanResetEvent:
                missionContainer.ResetNewEvent();
                break;
            case WinOpening.Tower:
                chessTowerContainer.BeginFirstDay();
                break;
        }
    }

    string PopupOf(WinOpening opening) => opening switch
    {
        WinOpening.Chest => popupChessOpen,
        WinOpening.Race => popupRaceEvent,
        WinOpening.Mission => popupMission,
        _ => popupChessTower,
    };
}
