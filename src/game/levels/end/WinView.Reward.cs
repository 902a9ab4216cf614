namespace Orvane.UI;

// The player takes the coins, once or for an ad five times, and goes on: to the chess tower, to a cut-scene, or to the
// next level in the same scene. The other way out leads home.
public partial class WinView
{
    const int ManyTimes = 5;
    const string ClaimPlacement = "level_claim_coin";

    [Designer] ScriptableEventVfxMagnet fxCoinSpawnEvent;
    /// The coin that they fly out of, past the king.
    [Designer] Transform coinSource;
    /// Seconds until the last coin is in the purse and counted, unless a tap hurries on.
    [Designer] float coinFlight = 2;
    [Designer] ScriptableEventNoParam reCreateLevelLoadedEvent, showUiGameplayEvent, showCutSceneEvent;
    [Designer] ScriptableEventNoParam fadeInAfterWinLevelEvent, showTransitionOverlayInLevelEvent;
    [Designer] ScriptableEventNoParam closeWinPopupEvent, showChessTowerPopupEvent;
    [Designer] ScriptableEventNoParam disableWinNativeAdEvent, callRequestDP01Event, secondEvent;
    [Designer] FloatConstant fadeInAfterWinLevelDuration;
    [Designer] ListCutSceneData listCutSceneData;
    [Designer] AdsChecker adsChecker;
    [Designer] LevelBreak levelBreak;
    [Designer] RewardedOffer rewardedOffer;
    [Designer] OwedRewards owedRewards;
    [Designer] WayHome wayHome;
    [Designer] ChessTowerContainer chessTowerContainer;
    [Designer] StringVariable typeStartLevel;
    [Designer] BoolVariable isWaitShowAreaTaskPopup;

    /// "true" has the coins wait for the ad between the levels.
    [Designer] StringVariable isShowInterImmediateAfterClick;

    /// Who quits at this popup finds his coins at the next start.
    OwedReward owedCoins;
    readonly List<OwedReward> owedBonuses = [];
    bool isClaimed;

    void OnButtonContinuePressed() => Claim(owedCoins);

    void OnButtonVideoX5Pressed()
    {
        AdStatic.IsCanShowFullscreenAfterReward = !adsChecker.IsInterAfterReward();
        AdStatic.IsShowRewardOnWin = true;
        rewardedOffer.Take($"rewarded_claim_x5_coin_{CommonUtil.GetLevelModeInString(levelMode.Value)}",
            () => Claim(owedCoins with { Amount = owedCoins.Amount * ManyTimes, Placement = "level_claim_coin_rewarded" }));
    }

    /// An ad may end after the player has gone on without it: one claim is enough.
    void Claim(OwedReward earned)
    {
        if (isClaimed) return;
        isClaimed = true;
        buttonContinue.Interactable = false;
        SetSideButtons(false);
        if (earned != owedCoins) owedRewards.Exchange(owedCoins, earned);
        owedCoins = earned;
        StartRoutine(GoOn());
    }

    IEnumerator GoOn()
    {
        var isAdFirst = isShowInterImmediateAfterClick.As<bool>();
        if (!isAdFirst) yield return Collect();
        disableWinNativeAdEvent.Raise();
        if (!isAdFirst) yield return WaitForNextLevel();

        typeStartLevel.Value = "win";
        if (!progress.HasOpening && levelBreak.Begin(IsLevelNormal, isWin: true))
        {
            yield return Wait.Seconds(LevelBreak.Seconds);
            AskForSegment();
        }
        if (isAdFirst)
        {
            yield return Collect();
            yield return WaitForNextLevel();
        }

        if (nextLevel!.Result == null) buttonHome.Interactable = true;
        else ShowWhatComesNext();
    }

    IEnumerator Collect()
    {
        Pay();
        var coins = owedCoins.Amount;
        foreach (var bonus in owedBonuses) coins += bonus.Amount;
        fxCoinSpawnEvent.Raise(coinSource.Position2D, coins);
        var end = Time.Now + coinFlight;
        yield return Wait.Until(() => Pointer.WentDown || Time.Now >= end);
    }

    object WaitForNextLevel() => Wait.Until(() => nextLevel is { IsCompleted: true });

    /// Once in the life of an installation, after its first ad between levels.
    void AskForSegment()
    {
        if (Data.Load("total_interstitial_count", 0) == 0 || Data.Load("isFirstTrackDp01", false)) return;
        Data.Save("isFirstTrackDp01", true);
        callRequestDP01Event.Raise();
    }

    void ShowWhatComesNext()
    {
        if (chessTowerContainer.IsClimbing)
        {
            Close();
            showChessTowerPopupEvent.Raise();
        }
        else if (CutScene != null) ShowCutScene();
        else
        {
            fadeInAfterWinLevelEvent.Raise();
            LeaveBehindCurtain(() =>
            {
                reCreateLevelLoadedEvent.Raise();
                showUiGameplayEvent.Raise();
            });
        }
    }

    /// What is told before the next level.
    CutSceneData? CutScene => IsLevelNormal && listCutSceneData.Find(currentLevelIndex) is >= 0 and var place
        && listCutSceneData.data[place] is { startType: ECutSceneStartType.END_LEVEL } scene ? scene : null;

    void ShowCutScene()
    {
        showTransitionOverlayInLevelEvent.Raise();
        LeaveBehindCurtain(showCutSceneEvent.Raise);
    }

    /// It is shut by then. The popup may have been switched off.
    void LeaveBehindCurtain(Action next)
    {
        PlaySoundClose();
        Tween.Delay(fadeInAfterWinLevelDuration.Value, () =>
        {
            DisableThisPopup();
            next();
            eventResumeMusic.Raise(AudioHandle.invalid);
        }, this);
    }

    void Close()
    {
        PlaySoundClose();
        SceneObject.Go();
        eventResumeMusic.Raise(AudioHandle.invalid);
    }

    /// The coins are his on every way out, whether he has seen them fly or not.
    void PayUnseen()
    {
        isClaimed = true;
        Pay();
    }

    void Pay()
    {
        owedRewards.Grant(owedCoins);
        foreach (var bonus in owedBonuses) owedRewards.Grant(bonus);
    }

    /// He has accepted the tower, which had opened over this.
    void LeaveForTower()
    {
        PayUnseen();
        DisableThisPopup();
    }

    void OnButtonHomePressed()
    {
        buttonContinue.Interactable = false;
        SetSideButtons(false);
        StartRoutine(GoHome());
    }

    /// He sees what he has won before he leaves.
    IEnumerator GoHome()
    {
        if (!isClaimed)
        {
            isClaimed = true;
            yield return Collect();
        }
        if (!chessTowerContainer.IsClimbing && CutScene is { type: ECutSceneType.GO_HOME })
        {
            ShowCutScene();
            yield break;
        }
        PlaySoundClose();
        wayHome.Go(closeWinPopupEvent.Raise).Forget();
    }

    /// Who has left the game open here finds home. What is told before the next level waits for him.
    void FollowAbsence()
    {
        if (!Absence.IsLong || isClaimed || CutScene != null) return;
        PayUnseen();
        wayHome.Jump();
    }

    void OnButtonBuildAreaTaskPressed()
    {
        isWaitShowAreaTaskPopup.Value = true;
        OnButtonHomePressed();
    }
}
