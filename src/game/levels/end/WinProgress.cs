namespace Orvane.UI;

/// The bars of the victory: one fills toward a chest, the other toward somebody new. Then comes what opens by itself, with
/// any tap at once; the way on waits for it.
public class WinProgress : GameComponent
{
    const float Full = 100;
    const float FillTime = 1, TimeToSee = 0.5f;

    [Designer] WinIntroducing winIntroducing;
    [Designer] Slider giftBar;
    [Designer] Text giftText;
    [Designer] CardChestBar cardChestBar;
    [Designer] IntVariable levelMode;
    [Designer] NewsInOrder news;
    [Designer] ScriptableEventNoParam hideWinRewardEvent, disableWinNativeAdEvent, enableWinNativeAdEvent;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] Audio soundFill;

    Tween filling;
    int giftBefore;

    /// Nothing more opens.
    public bool IsDone { get; private set; } = true;

    /// Something has opened: enough between two boards.
    public bool HasOpening { get; private set; }

    static PopupContainer Popups => PopupContainer.Main;

    protected override void OnDisabled()
    {
        filling.Stop();
        IsDone = true;
    }

    /// The level is won.
    internal void Count()
    {
        giftBefore = cardChestBar.Value;
        cardChestBar.CountWin();
    }

    /// After the player has moved on by a level. `wonIndex` is that of the won one.
    public void Begin(int wonIndex)
    {
        var isNormal = LevelUtil.IsNormalLevel(levelMode);
        if (isNormal) winIntroducing.Setup(wonIndex);
        else winIntroducing.ShowRoad();
        FillGift();
        var due = news.AtVictory;
        HasOpening = due != null;
        IsDone = !HasOpening;
        if (due != null) StartRoutine(Tell(due));
    }

    void FillGift()
    {
        playAudioEvent.Play(soundFill);
        filling = Tween.Custom(giftBefore, cardChestBar.Value, new(FillTime) { Ease = Ease.Linear }, ShowGift, this);
    }

    void ShowGift(float value)
    {
        giftBar.Value = value / Full;
        giftText.Value = $"{(int)value}%";
    }

    IEnumerator Tell(News due)
    {
        var end = Time.Now + FillTime + TimeToSee;
        yield return Wait.Until(() => Pointer.WentDown || Time.Now >= end);
        var popups = Popups;
        yield return Wait.Until(() => !popups.IsInTransition && popups.OrderedPopupIds.Count == 0);
        disableWinNativeAdEvent.Raise();
        yield return Open(due);
        hideWinRewardEvent.Raise();
        enableWinNativeAdEvent.Raise();
        IsDone = true;
    }

    /// Whatever else is his follows at once, such as a chest after the coins of a race.
    IEnumerator Open(News due)
    {
        var popups = Popups;
        yield return popups.Push(due.Popup, playAnimation: true, onLoad: (_, _) => Note(due));
        yield return Wait.Until(() => !popups.IsInTransition && popups.OrderedPopupIds.Count == 0);
        if (news.AtVictory is { } next && next != due) yield return Open(next);
    }

    /// The popup is there: only now what happens once has happened, and a bar that has given its chest is empty.
    void Note(News due)
    {
        news.NoteToldAtVictory(due);
        filling.Stop();
        ShowGift(cardChestBar.Value);
    }
}
