namespace Orvane.Monetization;

/// A small advertisement of the game itself, in a screen. A press leads to what it shows.
public class HouseCard : GameComponent
{
    [Designer] Image picture;
    [Designer] LocaleTextComponent word;
    [Designer] Button button;

    internal void Show(HouseAd ad, Action press)
    {
        picture.Sprite = ad.Card;
        word.Variable = ad.Word;
        button.OnClick.Add(press);
    }
}
