/*
 * Leads from the suitcases to the wardrobe, by button or on entering, and marks the buttons when
 * there is news. Open first closes the suitcases, and ShowWardrobe runs once that has ended. FlyIn
 * sends a won item to the button of its kind and then refreshes the marks.
 */
namespace Orvane.SceneFlow;

/// The ways from the suitcases into the wardrobe. What has been won flies there.
public class LuckyWheelWardrobe : GameComponent
{
    const float FlyTime = 1;

    [Designer] Button buttonSkinShop, buttonPinShop;
    [Designer] SceneObject notiButtonSkin, notiButtonPin;
    [Designer] CharacterOutfitContainer outfitContainer;
    [Designer] BoolVariable isAutoShowOutfitShopPopup;

    public void Refresh()
    {
        outfitContainer.SetupDataSkin();
        notiButtonSkin.SetActive(outfitContainer.IsShowNotiSkin);
        notiButtonPin.SetActive(outfitContainer.IsShowNotiPin);
    }

    /// Somebody wants the player to see whole looks first.
    public void OpenIfWanted()
    {
        if (isAutoShowOutfitShopPopup.Value) Open(OutfitType.Shirt);
    }

    public void FlyIn(LuckyWheelItem won, OutfitType kind)
    {
        // The place is kept before the flight, because the same item shows the next prize.
        var (item, place) = (won.Transform, won.Transform.Position);
        Tween.Position(item, (kind == OutfitType.Pin ? buttonPinShop : buttonSkinShop).Transform.Position, FlyTime);
        Tween.Scale(item, 0, FlyTime).OnComplete(() =>
        {
            // Hidden before it is put back, so the jump is not seen. Its scale stays 0 until the
            // view grows it again.
            item.SceneObject.SetActive(false);
            item.Position = place;
            Refresh();
        });
    }

    protected override void OnStarted()
    {
        buttonSkinShop.OnClick.Add(() => Open(outfitContainer.NewKind(hasPins: false) ?? OutfitType.Shirt));
        buttonPinShop.OnClick.Add(() => Open(OutfitType.Pin));
        Refresh();
    }

    /// It closes into home, or is there already: then the suitcases only make way.
    void Open(OutfitType kind)
    {
        // When Close returns null, no wardrobe opens.
        if (PopupHelper.Close(Transform) is { } closing) closing.OnTerminate += () => ShowWardrobe(kind);
    }

    void ShowWardrobe(OutfitType kind)
    {
        if (OutfitPage.Shown is { View: var open })
        {
            // A page that is already open only gains the pin tab and never loses it here; a new
            // page gets it just for pins.
            open.isShowPinTab |= kind == OutfitType.Pin;
            open.ShowKind(kind).Forget();
        }
        else
            OutfitPage.Open(wardrobe => (wardrobe.currentOutfitType, wardrobe.isShowPinTab) = (kind, kind == OutfitType.Pin));
    }
}
