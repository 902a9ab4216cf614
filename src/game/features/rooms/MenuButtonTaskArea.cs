namespace Orvane.SceneFlow;

/// Home's Build button: the next piece and how far the room is, or that a new one waits. After the last room it leads to the village.
public class MenuButtonTaskArea : HomeButton
{
    [Designer] ProgressFillByImage progress;
    [Designer] NextPiece next;
    [Designer] SceneObject newArea;
    [Designer] LocaleTextComponent textName;
    [Designer] LocaleText villageText;
    [Designer] DecorContainer decorContainer;
    [Designer] AfterRooms afterRooms;
    [Designer] DecorManager decorManager;

    protected override void OnStarted() => Need<Button>().OnClick.Add(Open);

    /// Also when the player comes back from his village.
    protected override void OnEnabled() => After(0, SetUp);         // by then the kingdom's tab knows whether it is open

    void Open()
    {
        if (afterRooms.Village != null)
        {
            afterRooms.Go();
            return;
        }
        decorContainer.GoToNextRoom();              // if one waits: its picture is on the button
        home.Show(Target);
    }

    public void SetUp()
    {
        var room = decorContainer.CurrentRoomData;
        var (total, missing) = (room.listDecorItemData.Length, room.ListDecorItemDataNoUnLock.Count);
        if (afterRooms.Village is { } village)
        {
            textName.Variable = villageText;
            (total, missing) = (village.ListBuilding.Length, village.BuildingsLeft);
        }
        newArea.SetActive(IsOpen && decorContainer.IsNewRoomReady);
        progress.SceneObject.SetActive(IsOpen && missing > 0);
        progress.Setup(total, total - missing);
        if (IsOpen) next.Refresh();
    }

    public override void WhenOpened(Popup popup) => ((AreaTaskPopup)popup).View.Room = decorManager.Preview;

    public override void WhenClosed()
    {
        decorManager.ClosePreview();
        SetUp();
    }
}
