namespace Orvane.SceneFlow;

/// The bar that each victory fills toward a chest of cards.
public class CardChestBar : DataAsset
{
    const int Full = 100;

    /// Whoever stands before this level gets none: his next victory brings it.
    const int IndexWithoutChest = 10;

    [Designer] IntVariable winGifProgressValue;
    [Designer] IntVariable levelCurrentIndex;

    /// What a win brings: from the first number to just below the second.
    [Designer] public readonly Vector2 rangeGiftValueIncrease;

    public int Value => winGifProgressValue.Value;
    public bool HasChest => Value >= Full && levelCurrentIndex.Value != IndexWithoutChest;

    public void CountWin() => winGifProgressValue.Value = Math.Min(
        Value + Dice.Range((int)rangeGiftValueIncrease.X, (int)rangeGiftValueIncrease.Y), Full);

    /// The chest is given.
    public void Empty() => winGifProgressValue.Value = 0;

    /// The numbers of the levels that bring one, as far as that is certain.
    internal IEnumerable<int> LevelsWithChest(int next)
    {
        for (var missing = Math.Max(Full - Value, 1); ; missing = Full)
        {
            next += (missing + (int)rangeGiftValueIncrease.X - 1) / (int)rangeGiftValueIncrease.X;
            if (next - 1 == IndexWithoutChest) next++;
            yield return next - 1;
        }
    }
}
