namespace Lavafall.Game.Tests.Levels;

public sealed class SteadyFrameTests
{
    /// What each frame leaves behind has to be collected while somebody plays.
    [Theory, InlineData(5), InlineData(null)]
    public void A_frame_in_which_nothing_happens_needs_no_memory(int? level)
    {
        using var game = new TestGame(level, saved: new() { ["current_level_index"] = "4" });
        game.Driver.Run(10);
        var needed = new long[101];
        for (var i = 0; i < needed.Length; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Driver.RunFrame();
            needed[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(needed);
        Assert.Equal(0, needed[needed.Length / 2]);             // now and then a figure stirs
    }
}
