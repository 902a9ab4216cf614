namespace Orvane.SceneFlow;

/// Chests of cards for stars.
public class CardShop : GameComponent
{
    [Designer] CardContainer cards;
    [Designer] StarButtonStatus[] buttons;

    /// A chest has been opened, and its popup has closed.
    public Action? Opened { get; set; }

    protected override void OnStarted()
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            var kind = i;
            buttons[i].Setup(cards.chests[i].stars);
            buttons[i].GetComponent<Button>()!.OnClick.Add(() => Buy(kind));
        }
    }

    /// The chest is paid in the step that draws its cards: whatever happens, the player has either the stars or the cards.
    void Buy(int kind) => PopupContainer.Of(Transform)!.TryPush<ChestOpenPopup>("ChestOpenPopup", popup =>
    {
        if (UserData.GetCurrentStarExchange() < cards.chests[kind].stars) return;
        UserData.MinusStarExchange(cards.chests[kind].stars);
        ChestsToOpen.Add(kind);
        popup.View.SetUp(() => Opened?.Invoke(), buttons[kind].Transform.Position, 0);
    });
}
