namespace Orvane.UI;

public class NewFeaturePopup : Popup<NewFeatureView>;

/// Tells of something new in the game. For a moment it can't be closed: a tap that was meant for the screen below
/// doesn't take it away unread.
public class NewFeatureView : View
{
    const float TimeToSee = 0.5f;

    [Designer] Button buttonClose;

    public override Task Initialize()
    {
        buttonClose.OnClick.Add(OnButtonCloseClicked);
        buttonClose.Interactable = false;
        Tween.Delay(TimeToSee, () => buttonClose.Interactable = true, buttonClose);
        return Task.CompletedTask;
    }

    public void OnButtonCloseClicked() => CloseByPlayer();
}
