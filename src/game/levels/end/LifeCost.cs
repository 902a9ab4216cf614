namespace Orvane.SceneFlow;

/// What another try at a level costs: a life, unless the player has endless lives.
public class LifeCost : DataAsset
{
    [Designer] IntVariable currentLivesNumber;
    [Designer] AchievementTaskSO achievementLoseLive;

    /// "false": the game is played without lives.
    [Designer] StringVariable remoteConfigIsUseLife;

    /// Leaving or starting again costs something.
    public bool IsInForce => !LifeClock.IsInfinite && remoteConfigIsUseLife.As<bool>();

    public bool CanPay => currentLivesNumber.Value > 0 || !IsInForce;

    /// `placement` tells the statistics what the life was spent on.
    public void Pay(string placement)
    {
        if (LifeClock.IsInfinite) return;
        // Who plays without lives for a while must not owe any when they are back.
        if (currentLivesNumber.Value > 0) currentLivesNumber.Value--;
        CountTry();
        TrackingUtil.TrackSpendResource("item", "life", 1, "use", placement);
    }

    /// One for an ad counts, too.
    public void CountTry() => achievementLoseLive.AddTarget(1);
}
