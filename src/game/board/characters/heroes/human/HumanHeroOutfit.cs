namespace Lavafall;

/// Puts on the human hero what the player has chosen in the wardrobe. What his figure lacks is left out, so he always
/// appears: the explorer, whom one knows by his clothes, has none but his own.
public sealed class MainCharacterOutfit : GameComponent
{
    const string Figure = "default", BaseClothes = "Clothes/Base_Clothes", Superman = "Supermain";

    /// He changes at once when the player does.
    [Designer] bool isGraphic;
    [Designer] ScriptableEventNoParam? eventUpdateSkin;
    [Designer] SkeletalAnimation skeletonAnimation;
    [Designer] CharacterOutfitContainer outfitContainer;
    /// A skin: what he has in his hand, whatever he wears.
    [Designer] string held = "";

    static readonly OutfitType[] worn = [OutfitType.Hat, OutfitType.Shirt, OutfitType.Skirt, OutfitType.Shoe];

    readonly Dictionary<OutfitType, string> current = [];

    public SkeletalAnimation Skeleton => skeletonAnimation;

    public void Refresh()
    {
        foreach (var type in worn) current[type] = GetSkinOrDefault(type);
    }

    /// An outfit that no longer exists gives way to the one that everybody has, or to his own clothes.
    public string GetSkinOrDefault(OutfitType type)
    {
        if (type == OutfitType.Pin)
            throw new ArgumentOutOfRangeException(nameof(type), type, "Heroes wear no such thing.");
        return outfitContainer.Worn(type)?.Value.skinId ?? (type == OutfitType.Skirt ? BaseClothes : "");
    }

    public string[] GetSupermanSkin()
    {
        current[OutfitType.Shirt] = Superman;
        return [Figure, Superman];
    }

    public void SetSkinSuperman() => Wear(GetSupermanSkin());

    /// An outfit of an event is worn alone.
    public bool IsOutfitEvent() => outfitContainer.Worn(OutfitType.Shirt)?.Value.unlockType == OutfitUnlockType.Event;

    /// What he wears, from the inside out. A skirt goes with a top, and with nothing else.
    public string[] BuildCharacterSkins()
    {
        var (shirt, shoe, hat) = (current[OutfitType.Shirt], current[OutfitType.Shoe], current[OutfitType.Hat]);
        List<string> skins = [Figure];
        if (IsOutfitEvent()) skins.Add(shirt);
        else foreach (var type in worn) skins.Add(current[type]);

        if (SkinUtil.IsDressFullOutfit(current)) TakeOffWhatDoesNotFit(skins);
        if (SkinUtil.IsDressSkirt() || SkinUtil.IsDressTopShirt(shirt))
        {
            skins.Remove(Figure);
            skins.Remove(BaseClothes);
            skins.Insert(0, BaseClothes);
        }
        Swap(skins, skins.IndexOf(hat), skins.Count - 1);
        Swap(skins, skins.IndexOf(shoe), skins.IndexOf(shirt));
        return [.. skins];
    }

    protected override void OnStarted()
    {
        Dress();
        if (isGraphic) Listen(eventUpdateSkin, Dress);
    }

    void Dress()
    {
        Refresh();
        Wear([.. BuildCharacterSkins(), held]);
    }

    void Wear(string[] skins) =>
        skeletonAnimation.ChangeSkins(Array.FindAll(skins, skin => skeletonAnimation.Asset.Data.FindSkin(skin) != null));

    void TakeOffWhatDoesNotFit(List<string> skins)
    {
        if (UserData.IsChooseSkirt)
        {
            skins.Remove(current[OutfitType.Shirt]);
            if (UserData.GetCurrentSkinShirt() != "") UserData.SetCurrentSkinShirt("");
        }
        else
        {
            skins.Remove(current[OutfitType.Skirt]);
            if (UserData.GetCurrentSkinSkirt() != "") UserData.SetCurrentSkinSkirt("");
        }
    }

    static void Swap(List<string> skins, int a, int b)
    {
        if (a >= 0 && b >= 0) (skins[a], skins[b]) = (skins[b], skins[a]);
    }
}
