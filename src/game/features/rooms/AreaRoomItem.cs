namespace Orvane.SceneFlow;

/// A room in the list of rooms: locked, with its progress, or complete; then the player may look at it again.
public class AreaRoomItem : GameComponent
{
    [Designer] Image render;
    [Designer] LocaleTextComponent textTitle;
    [Designer] SceneObject status, statusCompleted, lockObject;
    [Designer] LocaleTextComponent textStatusLock;

    /// What a locked room says, and one that only waits for the player to enter.
    [Designer] LocaleText lockedText, readyText;
    [Designer] ProgressFillByImage progressFillByImage;
    [Designer] Button buttonShowRoomComplete;
    [Designer] Color colorWhenLock;
    [Designer] readonly Image[] listUiEffect = [];
    [Designer] ScriptableTrackingFirebaseNoParam TimeClickReviewRoomTracking;

    DecorRoomData room;

    /// The player wants to see this complete room.
    [field: PerGame] public static event Action<DecorRoomData>? PreviewRoomComplete;

    protected override void OnCreated() => buttonShowRoomComplete.OnClick.Add(() =>
    {
        PreviewRoomComplete?.Invoke(room);
        TimeClickReviewRoomTracking.Track();
    });

    public void Init(DecorRoomData data, bool isReady)
    {
        room = data;
        var (total, missing) = (data.listDecorItemData.Length, data.ListDecorItemDataNoUnLock.Count);
        var (isShown, isComplete) = (data.IsShow, missing == 0);
        render.Sprite = data.icon;
        textTitle.Variable = data.Title;
        status.SetActive(isShown);
        statusCompleted.SetActive(isShown && isComplete);
        buttonShowRoomComplete.SceneObject.SetActive(isShown && isComplete);
        progressFillByImage.SceneObject.SetActive(isShown && !isComplete);
        lockObject.SetActive(!isShown);
        textStatusLock.SceneObject.SetActive(!isShown);
        textStatusLock.Variable = isReady ? readyText : lockedText;
        if (isShown && !isComplete) progressFillByImage.Setup(total, total - missing);
        foreach (var image in listUiEffect)
        {
            image.Grey = !isShown;
            image.Color = isShown ? Color.White : colorWhenLock;
        }
    }
}
