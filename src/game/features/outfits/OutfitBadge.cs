namespace Orvane.UI;

/// The badge that tells: there are coins for an outfit that the player couldn't buy when he was there.
public class NotiIconOutfit : NotiIcon
{
    [Designer] CharacterOutfitContainer outfitContainer;

    protected override int CoinNeedUpgrade() => outfitContainer.MinCoinNeedUpgrade(WardrobeButton.CoinsSeen);
}
