namespace Lavafall;

/// Something that gives way to taps. Each tap fills its bar a little and moves it, and time empties the bar, but
/// not below a mark that a tap has reached. What a full or an empty bar means is up to the kind of thing. It begins with
/// the first tap and rests when the level has ended.
public abstract class TapProgressObject : GameComponent, IMove
{
    const float Full = 100, SecondsToHideBar = 1, FollowingSpeed = 12, HeavySpeed = 4;

    /// A finger that keeps the pace of the pushes is now and then a little early.
    const float EarlyTap = 0.3f;

    /// In percent: the bar at first, what a tap adds, and what a second takes.
    [Designer] float startPercent = 60, oneClickPercent = 10, oneSecentMinusPercent = 5;
    /// Something heavy takes its time for each push, and no tap hurries it.
    [Designer] float secondsToPush;
    /// From one mark of the bar to the next.
    [Designer] float stepPercent = 20;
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

    protected readonly List<Tween> tweens = [];
    Tween tweenRota;
    float currentPercent, heldPercent, shownPercent, defaultRotateZ, wobble, endOfPush;
    bool isCheckProgress, isFollowing, isPaused;

    /// It still gives way to taps.
    public bool IsLeft => isCheckProgress;
    public int Taps => (int)MathF.Ceiling((Full - currentPercent) / oneClickPercent);
    protected bool IsLevelOver { get; private set; }
    protected Collider Touch { get; private set; }

    public void StartRunProgess()
    {
        if (IsLevelOver) return;
        isCheckProgress = isFollowing = true;
        defaultRotateZ = Transform.Turn;
        heldPercent = float.NegativeInfinity;
        SetPercent(shownPercent = startPercent);
    }

    /// The bar stands still, and taps do nothing.
    public void PauseProgress() => isPaused = true;
    public void ResumeProgress() => isPaused = false;

    protected override void OnCreated() => Touch = Need<Collider>();

    protected override void OnEnabled()
    {
        Listen(startLevelEvent, StartRunProgess);
        Listen(winLevelEvent, loseLevelEvent, EndWithLevel);
    }

    protected override void OnDisabled()
    {
        tweenRota.Stop();
        StopMotions();
    }

    protected override void Tick()
    {
        if (isFollowing) Follow();
        if (isPaused || !isCheckProgress) return;
        if (currentPercent >= 0) SetPercent(Math.Max(currentPercent - DangerTime.Delta * oneSecentMinusPercent, heldPercent));
        else if (isCheckLose)
        {
            StopRun();
            DoAffterLose();
        }
    }

    public bool Do(Vector2 finger)
    {
        if (isPaused || !isCheckProgress) return false;
        if (Time.Now < endOfPush - EarlyTap)
        {
            Wobble();               // it has felt him
            return false;
        }
        endOfPush = Math.Max(Time.Now, endOfPush) + secondsToPush;
        HideHint();
        sfxPlay.Play(audioClick);
        dust.Alive()?.Play();
        if (isRotateObject) Wobble();
        SetPercent(currentPercent + oneClickPercent);
        var mark = MathF.Floor(currentPercent / stepPercent) * stepPercent;
        if (mark > startPercent) heldPercent = Math.Max(heldPercent, mark);
        if (currentPercent >= Full) GiveWay();
        else DoAfterPush();
        return true;
    }

    /// Puts the thing where it belongs, and returns how far it has turned: at 0 it is as at the start, at 1 about to give way, and
    /// below 0 it comes nearer to the end.
    protected virtual float Move(float progress) => 0;

    /// With each tap before that.
    protected virtual void DoAfterPush() { }

    /// With the tap that has filled the bar.
    protected virtual void DoAfterFullProgress() { }

    /// A moment later, when the bar has gone.
    protected virtual void DoAffterFullAndHideProgress() => sfxPlay.Play(winAudio);

    protected virtual void DoAffterLose()
    {
        sfxPlay.Play(loseAudio);
        loseLevelEvent.Blame(ELossReason.OutOfTime);
    }

    /// It is decided.
    protected static void StopClock() => EventDispatcher.Dispatch(EventDispatcherName.OnStopCountDownBar);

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
        isCheckProgress = isFollowing = false;
        HideHint();
    }

    void HideHint() => tutorialGameObject.Alive()?.SetActive(false);

    void SetPercent(float percent)
    {
        currentPercent = percent;
        progressBar.FillAmount = percent / Full;
    }

    /// It doesn't jump.
    void Follow()
    {
        shownPercent = float.Lerp(shownPercent, currentPercent, Math.Min(Math.Min(FollowingSpeed, HeavySpeed / secondsToPush) * Time.Delta, 1));
        Transform.Turn = defaultRotateZ + wobble + Move((shownPercent - startPercent) / (Full - startPercent));
    }

    void Wobble()
    {
        if (tweenRota.IsAlive) return;
        tweenRota = Turn(rotaStepvalue).OnComplete(() => tweenRota = Turn(-rotaStepvalue));
    }

    Tween Turn(float aside) => Tween.Custom(wobble, aside, timeRotaStep, turn => wobble = turn, this);

    void GiveWay()
    {
        isCheckProgress = false;
        tweenRota.Stop();
        lockObj.Alive()?.SetActive(false);
        lockAnim.Alive()?.SetActive(true);
        DoAfterFullProgress();
        After(SecondsToHideBar, () =>
        {
            isFollowing = false;
            HideBar();
            if (!IsLevelOver) DoAffterFullAndHideProgress();
        });
    }
}
