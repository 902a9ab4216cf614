using System.Runtime.InteropServices;

namespace Lavafall.Engine;

/// Pictures come and go in blocks of megabytes. The C library of Linux keeps what is freed for later, and a game of some
/// hours would fill the memory with gaps; here it is told to give it back to the system.
static partial class FreeMemory
{
    const int MapThreshold = -3;

    /// A whole sheet of pictures. What a frame needs for itself is smaller, and would cost time.
    const int LargeBlock = 4 << 20;

    /// From now on large blocks go back as soon as they are free.
    internal static void ReturnLargeBlocks() => Try(static () => _ = SetOption(MapThreshold, LargeBlock));

    /// After a change of what is on the stage, or the end of long work. It happens beside the game; what the collector
    /// finds is freed a little later.
    internal static async Task Collect()
    {
        await Task.Run(static () => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false));
        await Frames.Seconds(0.5f);
        await Task.Run(static () => Try(static () => _ = Trim(0)));
    }

    /// Other C libraries don't need to be told.
    static void Try(Action call)
    {
        if (!OperatingSystem.IsLinux()) return;
        try { call(); }
        catch (EntryPointNotFoundException) { }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
