namespace Orvane.SceneFlow;

/// The player has left a level to furnish his castle, or has completed a room: leads him on, to the room of now, to the next
/// one, or to his village after the last.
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
