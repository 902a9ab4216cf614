namespace Orvane.SceneFlow;

/// The way to the achievements at home. Its badge comes whenever the player returns and a reward waits.
public class AchievementButton : HomeButton
{
    [Designer] AchievementContainer achievementContainer;
    [Designer] KingdomContainer kingdomContainer;
    [Designer] SceneObject badge;

    public override void WhenOpened(Popup popup) =>
        ((AchievementPopup)popup).View.SetAction(kind =>
        {
            kingdomContainer.IsAttackWished = kind == ETypeAchievementGo.AttackKingdom;
            AchievementWay.Go(kind, home);
        });

    protected override void OnEnabled() => WhenSeenAgain();

    public override void WhenSeenAgain() => badge.SetActive(achievementContainer.IsHaveAchievementComplete);
}
