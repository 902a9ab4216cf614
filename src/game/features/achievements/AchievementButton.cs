/*
 * Tells the achievements popup where its rows lead. Wish is set before the way starts, and None
 * clears an earlier Attack.
 */
namespace Orvane.SceneFlow;

/// The way to the achievements at home.
public class AchievementButton : HomeButton
{
    [Designer] KingdomContainer kingdomContainer;

    public override void WhenOpened(Popup popup) =>
        ((AchievementPopup)popup).View.SetAction(kind =>
        {
            kingdomContainer.Wish = kind == ETypeAchievementGo.AttackKingdom ? KingdomWish.Attack : KingdomWish.None;
            AchievementWay.Go(kind, home);
        });
}
