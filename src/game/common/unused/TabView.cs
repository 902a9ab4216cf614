namespace Orvane.SceneFlow;

/// The picture of a tab, which has one look while its page is shown and another one else.
public class TabView : GameComponent
{
    [Designer] Image imageTab;
    [Designer] Sprite bgTabActive, bgTabUnactive;

    public void Active(bool forceNativeSize) => Show(bgTabActive, forceNativeSize);
    public void Deactive(bool forceNativeSize) => Show(bgTabUnactive, forceNativeSize);

    void Show(Sprite look, bool forceNativeSize)
    {
        imageTab.Sprite = look;
        if (forceNativeSize) imageTab.SetNativeSize();
    }
}
