namespace Orvane.UI;

/// The wheel of fortune. Its title is LUCKY WHEEL; the classes of that name are the suitcases.
public class PickerWheelPopup : Popup<PickerWheelView>;

public class PickerWheelView : View
{
    const float TimeUntilRaids = 0.5f, TimeOfSuperWheel = 8;

    [Designer] Button buttonSpin, buttonSpinAds, buttonSpinSuper, buttonClose;
    [Designer] PickerWheelTime pickerWheelTime;
    [Designer] RewardedOffer rewardedOffer;
    [Designer] float spinDuration = 3;
    [Designer] AchievementTaskSO achievementSpin;
    [Designer] VillageAttackSystem systemAttack;
    [Designer] ScriptableEventAudioHandle eventPauseMusic, eventResumeMusic;
    [Designer] Audio soundSpinNormal, soundSpinSuper, soundPrize, soundPrizeSuper;

    public void SetActionClose(Action action) => ActionClose = action;

    public override Task Initialize()
    {
        buttonSpin.OnClick.Add(() => OnSpin(isAds: false));
        buttonSpinAds.OnClick.Add(() => rewardedOffer.Take("picker_wheel", () => OnSpin(isAds: true)));
        buttonSpinSuper.OnClick.Add(() => OnSpin(isAds: false));
        buttonClose.OnClick.Add(CloseByPlayer);
        eventPauseMusic.Raise(AudioHandle.invalid);
        After(TimeUntilRaids, systemAttack.CheckBeingAttacked);
        return Task.CompletedTask;
    }

    /// Where ads are switched off, a spin between the free ones counts as a reward, too.
    void OnSpin(bool isAds)
    {
        var isSuper = pickerWheelTime.IsSupperRoll;
        achievementSpin.AddTarget(1);
        var wheel = pickerWheelTime.Pay(isFree: !isAds);
        playAudioEvent.Play(isSuper ? soundSpinSuper : soundSpinNormal);
        wheel.OnSpin(spinDuration, isAds && !RewardedOffer.IsFree, makeRoom: () =>
        {
            pickerWheelTime.MakeRoomForPrize();
            playAudioEvent.Play(isSuper ? soundPrizeSuper : soundPrize);
            buttonClose.Interactable = true;                // what he has won is his
        });
        SetInteractableButton(false);
        After(spinDuration + wheel.timeToSee, () => StartRoutine(GoOn(isSuper)));
    }

    /// The super wheel stays with what it has given until the player has seen it.
    IEnumerator GoOn(bool isSuper)
    {
        var end = Time.PreciseNow + TimeOfSuperWheel;
        if (isSuper) yield return Wait.Until(() => Pointer.WentDown || Time.PreciseNow >= end);
        SetInteractableButton(true);
        pickerWheelTime.CheckRoll(isAtStart: false);
    }

    void SetInteractableButton(bool isInteractable)
    {
        foreach (var button in (ReadOnlySpan<Button>)[buttonSpin, buttonSpinAds, buttonSpinSuper, buttonClose])
            button.Interactable = isInteractable;
    }

    protected override void OnDestroyed() => eventResumeMusic.Alive()?.Raise(AudioHandle.invalid);
}
