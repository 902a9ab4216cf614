namespace Orvane.SceneFlow;

/// The rule by which the king dresses, wherever he stands.
public static class KingClothes
{
    static readonly OutfitType[] kinds = [OutfitType.Shirt, OutfitType.Skirt, OutfitType.Shoe, OutfitType.Hat];

    public static IEnumerable<OutfitUnitVariable?> Chosen(CharacterOutfitContainer outfits) =>
        Array.ConvertAll(kinds, outfits.Worn);

    /// His clothes lie right above the first skin, and below all that a level puts on him, such as armour.
    public static string[] Over(IReadOnlyList<string> parts, IEnumerable<OutfitUnitVariable?> clothes)
    {
        var skins = new List<string>(parts);
        var place = Math.Min(1, skins.Count);
        foreach (var piece in clothes)
            if (piece != null) skins.Insert(place++, piece.Value.skinId);
        return [.. skins];
    }
}
