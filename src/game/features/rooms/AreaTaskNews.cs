namespace Orvane.SceneFlow;

/// The player has left a level to furnish his castle: leads him into the room of now, to the next one, or to his village after
/// the last. Who completes a room at home isn't led on: the way to the next one stands beside the play button.
public class AreaTaskNews : News
{
    [Designer] string popupNewArea;
    [Designer] BoolVariable isWaitShowAreaTaskPopup;
    [Designer] DecorContainer decorContainer;
    [Designer] AfterRooms afterRooms;

    public override string Popup => decorContainer.IsNewRoomReady || afterRooms.Village != null ? popupNewArea : base.Popup;

    protected override bool IsReady => isWaitShowAreaTaskPopup.Value;

    public override void NoteTold() => isWaitShowAreaTaskPopup.Value = false;
}
