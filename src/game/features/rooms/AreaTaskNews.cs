namespace Orvane.SceneFlow;

/// The player has left a level to furnish his castle, or has completed a room: leads him on, to the room of now, to the next
/// one, or to his village after the last. What the room adds to the castle is shown and told first.
public class AreaTaskNews : News
{
    [Designer] string popupNewArea;
    [Designer] BoolVariable isWaitShowAreaTaskPopup;
    [Designer] DecorContainer decorContainer;
    [Designer] AfterRooms afterRooms;

    public override string Popup => decorContainer.IsNewRoomReady || afterRooms.Village != null ? popupNewArea : base.Popup;

    protected override bool IsReady => isWaitShowAreaTaskPopup.Value && !AnswerBubble.IsShown
        && !Array.Exists(decorContainer.listRoomData, room => room is { IsGetReward: true, HasAdded: false });

    public override void NoteTold() => isWaitShowAreaTaskPopup.Value = false;
}
