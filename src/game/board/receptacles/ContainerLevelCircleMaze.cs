namespace Lavafall;

/// The hole in the middle of a round maze: each item fills a bar, and the next one after it is full wins.
public sealed class ContainerLevelCircleMaze : Container
{
    const float SecondsToFill = 0.3f;

    [Designer] Slider progressSlider;
    [Designer] Text progressText;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] float progressPerElement = 0.1f;

    float progress;
    Tween filling;

    protected override void OnStarted()
    {
        base.OnStarted();
        progress = progressSlider.Value;
        TellProgress();
    }

    /// Swallowed at once, without a flight, whatever layer it is on.
    protected override void OnTriggerEnterCheck(SceneObject obj)
    {
        if (obj.GetComponentInParent<Ball>() is not { } ball || ball.Type != ballType) return;
        ball.SceneObject.SetActive(false);
        OnCompleteMoveBall(ball);
    }

    protected override void OnCompleteMoveBall(Ball ball)
    {
        if (progress >= 1)
        {
            winLevelEvent.Raise();
            return;
        }
        progress = Math.Min(progress + progressPerElement, 1);
        filling.Stop();
        filling = Tween.Custom(progressSlider.Value, progress, (SecondsToFill, Ease.OutSine), Show, this);
    }

    void Show(float part)
    {
        progressSlider.Value = part;
        TellProgress();
    }

    void TellProgress() => progressText.Value = $"{CommonUtil.Round(progressSlider.Value * 100, 1)}%";
}
