namespace Zandor_Plenth.Control;

/// Draws one of several pictures for its image.
public class BGController : GameComponent
{
    [Designer] readonly Sprite[] imgBgs = [];

    public void UpdateBG()
    {
        if (imgBgs.Length > 0) Need<Image>().Sprite = imgBgs.PickRandom();
    }
}
