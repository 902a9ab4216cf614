namespace Orvane.UI;

/// The daily gift. Home opens it by itself once a day; with the gift it closes.
public class DailyRewardPopup : Popup<DailyRewardView>;

public class DailyRewardView : View
{
    [Designer] DailyRewardPanel panel;
    [Designer] Button buttonClose;

    public override Task Initialize()
    {
        buttonClose.OnClick.Add(CloseByPlayer);
        panel.Finished = CloseByPlayer;
        panel.BigRewardShown = isShown => buttonClose.Interactable = !isShown;
        panel.Begin();
        return Task.CompletedTask;
    }
}
