/// Opens what every player may enter from the start, and follows the contests as long as the game runs.
public class DataContainerInitialization : GameComponent
{
    [Designer] DecorContainer decorContainer;
    [Designer] PuzzleContainer puzzleContainer;
    [Designer] KingdomContainer kingdomContainer;
    [Designer] RaceContainer raceContainer;
    [Designer] Contests contests;
    [Designer] ScriptableEventNoParam secondEvent;

    protected override void OnStarted()
    {
        var room = decorContainer.listRoomData[0];
        room.IsUnlock = room.IsShow = true;
        puzzleContainer.listPuzzleChapterData[0].IsUnlock = true;
        var village = kingdomContainer.ListVillageData[0];
        village.IsUnlock = village.IsShow = true;
        contests.Follow();
        raceContainer.Continue();
        Listen(secondEvent, contests.Follow);
    }
}
