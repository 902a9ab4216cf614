using Lavafall.Engine;
using Orvane.UI;

namespace Orvane.SceneFlow;

/// The way to the achievements at home. Its badge comes back when the player leaves a reward behind.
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

    public override void WhenClosed() => badge.SetActive(achievementContainer.IsHaveAchievementComplete);
}
