namespace Orvane.SceneFlow;

/// The chest of something that is complete.
public class ChestNews : News
{
    [Designer] ChestRewardDataSO chestRewardData;

    protected override bool IsReady => chestRewardData.Next != null;
}
