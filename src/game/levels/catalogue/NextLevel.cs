namespace Orvane.SceneFlow;

/// Which level comes after this one. After the last, the later levels come again and again, but the number that the
/// player sees goes on counting.
public static class NextLevel
{
    const int LastOfChapters = 400;
    const int LoopStart = 152;

    public static void Advance(IntVariable currentLevelIndex, int totalLevel)
    {
        var index = currentLevelIndex.Value + 1;
        if (index >= LastOfChapters && !Data.Load("is_chapter_passed", false))
        {
            Data.Save("is_chapter_passed", true);
            Data.Save("level_cache_end_chapter", LastOfChapters);
        }
        if (index >= totalLevel)
        {
            index = FirstOfLoop(totalLevel);
            UserData.LevelLoopCachePlayed += totalLevel - index;
            if (!UserData.IsLoopLevel)
            {
                UserData.IsLoopLevel = true;
                Data.Save("loop_level_cache_end_save", totalLevel);
            }
        }
        currentLevelIndex.Value = index;
    }

    /// The index that follows another one.
    internal static int After(int index, int totalLevel) => index + 1 < totalLevel ? index + 1 : FirstOfLoop(totalLevel);

    /// The first levels teach the game. A short catalogue begins anew after its first quarter.
    internal static int FirstOfLoop(int totalLevel) => totalLevel > LoopStart ? LoopStart : totalLevel / 4;
}
