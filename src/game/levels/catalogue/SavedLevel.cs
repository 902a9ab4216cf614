namespace Orvane.LevelSystem;

/// Where the player is, as the save file tells it. Whatever stands there, he can play on.
static class SavedLevel
{
    /// Nobody gets so far.
    const int End = 100_000;

    /// A number that can't be is replaced by the nearest level. Where the levels repeat, players may be ahead of the last.
    internal static void BringIntoRange(IntVariable levelIndex, int totalLevel)
    {
        var saved = levelIndex.Value;
        if (saved is < 0 or >= End)
        {
            levelIndex.Value = saved < 0 ? 0 : totalLevel - 1;
            Log.Warning($"The save file asks for level {saved + 1L}; the game goes on with level {levelIndex.Value + 1}.");
        }
        if (levelIndex.Value + (long)UserData.LevelLoopCachePlayed is < 0 or >= End) UserData.LevelLoopCachePlayed = 0;
    }
}
