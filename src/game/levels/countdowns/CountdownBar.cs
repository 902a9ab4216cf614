namespace Orvane.LevelSystem;

/// Fills from the moment it is switched on; the level is lost when it is full.
public sealed class CountdownBar : LevelCountdownBar
{
    [Designer] Slider countdownBar;

    protected override bool LeavesToTheRight => true;
    protected override void OnEnabled() => StartCount();
    protected override void Show(float passed) => countdownBar.NormalizedValue = passed;
    protected override void FinishCountdown() => Lose();
}

/// Empties from the moment it is switched on; the level is lost when nothing is left.
public sealed class FilledCountdownBar : LevelCountdownBar
{
    [Designer] Image filledProgressBar;

    protected override void OnEnabled() => StartCount();
    protected override void Show(float passed) => filledProgressBar.FillAmount = 1 - passed;
    protected override void FinishCountdown() => Lose();
}
