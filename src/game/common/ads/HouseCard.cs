namespace Orvane.Monetization;

/// A small advertisement of the game itself, in a screen. A press leads to what it shows.
public class HouseCard : GameComponent
{
    [Designer] Image picture, icon;
    [Designer] LocaleTextComponent word;
    [Designer] Button button;

    internal void Show(HouseAd ad, Action press)
    {
        picture.Sprite = ad.Card;
        icon.SceneObject.SetActive(ad.Icon != null);
        if (ad.Icon is { } shown) icon.Sprite = shown;
        word.Variable = ad.Word;
        button.OnClick.Add(press);
    }
}
