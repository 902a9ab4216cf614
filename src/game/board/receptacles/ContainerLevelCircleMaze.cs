namespace Lavafall;

/// The hole in the middle of a round maze: each item fills a bar, and the next one after it is full wins.
public sealed class ContainerLevelCircleMaze : Container
{
    [Designer] Slider progressSlider;
    [Designer] Text progressText;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] float progressPerElement = 0.1f;

    protected override void OnStarted()
    {
        base.OnStarted();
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
        if (progressSlider.Value >= 1)
        {
            winLevelEvent.Raise();
            return;
        }
        progressSlider.Value += progressPerElement;
        TellProgress();
    }

    void TellProgress() => progressText.Value = $"{CommonUtil.Round(progressSlider.Value * 100, 1)}%";
}
