namespace Orvane.LevelSystem;

/// Time that runs out before the player's eyes. The bar slides off the screen when it is over, and already when the
/// level is won or lost: then it has nothing more to say. Each bar says how it shows the time and what its end means.
public abstract class LevelCountdownBar : GameComponent, ILevelCountdownBar, IHurries
{
    const float SlideSeconds = 0.5f;

    [Designer] UIRect canvas;
    /// What slides away.
    [Designer] UIRect container;
    [Designer] float countdownDuration;
    [Designer] protected ScriptableEventNoParam winLevelEvent;
    [Designer] LossChannel loseLevelEvent;

    Vector2 place;
    Tween timer, slide;

    public float CountdownDuration => countdownDuration;

    /// To which side it leaves the screen: the nearer one.
    protected virtual bool LeavesToTheRight => container.Position.X > 0;

    protected override void OnCreated()
    {
        place = container.AnchoredPosition;
        Listen(winLevelEvent, loseLevelEvent, Stop);
    }

    protected override void OnDestroyed()
    {
        timer.Stop();
        slide.Stop();
    }

    /// From the beginning, also when it is running or has slid away.
    public virtual void StartCount()
    {
        timer.Stop();
        slide.Stop();
        container.AnchoredPosition = place;
        timer = Tween.Custom(0, 1, (countdownDuration, Ease.Linear), Show, this).OnComplete(End).InDangerTime();
    }

    public void Hide()
    {
        slide.Stop();
        var away = (Math.Max(canvas.Rect.Width, Screen.Window.Width) + container.Rect.Width) / 2;
        slide = Tween.LocalPositionX(container, LeavesToTheRight ? away : -away, SlideSeconds);
    }

    protected virtual void Stop()
    {
        timer.Stop();
        Hide();
    }

    /// The part of the time that is over, from 0 to 1.
    protected abstract void Show(float passed);

    protected abstract void FinishCountdown();

    protected void Lose() => loseLevelEvent.Raise(ELossReason.OutOfTime);

    void End()
    {
        loseLevelEvent.Blame(ELossReason.OutOfTime);
        FinishCountdown();
        Hide();
    }
}

public interface ILevelCountdownBar
{
    void StartCount();
    void Hide();
}
