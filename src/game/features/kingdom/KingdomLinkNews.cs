namespace Orvane.SceneFlow;

/// A link has led the player to his kingdom. Before he has learnt what that is, the link waits.
public class KingdomLinkNews : News
{
    const string Link = "id=kingdom";

    [Designer] StringVariable deepLinkUrl;
    [Designer] BoolVariable isWaitShowMenuKingdom;
    [Designer] Home home;

    protected override bool IsReady => (isWaitShowMenuKingdom.Value || deepLinkUrl.Value.Contains(Link))
        && KingdomContainer.IsKnown && home.IsOpen(Popup);

    public override void NoteTold()
    {
        if (deepLinkUrl.Value.Contains(Link)) deepLinkUrl.Value = "";
        else isWaitShowMenuKingdom.Value = false;
    }
}
