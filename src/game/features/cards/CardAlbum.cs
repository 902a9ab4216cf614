namespace Orvane.SceneFlow;

/// A page of cards. Whoever fills it gets a portrait that nothing else gives.
public class CardAlbum : DataAsset
{
    [Designer] public readonly LocaleText name;
    [Designer] public readonly Sprite page;
    [Designer] public readonly CardUnit[] cards;
    [Designer] public readonly AvatarUnit avatar;

    public int Count => Array.FindAll(cards, card => card.IsUnlock).Length;

    /// It has got a card since the player last turned to it.
    public bool HasNew => Count > Data.Load(SeenKey, 0);
    string SeenKey => Name + "CardsSeen";

    public void NoteSeen() => Data.Save(SeenKey, Count);

    /// Of the cards that the player has.
    public Sprite[] Pictures => Array.ConvertAll(Array.FindAll(cards, card => card.IsUnlock), card => card.picture);

    /// Full, and its portrait is still there.
    public bool HasReward => Count == cards.Length && !avatar.IsUnlock;

    /// The player wears the portrait from now on.
    public void ClaimReward()
    {
        if (!HasReward) return;
        avatar.IsUnlock = true;
        AvatarContainer.Choose(avatar);
    }
}
