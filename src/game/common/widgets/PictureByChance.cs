using Lavafall.Engine;
using Lavafall.Engine.Drawing;
using Orvane;

namespace Zandor_Plenth.Control;

/// Draws one of several pictures for its image.
public class BGController : EngineComponent
{
    [Designer] readonly Sprite[] imgBgs = [];

    public void UpdateBG()
    {
        if (imgBgs.Length > 0) Need<Image>().Sprite = imgBgs.PickRandom();
    }
}
