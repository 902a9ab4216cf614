namespace Lavafall;

/// A bar that shows what it is told.
public sealed class UIProgressBar : GameComponent
{
    [Designer] Image fillImage;

    public void UpdateFillProgress(float progress) => fillImage.FillAmount = progress;
}
