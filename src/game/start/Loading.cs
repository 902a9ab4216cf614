namespace Orvane.SceneFlow;

/// The loading screen. Its bar creeps on by itself from the start; when everything is ready it runs to its end.
/// Then the game goes on, or a button asks the player to.
public class Loading : GameComponent
{
    const float WaitBeforeCreep = 0.2f, Step = 0.01f;

    /// Before the bar begins to creep, and again before it runs to its end.
    [Designer] float durationWaitLoadingOther = 1;
    [Designer] Slider loadingBar;
    [Designer] LocaleTextComponent localeTxtPercent;
    [Designer] Button btnContinue;
    [Designer] SceneObject loadingCanvas;
    [Designer] BoolVariable loadingCompleted;

    /// "true": no music, and the game goes on by itself.
    [Designer] StringVariable isChoosePubscaleInTwoAds;
    [Designer] ScriptableEventAudio playMusicEvent;
    [Designer] ScriptableEventAudioHandle stopMusicEvent;
    [Designer] Audio au;

    /// The time that the bar would creep to its end. It doesn't run ahead of pictures that are still being made.
    [Designer] float maxLoadingDuration = 10;
    [Designer] float burstLoadingDuration = 0.5f;
    [Designer] Ease loadingAnimationEasing = Ease.OutQuad;

    AudioHandle _audioHandle = AudioHandle.invalid;
    bool isWaitOtherFinish;

    protected override void OnCreated()
    {
        btnContinue.SceneObject.SetActive(false);
        btnContinue.OnClick.Add(OnClickPlay);
    }

    protected override void OnStarted()
    {
        UpdateLoadingBar(0);
        loadingCompleted.Value = false;
        StartRoutine(Creep());
    }

    IEnumerator Creep()
    {
        if (durationWaitLoadingOther > 0) yield return Wait.Seconds(durationWaitLoadingOther);
        if (!isChoosePubscaleInTwoAds.As<bool>()) PlayAudio();
        yield return Wait.Seconds(WaitBeforeCreep);
        var step = Wait.Seconds(maxLoadingDuration * Step);
        while (!isWaitOtherFinish)
        {
            if (loadingBar.Value < Preparation.Progress) UpdateLoadingBar(loadingBar.Value + Step);
            yield return step;
        }
    }

    /// Everything is ready.
    public void CallLoading() => Tween.Delay(durationWaitLoadingOther, () =>
    {
        isWaitOtherFinish = true;
        loadingCanvas.SetActive(true);
        Tween.Custom(loadingBar.Value, 1, new(burstLoadingDuration) { Ease = loadingAnimationEasing },
            UpdateLoadingBar, this).OnComplete(Finish);
    }, this);

    void Finish()
    {
        loadingBar.SceneObject.SetActive(false);
        if (isChoosePubscaleInTwoAds.As<bool>()) loadingCompleted.Value = true;
        else btnContinue.SceneObject.SetActive(true);
    }

    public void OnClickPlay() => loadingCompleted.Value = true;

    public void UpdateLoadingBar(float value)
    {
        loadingBar.Value = value;
        localeTxtPercent.UpdateArgs($"{MathF.Round(loadingBar.Value * 100)}");
    }

    public void PlayAudio() => _audioHandle = playMusicEvent.Raise(au);

    public void StopAudio()
    {
        stopMusicEvent.Raise(_audioHandle);
        _audioHandle = AudioHandle.invalid;
    }
}
