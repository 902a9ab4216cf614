/*
 * Gives each outfit type its own entry in UserData, so that the wardrobe reads and writes what is
 * worn by type alone.
 */
namespace Orvane.SceneFlow;

/// What the player wears of each kind, as the save file has it.
public static class OutfitChoice
{
    /// <summary>
    /// An empty id makes `Worn` fall back to the king's own look; a saved one may also match a
    /// piece's `OldId`.
    /// </summary>
    public static string Get(OutfitType type) => type switch
    {
        OutfitType.Hat => UserData.GetCurrentSkinHat(),
        OutfitType.Shirt => UserData.GetCurrentSkinShirt(),
        OutfitType.Skirt => UserData.GetCurrentSkinSkirt(),
        OutfitType.Shoe => UserData.GetCurrentSkinShoes(),
        OutfitType.Pin => UserData.GetCurrentSkinPin(),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "Nobody wears such a thing."),
    };

    /// <summary>
    /// `Wear` passes the piece's Guid, and raises the update event itself, since nothing here does.
    /// </summary>
    public static void Set(OutfitType type, string id)
    {
        switch (type)
        {
            case OutfitType.Hat: UserData.SetCurrentSkinHat(id); break;
            case OutfitType.Shirt: UserData.SetCurrentSkinShirt(id); break;
            case OutfitType.Skirt: UserData.SetCurrentSkinSkirt(id); break;
            case OutfitType.Shoe: UserData.SetCurrentSkinShoes(id); break;
            case OutfitType.Pin: UserData.SetCurrentSkinPin(id); break;
        }
    }
}
