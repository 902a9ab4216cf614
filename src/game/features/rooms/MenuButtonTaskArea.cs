namespace Orvane.SceneFlow;

/// Home's Build button: how far the room is, or that a new one waits.
public class MenuButtonTaskArea : HomeButton
{
    [Designer] ProgressFillByImage progress;
    [Designer] SceneObject newArea;
    [Designer] DecorContainer decorContainer;
    [Designer] DecorManager decorManager;
    [Designer] string popupNewArea = "NewAreaPopup";

    protected override void OnStarted()
    {
        Need<Button>().OnClick.Add(() => home.Show(decorContainer.IsNewRoomReady ? popupNewArea : Target));
        SetUp();
    }

    public void SetUp()
    {
        var room = decorContainer.CurrentRoomData;
        var (total, missing) = (room.listDecorItemData.Length, room.ListDecorItemDataNoUnLock.Count);
        newArea.SetActive(IsOpen && decorContainer.IsNewRoomReady);
        progress.SceneObject.SetActive(IsOpen && missing > 0);
        progress.Setup(total, total - missing);
    }

    public override void WhenOpened(Popup popup) => ((AreaTaskPopup)popup).View.Room = decorManager.Preview;

    public override void WhenClosed()
    {
        decorManager.ClosePreview();
        SetUp();
    }
}
