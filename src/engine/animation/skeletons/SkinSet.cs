namespace Lavafall.Engine.Animation;

/// Skins that fit several figures: all that hangs in the wardrobe.
public sealed class SkinSet : DataAsset
{
    [Designer] readonly SkinDesign[] skins;

    public SkinDesign[] Skins => skins;
}
