namespace Orvane.SceneFlow;

/// The way to the achievements at home.
public class AchievementButton : HomeButton
{
    [Designer] KingdomContainer kingdomContainer;

    public override void WhenOpened(Popup popup) =>
        ((AchievementPopup)popup).View.SetAction(kind =>
        {
            kingdomContainer.IsAttackWished = kind == ETypeAchievementGo.AttackKingdom;
            AchievementWay.Go(kind, home);
        });
}
