namespace Orvane.SceneFlow;

/// A link has led the player to his kingdom. Before he has learnt what that is, the link waits.
public class KingdomLinkDue : OpensByItself
{
    [Designer] internal string page;
    [Designer] StringVariable deepLinkUrl;
    [Designer] BoolVariable isWaitShowMenuKingdom;

    public override bool OpenIfDue()
    {
        if (!Data.Load("IS_SHOW_TUTORIAL_KINGDOM", false) || !home.IsOpen(page)) return false;
        if (deepLinkUrl.Value.Contains("id=kingdom")) deepLinkUrl.Value = "";
        else if (isWaitShowMenuKingdom.Value) isWaitShowMenuKingdom.Value = false;
        else return false;
        home.Show(page);
        return true;
    }
}
