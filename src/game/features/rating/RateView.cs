namespace Orvane.UI;

public class RatePopup : Popup<RateView>;

/// Asks whether the player likes the game, and goes with the store's card. Once he has tapped "rate", it never comes again.
public class RateView : View
{
    const float DarkTime = 1, FadeTime = 0.7f;

    [Designer] Button rateButton;

    /// They lead there, too.
    [Designer] readonly Button[] stars = [];
    [Designer] Image fadeBackground;
    [Designer] ScriptableEventNoParam reviewEvent, reviewEndedEvent;

    public override Task Initialize()
    {
        Data.Save(RatingNews.AskedKey, true);
        rateButton.OnClick.Add(Rate);
        Listen(reviewEndedEvent, CloseByPlayer);
        foreach (var star in stars) star.OnClick.Add(Rate);
        fadeBackground.Color = Color.Black;
        Tween.Alpha(fadeBackground, 0, new(FadeTime) { StartDelay = DarkTime });
        return Task.CompletedTask;
    }

    void Rate()
    {
        Data.Save("is_rate_game", true);
        reviewEvent.Raise();
    }
}
