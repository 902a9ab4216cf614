namespace Orvane.SceneFlow;

/// Fills a bar on the way to the next gift. It shows nothing of its own before the first change.
public class GiftProgressComponent : GameComponent
{
    /// In percent.
    [Designer] IntVariable progressValue;
    [Designer] Image progressBar;
    [Designer] Text textPercent;

    protected override void OnEnabled() => Listen(progressValue, Show);

    void Show(int percent)
    {
        textPercent.Value = $"{percent}%";
        progressBar.FillAmount = percent / 100f;
    }
}
