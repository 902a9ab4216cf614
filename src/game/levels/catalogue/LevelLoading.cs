namespace Orvane.SceneFlow;

/// Loads a level for whoever would otherwise leave the player before an empty stage.
static class LevelLoading
{
    const int Tries = 2;

    /// Gives the level's template, or nothing when it can't be loaded; the log says so then.
    internal static async Task<LevelComponent?> Load(this ScriptableEventLoadLevel channel, int index)
    {
        for (var i = 0; i < Tries; i++)
            try
            {
                if (await channel.Raise(index)! is { } level) return level;
            }
            catch (Exception failure) { Log.Failure(failure, channel, $"loading the level of index {index}"); }
        Log.Error($"The level of index {index} can't be loaded; the player can only go home.", channel);
        return null;
    }
}
