namespace Orvane.SceneFlow;

/// The way to the cards at home. Its badge tells that a chest can be paid, or that a full album has a portrait.
public class CardsButton : HomeButton
{
    [Designer] CardContainer cards;
    [Designer] SceneObject badge;
    [Designer] ScriptableEventNoParam updateStarEvent;

    protected override void OnStarted()
    {
        base.OnStarted();
        Listen(updateStarEvent, Refresh);
        Refresh();
    }

    public override void WhenClosed() => Refresh();

    void Refresh() => badge.SetActive(cards.CallsPlayer);
}
