namespace Orvane.SceneFlow;

/// The player has left a level to furnish his castle, or has completed a room: leads him on, to the room of now or to the
/// next one.
public class AreaTaskNews : News
{
    [Designer] string popupNewArea;
    [Designer] BoolVariable isWaitShowAreaTaskPopup;
    [Designer] DecorContainer decorContainer;

    public override string Popup => decorContainer.IsNewRoomReady ? popupNewArea : base.Popup;

    protected override bool IsReady => isWaitShowAreaTaskPopup.Value;

    public override void NoteTold() => isWaitShowAreaTaskPopup.Value = false;
}
