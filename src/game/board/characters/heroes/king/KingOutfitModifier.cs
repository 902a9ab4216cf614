/*
 * Keeps an ordered list of skin names and hands all of it to the skeleton after a change. The
 * public methods add a piece or start over with a single skin, and all end in BuildCharacterSkins.
 * That has the weapon shown again last, because new skins would otherwise cover what he holds.
 */
using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Orvane;
using Orvane.Skeletal;

namespace Lavafall;

/// What the king wears: skins laid over each other, the later ones on top. Levels dress and undress him.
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

    readonly List<string> worn = [];

    public void BuildBaseSkin() => WearOnly(baseSkin);
    public void SetNoelSkins() => WearOnly(noel);

    /// Under everything but his first clothes.
    public void AddChestArmor()
    {
        // From [a, b] comes [a, chest, b]; on an empty list the index falls to 0, where 1 would
        // throw.
        worn.Insert(Math.Min(1, worn.Count), chestArmor);
        BuildCharacterSkins();
    }

    public void AddHelmetArmor() => Add(helmetArmor);
    public void AddShield() => Add(shield);

    public void AddChestAndArmor()
    {
        // Not through Add, so both pieces need only one rebuild. On an empty list the helmet
        // becomes the lowest skin and the chest lies over it.
        worn.Add(helmetArmor);
        AddChestArmor();
    }

    public void BuildCharacterSkins()
    {
        skeletonAnimation.ChangeSkins([.. worn]);
        if (GetComponent<KingCharacterState>() is { } look) look.ShowWeapon();
    }

    protected override void WhenCreated()
    {
        // Then the skeleton keeps its own skin until another call dresses him.
        if (!isInitSkin) return;
        worn.AddRange(initialSkinParts);
        BuildCharacterSkins();
    }

    void Add(string part)
    {
        worn.Add(part);
        BuildCharacterSkins();
    }

    void WearOnly(string skin)
    {
        worn.Clear();
        Add(skin);
    }
}
