namespace Orvane.SceneFlow;

/// Opens the chest of something that is complete.
public class ChestRewardDue : PopupDue
{
    [Designer] ChestRewardDataSO chestRewardData;

    public override bool CanWait => false;

    protected override bool TakeIfDue() => chestRewardData.Next != null;
}
