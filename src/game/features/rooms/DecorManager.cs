namespace Orvane.SceneFlow;

/// Shows the room that the player has chosen from the list. Home's pages rest meanwhile.
public class DecorManager : GameComponent
{
    [Designer] string popupAreaTask = "AreaTaskPopup";
    [Designer] Home home;
    [Designer] ScriptableEventBool EnableDragView;

    /// The player has looked long enough.
    [field: PerGame] public static event Action? ActionClosePreviewRoomComplete;

    public DecorRoomData? Preview { get; private set; }

    protected override void OnCreated() => AreaRoomItem.PreviewRoomComplete += ShowRoom;
    protected override void OnDestroyed() => AreaRoomItem.PreviewRoomComplete -= ShowRoom;

    void ShowRoom(DecorRoomData room)
    {
        Preview = room;
        EnableDragView.Raise(false);
        home.Show(popupAreaTask);
    }

    public void ClosePreview()
    {
        if (Preview == null) return;
        Preview = null;
        EnableDragView.Raise(true);
        ActionClosePreviewRoomComplete?.Invoke();
    }
}
