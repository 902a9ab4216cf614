using System.Linq;
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;

namespace Lavafall.Bench;

/// Something at home that coins buy.
sealed record Wish(string Name, int Price, string Use, Action Buy);

/// What home offers a player for coins: the next piece of his room, the next step in his village, something to wear, and
/// suitcases for as long as it is likely that they hold clothes.
sealed class Wishes
{
    const int LikelyPercent = 15;

    readonly DecorContainer rooms = Content.Asset<DecorContainer>("rooms");
    readonly KingdomContainer kingdom = Content.Asset<KingdomContainer>("kingdom");
    readonly CharacterOutfitContainer outfits = Content.Asset<CharacterOutfitContainer>("outfits");
    readonly LuckyWheelContainer suitcases = Content.Asset<LuckyWheelContainer>("lucky_wheel");

    /// The cheapest one. Null when he has everything.
    internal Wish? Next(int level)
    {
        Wish? next = null;
        if (Has("build_button") && Array.Find(rooms.CurrentRoomData.listDecorItemData, piece => !piece.IsUnlock) is { } piece)
            Offer(piece.Name, piece.price, "rooms", () => rooms.Buy(piece));
        if (Has("kingdom_tab") && kingdom.CurrentVillageData is var village && village.Next is { IsMaxLevel: false } building)
            Offer($"{building.Name} {building.Level + 1}", building.NextPrice, "villages", () => kingdom.Build(village, building));
        if (Has("wardrobe_button") && CheapestOutfit() is { } outfit)
            Offer(outfit.Name, outfit.Value.coin, "clothes and pins", () => outfits.Buy(outfit));
        if (Has("suitcase_button") && suitcases.PercentOfClothes >= LikelyPercent)
            Offer("a suitcase", PriceOfSuitcase, "bought suitcases", BuySuitcase);
        return next;

        bool Has(string button) => level >= Content.Template(button).GetComponent<ILevelLock>()!.LevelUnlock;

        void Offer(string name, int price, string use, Action buy)
        {
            if (price < (next?.Price ?? int.MaxValue)) next = new(name, price, use, buy);
        }
    }

    OutfitUnitVariable? CheapestOutfit() => outfits.outfits.SelectMany(kind => kind.list)
        .Where(outfit => outfit.Value is { isUnlocked: false, unlockType: OutfitUnlockType.Coin }).MinBy(outfit => outfit.Value.coin);

    internal bool HasClothesOfSuitcases => suitcases.PercentOfClothes == 0;

    /// With what he has already.
    int PriceOfSuitcase => (suitcases.KeyIndex > 0 ? 0 : suitcases.coinKeyValue)
        + (suitcases.SuitcaseIndex > 0 ? 0 : suitcases.coinSuitcaseValue);

    /// What is in it makes it cheaper; nobody earns anything by that.
    void BuySuitcase()
    {
        UserData.MinusCoin(PriceOfSuitcase);
        if (suitcases.KeyIndex > 0) suitcases.DescreaseKeyIndex(1);
        if (suitcases.SuitcaseIndex > 0) suitcases.DescreaseSuitcaseIndex(1);
        suitcases.Give(suitcases.Roll().Won);
    }
}
