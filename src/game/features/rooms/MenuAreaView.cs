namespace Orvane.SceneFlow;

/// The page with all rooms of the castle, scrolled to the one that the player furnishes now, or that waits for him.
public class MenuAreaView : MenuSwapView
{
    [Designer] UIRect contain;
    [Designer] AreaRoomItem roomItemPrefab;
    [Designer] VillageAfterRooms villageTemplate;
    [Designer] DecorContainer decorContainer;
    [Designer] ScrollView scrollRect;
    [Designer] float lengthOneItem;

    readonly List<AreaRoomItem> areaRoomItems = [];
    VillageAfterRooms village;
    int currentIndex;

    public override void Setup()
    {
        foreach (var _ in decorContainer.listRoomData)
            areaRoomItems.Add(ObjectUtils.InstantiateTemplate(roomItemPrefab, contain));
        village = ObjectUtils.InstantiateTemplate(villageTemplate, contain);
        ShowRooms();
        GoToCurrentRoom();
    }

    public override void SetupWhenComplete()
    {
        ShowRooms();
        if (RoomOfNow != currentIndex) GoToCurrentRoom();
    }

    int RoomOfNow => decorContainer.CurrentRoomIndex + (decorContainer.IsNewRoomReady ? 1 : 0);

    /// The one before stays in sight.
    public void ScrollToCurrentRoom()
    {
        var (content, view) = (scrollRect.Content, (UIRect)scrollRect.Transform);
        var last = Math.Max(content.Size.Y - view.Size.Y, 0);
        content.AnchoredPosition = content.AnchoredPosition with { Y = Math.Clamp(lengthOneItem * (currentIndex - 1), 0, last) };
    }

    void ShowRooms()
    {
        for (var i = 0; i < areaRoomItems.Count; i++)
        {
            var room = decorContainer.listRoomData[i];
            areaRoomItems[i].Init(room, decorContainer.IsNewRoomReady && room == decorContainer.NextRoomData);
        }
        village.Refresh();
    }

    void GoToCurrentRoom()
    {
        currentIndex = RoomOfNow;
        After(0, ScrollToCurrentRoom);                  // by then the list is as long as its rooms
    }
}
