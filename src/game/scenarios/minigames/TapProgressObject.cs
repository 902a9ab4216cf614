namespace Lavafall;

/// Something that gives way to many quick taps. Each tap fills its bar a little, and time empties it. What a full or an
/// empty bar means is up to the kind of thing. It begins with the level and rests when that has ended.
public abstract class TapProgressObject : GameComponent
{
    const float Full = 100, SecondsToHideBar = 1;

    /// In percent: the bar at first, what a tap adds, and what a second takes.
    [Designer] float startPercent = 60, oneClickPercent = 10, oneSecentMinusPercent = 5;
    /// A hint that the first tap puts away.
    [Designer] SceneObject? tutorialGameObject;
    /// An empty bar ends it.
    [Designer] bool isCheckLose;
    [Designer] bool isRotateObject = true;
    [Designer] float timeRotaStep = 0.05f, rotaStepvalue = 12;
    [Designer] ParticleSystem? dust;
    [Designer] Audio? winAudio, loseAudio, audioClick;
    [Designer] ScriptableEventAudio sfxPlay;
    [Designer] Image progressBar;
    /// What the bar lies on.
    [Designer] SceneObject UICanvas;
    /// A full bar shows the second in place of the first.
    [Designer] SceneObject? lockObj, lockAnim;
    [Designer] protected ScriptableEventNoParam winLevelEvent;
    [Designer] protected LossChannel loseLevelEvent;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam userStartPlayEvent;

    protected readonly List<Tween> tweens = [];
    Tween tweenRota;
    float currentPercent, defaultRotateZ;
    bool isCheckProgress, isPaused;

    protected bool IsLevelOver { get; private set; }

    public void StartRunProgess()
    {
        if (IsLevelOver) return;
        isCheckProgress = true;
        defaultRotateZ = Transform.EulerAngles.Z;
        SetPercent(startPercent);
    }

    /// The bar stands still, and taps do nothing.
    public void PauseProgress() => isPaused = true;
    public void ResumeProgress() => isPaused = false;

    protected override void OnEnabled()
    {
        Listen(startLevelEvent, StartRunProgess);
        Listen(winLevelEvent, EndWithLevel);
        Listen(loseLevelEvent, EndWithLevel);
    }

    protected override void OnDisabled()
    {
        tweenRota.Stop();
        StopMotions();
    }

    protected override void Tick()
    {
        if (!isCheckProgress || isPaused) return;
        if (currentPercent >= 0) SetPercent(currentPercent - Time.Delta * oneSecentMinusPercent);
        else if (isCheckLose)
        {
            StopRun();
            DoAffterLose();
        }
    }

    protected override void OnPointerPress(PointerEvent pointer)
    {
        if (!isCheckProgress || isPaused) return;
        userStartPlayEvent.Raise();
        HideHint();
        sfxPlay.Play(audioClick);
        dust.Alive()?.Play();
        if (isRotateObject) Wobble();
        SetPercent(currentPercent + oneClickPercent);
        if (currentPercent >= Full) GiveWay();
    }

    /// With the tap that has filled the bar.
    protected virtual void DoAfterFullProgress() { }

    /// A moment later, when the bar has gone.
    protected virtual void DoAffterFullAndHideProgress() => sfxPlay.Play(winAudio);

    protected virtual void DoAffterLose()
    {
        sfxPlay.Play(loseAudio);
        loseLevelEvent.Blame(ELossReason.OutOfTime);
    }

    protected void HideBar() => UICanvas.SetActive(false);
    protected void StopMotions() => CommonUtil.StopAllTweens(tweens);

    /// Something that decides the level: it doesn't come when that has ended by then.
    protected void Decide(float seconds, Action outcome) => After(seconds, () =>
    {
        if (!IsLevelOver) outcome();
    });

    void EndWithLevel()
    {
        IsLevelOver = true;
        StopRun();
    }

    void StopRun()
    {
        isCheckProgress = false;
        HideHint();
    }

    void HideHint() => tutorialGameObject.Alive()?.SetActive(false);

    void SetPercent(float percent)
    {
        currentPercent = percent;
        progressBar.FillAmount = percent / Full;
    }

    void Wobble()
    {
        if (tweenRota.IsAlive) return;
        tweenRota = Turn(rotaStepvalue).OnComplete(() => tweenRota = Turn(-rotaStepvalue));
    }

    Tween Turn(float aside) => Tween.Rotation(Transform, new(0, 0, defaultRotateZ + aside), timeRotaStep);

    void GiveWay()
    {
        isCheckProgress = false;
        tweenRota.Stop();
        Transform.EulerAngles = Transform.EulerAngles with { Z = defaultRotateZ };
        lockObj.Alive()?.SetActive(false);
        lockAnim.Alive()?.SetActive(true);
        DoAfterFullProgress();
        After(SecondsToHideBar, () =>
        {
            HideBar();
            if (!IsLevelOver) DoAffterFullAndHideProgress();
        });
    }
}
