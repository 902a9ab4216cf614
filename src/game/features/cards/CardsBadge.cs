namespace Orvane.UI;

/// A chest of cards can be paid, or a full album has a portrait.
public class CardsBadge : WaitingBadge
{
    [Designer] CardContainer cards;

    protected override bool IsWaiting => cards.CallsPlayer;
}
