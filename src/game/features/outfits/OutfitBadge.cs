namespace Orvane.UI;

/// The badge that tells: the player owns an outfit that he hasn't looked at, or has coins for one that he couldn't buy when he
/// was there.
public class NotiIconOutfit : NotiIcon
{
    [Designer] CharacterOutfitContainer outfitContainer;

    protected override void OnCreated() => OutfitUnitVariable.Unlocked += OnNoticeUpdateCoin;
    protected override void OnDestroyed() => OutfitUnitVariable.Unlocked -= OnNoticeUpdateCoin;

    protected override int CoinNeedUpgrade()
    {
        outfitContainer.SetupDataSkin();
        return outfitContainer is { IsShowNotiSkin: false, IsShowNotiPin: false }
            ? outfitContainer.MinCoinNeedUpgrade(WardrobeButton.CoinsSeen) : 0;
    }
}
