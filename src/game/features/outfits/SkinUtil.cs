/// How the parts of an outfit go together: a skirt is worn with a top, everything else is in one piece.
public static class SkinUtil
{
    public static bool IsDressSkirt() => IsDressSkirt(UserData.GetCurrentSkinSkirt());
    public static bool IsNotDressSkirt() => !IsDressSkirt();
    public static bool IsDressSkirt(string? skirt) => !string.IsNullOrEmpty(skirt);

    public static bool IsDressTopShirt(string shirt) => shirt.Contains("Top", StringComparison.Ordinal);
    public static bool IsNotDressTopShirt(string shirt) => !IsDressTopShirt(shirt);

    public static bool IsDressFullOutfit(IReadOnlyDictionary<OutfitType, string> outfitTypeIds) =>
        IsNotDressTopShirt(outfitTypeIds[OutfitType.Shirt]);
    public static bool IsNotDressFullOutfit(IReadOnlyDictionary<OutfitType, string> outfitTypeIds) =>
        !IsDressFullOutfit(outfitTypeIds);
}
