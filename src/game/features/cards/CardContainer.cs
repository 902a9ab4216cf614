using System.Linq;

namespace Orvane.SceneFlow;

/// The card collection: its albums, and the chests that fill them.
public class CardContainer : ScriptableVariableCustom, ICallsPlayer
{
    [Designer] public readonly CardAlbum[] albums;

    /// Green, blue, violet.
    [Designer] public readonly CardChest[] chests;

    /// For a card that the player has already.
    [Designer] public readonly int coinsForDouble = 50;

    /// Of the player.
    public int Count
    {
        get
        {
            var count = 0;
            foreach (var album in albums) count += album.Count;
            return count;
        }
    }

    /// Something can be done about the collection: a chest can be paid, or a portrait waits.
    public bool CallsPlayer => Array.Exists(albums, album => album.HasReward
        || album.Count < album.cards.Length && UserData.GetCurrentStarExchange() >= chests[0].stars);

    bool HasHalf => Count * 2 >= albums.Sum(static album => album.cards.Length);

    /// Draws the cards of a chest, each another one, and gives them to the player. The first one is new as long as any is missing,
    /// and all of them are until the player has half of all cards.
    public DrawnCard[] Open(CardChest chest)
    {
        var left = new List<CardUnit>();
        foreach (var album in albums) left.AddRange(album.cards);
        var drawn = new DrawnCard[chest.cards];
        for (var i = 0; i < drawn.Length; i++)
        {
            var missing = i == 0 || !HasHalf ? left.FindAll(card => !card.IsUnlock) : [];
            var card = chest.Draw(missing.Count > 0 ? missing : left);
            left.Remove(card);
            drawn[i] = new(card, card.IsUnlock ? coinsForDouble : 0);
            if (card.IsUnlock) UserData.AddCoin(coinsForDouble);
            else
            {
                card.IsUnlock = true;
                // There the player finds it when he next looks at the collection.
                UserData.IdCardAlbumSelect = Array.Find(albums, album => album.cards.Contains(card))!.Name;
            }
        }
        return drawn;
    }
}

/// A kind of chest: its price, how many cards it holds, and how often they are common, rare, epic and legends.
public class CardChest
{
    [Designer] public readonly int stars, cards;

    /// None is 0, or the last missing card might never come.
    [Designer] public readonly int[] percents;

    /// One of these: first how rare it is, then which one.
    internal CardUnit Draw(List<CardUnit> from)
    {
        var sum = 0;
        for (var rarity = 0; rarity < percents.Length; rarity++)
            if (Has(rarity)) sum += percents[rarity];
        var place = Dice.Range(0, sum);
        var drawn = 0;
        while (!Has(drawn) || (place -= percents[drawn]) >= 0) drawn++;
        return from.FindAll(card => (int)card.rarity == drawn).PickRandom();

        bool Has(int rarity) => from.Exists(card => (int)card.rarity == rarity);
    }
}

/// A card out of a chest. One that the player had already has turned into coins.
public record DrawnCard(CardUnit Card, int Coins)
{
    public bool IsNew => Coins == 0;
}
