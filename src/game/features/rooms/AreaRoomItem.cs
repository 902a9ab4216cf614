namespace Orvane.SceneFlow;

/// A room in the list of rooms. A tap leads into it: to furnish it, or to look at it again when it is complete. A locked one
/// says what comes before.
public class AreaRoomItem : GameComponent
{
    [Designer] Image render;
    [Designer] LocaleTextComponent textTitle;
    [Designer] SceneObject status, statusCompleted, lockObject;
    [Designer] LocaleTextComponent textStatusLock;

    /// What a locked room says, and one that only waits for the player to enter.
    [Designer] LocaleText lockedText, readyText, completeFirstText;
    [Designer] ProgressFillByImage progressFillByImage;
    [Designer] Button buttonShowRoomComplete;
    [Designer] Color colorWhenLock;
    [Designer] readonly Image[] listUiEffect = [];
    [Designer] ScriptableTrackingFirebaseNoParam TimeClickReviewRoomTracking;
    [Designer] DecorContainer decorContainer;
    [Designer] Home home;

    /// Where home leads to the next room.
    [Designer] string castle = "home", popupNewArea = "NewAreaPopup";

    DecorRoomData room;
    bool isReady;

    /// The player wants to see this room, and to come back to the list.
    [field: PerGame] public static event Action<DecorRoomData>? PreviewRoomComplete;

    protected override void OnCreated()
    {
        buttonShowRoomComplete.OnClick.Add(LookAgain);
        Need<Button>().OnClick.Add(Enter);
    }

    void Enter()
    {
        if (room.IsGetReward) LookAgain();
        else if (isReady)
        {
            home.Show(castle);
            home.Show(popupNewArea);
        }
        else if (room.IsShow) PreviewRoomComplete?.Invoke(room);
        else AnswerBubble.Say(Transform, completeFirstText.Fill(decorContainer.CurrentRoomData.Title.Value!));
    }

    void LookAgain()
    {
        PreviewRoomComplete?.Invoke(room);
        TimeClickReviewRoomTracking.Track();
    }

    /// `isReady`: the player may enter it for the first time.
    public void Init(DecorRoomData data, bool isReady)
    {
        (room, this.isReady) = (data, isReady);
        var (total, missing) = (data.listDecorItemData.Length, data.ListDecorItemDataNoUnLock.Count);
        var (isShown, isComplete) = (data.IsShow, missing == 0);
        render.Sprite = data.icon;
        textTitle.Variable = data.Title;
        status.SetActive(isShown);
        statusCompleted.SetActive(isShown && isComplete);
        buttonShowRoomComplete.SceneObject.SetActive(isShown && isComplete);
        progressFillByImage.SceneObject.SetActive(isShown && !isComplete);
        lockObject.SetActive(!isShown && !isReady);
        textStatusLock.SceneObject.SetActive(!isShown);
        textStatusLock.Variable = isReady ? readyText : lockedText;
        if (isShown && !isComplete) progressFillByImage.Setup(total, total - missing);
        foreach (var image in listUiEffect) image.Color = isShown || isReady ? Color.White : colorWhenLock;
    }
}
