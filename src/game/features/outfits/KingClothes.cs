namespace Orvane.SceneFlow;

/// The rule by which the king dresses, wherever he stands.
public static class KingClothes
{
    static readonly OutfitType[] kinds = [OutfitType.Shirt, OutfitType.Skirt, OutfitType.Shoe, OutfitType.Hat];

    /// What the player has chosen, but for what he tries on.
    public static OutfitUnitVariable?[] Chosen(CharacterOutfitContainer outfits, params OutfitUnitVariable[] tried) =>
        Array.ConvertAll(kinds, kind => Array.Find(tried, piece => outfits.KindOf(piece) == kind) ?? outfits.Worn(kind));

    /// His clothes lie right above the first skin, and below all that a level puts on him, such as armour.
    public static string[] Over(IReadOnlyList<string> parts, params OutfitUnitVariable?[] clothes)
    {
        var skins = new List<string>(parts);
        var place = Math.Min(1, skins.Count);
        foreach (var piece in clothes)
            if (piece != null) skins.Insert(place++, piece.Value.skinId);
        return [.. skins];
    }
}
