/*
 * Each popup counts those in its container when it is initialized, and takes its text and place
 * from that.
 */
namespace Lavafall.SampleScenes;

public class SamplePopup : Popup<SamplePopupView>;

/// Opens others of its kind on top, and closes them together.
public class SamplePopupView : View
{
    [Designer] Text text;
    [Designer] Button more, back;
    [Designer] UIRect panel;

    public override Task Initialize()
    {
        var popups = PopupContainer.Of(Transform)!;
        var below = popups.OrderedPopupIds.Count;
        text.Value = below == 0 ? "Everything for the treasure hunter" : $"Offer {below + 1}, on top of the others";
        // With two below, the panel's Y is 160 less.
        panel.AnchoredPosition -= new Vector2(0, 80 * below);
        more.OnClick.Add(() => popups.Push<SamplePopup>("shop_popup", true));
        // Counted at the tap, so it closes the whole stack.
        back.OnClick.Add(() => popups.Pop(true, popups.OrderedPopupIds.Count));
        return Task.CompletedTask;
    }
}
