namespace Orvane.UI;

/// The badge that tells: the player owns an outfit that he hasn't looked at, or has the coins for it.
public class NotiIconOutfit : NotiIcon
{
    [Designer] CharacterOutfitContainer outfitContainer;

    protected override void OnCreated() => OutfitUnitVariable.Unlocked += OnNoticeUpdateCoin;
    protected override void OnDestroyed() => OutfitUnitVariable.Unlocked -= OnNoticeUpdateCoin;

    protected override int CoinNeedUpgrade() => outfitContainer.HasNew ? 0 : Price.OutOfReach;
}
