namespace Orvane.SceneFlow;

/// The bar of the victory is full: a chest of cards.
public class CardChestNews : News
{
    [Designer] CardChestBar cardChestBar;

    protected override bool IsReady => cardChestBar.HasChest;

    public override void NoteTold()
    {
        cardChestBar.Empty();
        UserData.NumChest1Open = 1;
    }
}
