/// Opens what every player may enter from the start, and begins the day of the timed events.
public class DataContainerInitialization : GameComponent
{
    [Designer] DecorContainer decorContainer;
    [Designer] PuzzleContainer puzzleContainer;
    [Designer] ChessTowerContainer chessTowerContainer;
    [Designer] KingdomContainer kingdomContainer;
    [Designer] RaceContainer raceContainer;

    protected override void OnStarted()
    {
        var room = decorContainer.listRoomData[0];
        room.IsUnlock = room.IsShow = true;
        chessTowerContainer.Follow();
        puzzleContainer.listPuzzleChapterData[0].IsUnlock = true;
        var village = kingdomContainer.ListVillageData[0];
        village.IsUnlock = village.IsShow = true;
        raceContainer.Continue();
    }
}
