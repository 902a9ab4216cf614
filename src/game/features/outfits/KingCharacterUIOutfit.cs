namespace Lavafall;

/// Dresses a king who stands on a screen: in what the player has chosen, and the faces and weapons of his template.
public sealed class KingCharacterUIOutfit : GameComponent
{
    /// One of the two.
    [Designer] SkeletalGraphic? ske;
    [Designer] SkeletalAnimation? figure;

    /// Laid over each other; the first one lies under his clothes.
    [Designer] string[] skinParts = ["default"];
    [Designer] CharacterOutfitContainer outfitContainer;
    [Designer] ScriptableEventNoParam eventUpdateSkin;

    protected override void OnCreated()
    {
        Listen(eventUpdateSkin, WearChosen);
        WearChosen();
    }

    void WearChosen()
    {
        var skins = KingClothes.Over(skinParts, KingClothes.Chosen(outfitContainer));
        ske.Alive()?.ChangeSkins(skins);
        figure.Alive()?.ChangeSkins(skins);
    }
}
