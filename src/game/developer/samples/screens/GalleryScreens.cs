/*
 * Links each button to a push onto one of two containers, for pages or for popups.
 */
namespace Lavafall.SampleScenes;

/// Opens pages and a popup from the buttons of the gallery.
public class GalleryScreens : GameComponent
{
    [Designer] Button map, shop, clicks, list;
    [Designer] PageContainer pages;
    [Designer] PopupContainer popups;

    protected override void OnStarted()
    {
        map.OnClick.Add(() => pages.Push<SamplePage>("map_page", true));
        shop.OnClick.Add(() => popups.Push<SamplePopup>("shop_popup", true));
        clicks.OnClick.Add(() => Open("clicks_page"));
        list.OnClick.Add(() => Open("long_list_page"));
    }

    /// <summary>
    /// Pages pushed by template name alone get their back button wired here, once loaded. The
    /// template must have a Button at "buttons/back".
    /// </summary>
    void Open(string template) => pages.Push(template, true, onLoad: (_, page) =>
        page.Transform.Find("buttons/back")!.GetComponent<Button>()!.OnClick.Add(() => pages.Pop(true)));
}
