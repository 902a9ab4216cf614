namespace Orvane.UI;

/// The badge that tells: there are coins for the next outfit.
public class NotiIconOutfit : NotiIcon
{
    [Designer] CharacterOutfitContainer outfitContainer;

    protected override int CoinNeedUpgrade() => outfitContainer.MinCoinNeedUpgrade();
}
