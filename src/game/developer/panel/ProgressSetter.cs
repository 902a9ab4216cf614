namespace Orvane.SceneFlow;

/// Puts a player where a number says, counted from 1: what lies before is complete, what comes after untouched.
/// Smaller numbers mean the first.
static class ProgressSetter
{
    /// Beyond the last room, all are complete, and the player is in the last.
    internal static void SetRoom(DecorContainer rooms, int number)
    {
        var current = Math.Max(number, 1) - 1;
        rooms.CurrentRoomIndex = current;
        for (var i = 0; i < rooms.listRoomData.Length; i++)
        {
            var (room, isComplete) = (rooms.listRoomData[i], i < current);
            // The room that is furnished now is open: nothing else would open it.
            room.IsUnlock = room.IsShow = i <= current;
            room.IsGetReward = isComplete;
            foreach (var piece in room.listDecorItemData)
                if (isComplete) piece.Unlock();
                else piece.SetNotUnlock();
        }
    }

    /// Beyond the last story, all are complete. False then: there is none to go to.
    internal static bool SetChapter(PuzzleContainer stories, int number)
    {
        var current = Math.Max(number, 1) - 1;
        var chapters = stories.listPuzzleChapterData;
        for (var i = 0; i < chapters.Length; i++)
        {
            var (chapter, isComplete) = (chapters[i], i < current);
            chapter.IsUnlock = i <= current;
            chapter.IsGetReward = isComplete;
            chapter.UnitCurrentIndex = 0;
            foreach (var piece in chapter.listPuzzleUnitData) piece.IsUnlock = isComplete;
        }
        return current < chapters.Length;
    }

    /// The first pieces of the story; those that the player has stay.
    internal static void AddPieces(PuzzleChapterData chapter, int count)
    {
        for (var i = 0; i < Math.Min(count, chapter.listPuzzleUnitData.Length); i++)
            chapter.listPuzzleUnitData[i].IsUnlock = true;
    }

    /// The current village lacks the last two steps of its first building. Beyond the last one, the player is in that.
    internal static void SetVillage(KingdomContainer kingdom, int number)
    {
        var villages = kingdom.ListVillageData;
        var target = Math.Max(number, 1) - 1;
        kingdom.CurrentVillageIndex = target;
        for (var i = 0; i < villages.Length; i++)
        {
            var (village, isComplete) = (villages[i], i < target);
            village.IsUnlock = village.IsShow = village.IsGetReward = isComplete;
            foreach (var building in village.ListBuilding) building.Level = isComplete ? TopOf(building) : 0;
        }
        var current = kingdom.CurrentVillageData;
        current.IsUnlock = current.IsShow = true;
        foreach (var building in current.ListBuilding) building.Level = TopOf(building);
        if (current.ListBuilding is [var first, ..]) first.Level = Math.Max(TopOf(first) - 2, 0);
    }

    static int TopOf(VillageBuildingData building) => building.ListBuildingUpgradeData.Length;
}
