namespace Orvane.SceneFlow;

/// The page with all rooms of the castle, scrolled to the one that the player furnishes now.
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
        if (decorContainer.CurrentRoomIndex != currentIndex) GoToCurrentRoom();
    }

    public void ScrollToCurrentRoom() =>
        scrollRect.Content.LocalPosition = scrollRect.Content.LocalPosition with { Y = lengthOneItem * currentIndex };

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
        currentIndex = decorContainer.CurrentRoomIndex;
        ScrollToCurrentRoom();
    }
}
