namespace Orvane.UI;

public class RatePopup : Popup<RateView>;

/// Asks whether the player likes the game. Once he has tapped "rate", it never comes again.
public class RateView : View
{
    [Designer] Button rateButton;
    [Designer] ScriptableEventNoParam closeRatePopupEvent, reviewEvent;

    public override Task Initialize()
    {
        ActionClose = closeRatePopupEvent.Raise;
        rateButton.OnClick.Add(Rate);
        return Task.CompletedTask;
    }

    void Rate()
    {
        Data.Save("is_rate_game", true);
        reviewEvent.Raise();
    }
}
