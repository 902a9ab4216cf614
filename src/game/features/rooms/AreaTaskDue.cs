namespace Orvane.SceneFlow;

/// The player has left a level to furnish his castle, or has completed a room: leads him on, to the room of now or to the
/// next one.
public class AreaTaskDue : OpensByItself
{
    [Designer] internal string popupAreaTask, popupNewArea;
    [Designer] BoolVariable isWaitShowAreaTaskPopup;
    [Designer] DecorContainer decorContainer;

    public override bool CanWait => false;

    public override bool OpenIfDue()
    {
        if (!isWaitShowAreaTaskPopup.Value) return false;
        isWaitShowAreaTaskPopup.Value = false;
        home.Show(decorContainer.IsNewRoomReady ? popupNewArea : popupAreaTask);
        return true;
    }
}
