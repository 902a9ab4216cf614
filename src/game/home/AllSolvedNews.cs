namespace Orvane.SceneFlow;

/// Tells the player, once, that he has solved all levels. After that they come again.
public class AllSolvedNews : News
{
    const string ToldKey = "all_solved_told";

    protected override bool IsReady => UserData.IsLoopLevel && !Data.Load(ToldKey, false);

    public override void NoteTold() => Data.Save(ToldKey, true);
}
