namespace Orvane.SceneFlow;

/// The bar of the victory is full: a chest of cards.
public class CardChestNews : News
{
    const int Full = 100, IndexWithoutChest = 10;

    [Designer] IntVariable winGifProgressValue;

    protected override bool IsReady => winGifProgressValue.Value >= Full && levelCurrentIndex.Value != IndexWithoutChest;

    public override void NoteTold()
    {
        winGifProgressValue.Value = 0;
        UserData.NumChest1Open = 1;
    }
}
