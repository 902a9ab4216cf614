namespace Orvane.SceneFlow;

/// Tells the player, once, that he has solved all levels. After that they come again.
public class AllSolvedDue : PopupDue
{
    const string ToldKey = "all_solved_told";

    protected override bool TakeIfDue()
    {
        if (!UserData.IsLoopLevel || Data.Load(ToldKey, false)) return false;
        Data.Save(ToldKey, true);
        return true;
    }
}
