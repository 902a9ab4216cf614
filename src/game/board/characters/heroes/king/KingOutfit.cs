namespace Lavafall;

/// What the king wears: skins laid over each other, the later ones on top. Levels dress and undress him; the clothes
/// that the player has chosen stay on below, but for a costume.
public sealed class KingOutfitModifier : GameComponent
{
    [Designer] SkeletalAnimation skeletonAnimation;
    [Designer] string[] initialSkinParts = [];
    [Designer] string baseSkin = "default";
    [Designer] string chestArmor = "";
    [Designer] string helmetArmor = "";
    [Designer] string shield = "";
    [Designer] string noel = "Noel";
    [Designer] bool isInitSkin = true;

    /// Off where the level tells what he wears.
    [Designer] bool wearsOutfit = true;
    [Designer] CharacterOutfitContainer outfitContainer;

    readonly List<string> _currentSkinParts = [];

    /// As long as he wears what the level has given him, and nothing that the player has chosen.
    internal SkeletalAnimation? Costume => IsInCostume ? skeletonAnimation : null;

    bool IsInCostume => !wearsOutfit || _currentSkinParts.Contains(noel);

    public void BuildBaseSkin() => WearOnly(baseSkin);
    public void SetNoelSkins() => WearOnly(noel);

    /// Under everything but his first clothes.
    public void AddChestArmor()
    {
        _currentSkinParts.Insert(Math.Min(1, _currentSkinParts.Count), chestArmor);
        BuildCharacterSkins();
    }

    public void AddHelmetArmor() => Add(helmetArmor);
    public void AddShield() => Add(shield);

    public void AddChestAndArmor()
    {
        _currentSkinParts.Add(helmetArmor);
        AddChestArmor();
    }

    public void BuildCharacterSkins()
    {
        skeletonAnimation.ChangeSkins(IsInCostume ? [.. _currentSkinParts]
            : KingClothes.Over(_currentSkinParts, KingClothes.Chosen(outfitContainer)));
        if (GetComponent<KingCharacterState>() is { } look) look.ShowWeapon();
    }

    protected override void OnCreated()
    {
        if (!isInitSkin) return;
        _currentSkinParts.AddRange(initialSkinParts);
        BuildCharacterSkins();
    }

    void Add(string part)
    {
        _currentSkinParts.Add(part);
        BuildCharacterSkins();
    }

    void WearOnly(string skin)
    {
        _currentSkinParts.Clear();
        Add(skin);
    }
}

/// Puts the Christmas costume on the king shortly after his level has begun, in a puff of magic.
public sealed class KingOutfitDelay : GameComponent
{
    [Designer] KingOutfitModifier? outfitModifier;
    [Designer] float delayTime = 1.5f, delayTimeFx = 1.45f;
    [Designer] SceneObject fx;

    protected override void OnStarted()
    {
        After(delayTimeFx, ShowFx);
        After(delayTime, Change);
    }

    void ShowFx() => fx.SetActive(true);

    void Change()
    {
        (outfitModifier.Alive() ?? Need<KingOutfitModifier>()).SetNoelSkins();
        ShowFx();
    }
}
