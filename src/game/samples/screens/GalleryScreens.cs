using Lavafall.Engine;
using Orvane.UI;

namespace Lavafall.SampleScenes;

/// Opens a page and a popup from the buttons of the gallery.
public class GalleryScreens : Component
{
    [Designer] Button map, shop;
    [Designer] PageContainer pages;
    [Designer] PopupContainer popups;

    protected override void WhenStarted()
    {
        map.OnClick.Add(() => pages.Push<SamplePage>("map_page", true));
        shop.OnClick.Add(() => popups.Push<SamplePopup>("shop_popup", true));
    }
}
