namespace Orvane.SceneFlow;

/// A card as it lies face up.
public class CardItem : GameComponent
{
    [Designer] Image frame, picture;
    [Designer] LocaleTextComponent title;

    /// In the order of the rarities.
    [Designer] Sprite[] frames;

    public void Show(CardUnit card)
    {
        frame.Sprite = frames[(int)card.rarity];
        picture.Sprite = card.picture;
        title.Variable = card.name;
    }
}
