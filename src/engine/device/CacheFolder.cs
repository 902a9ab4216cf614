/*
 * Finds the user's cache folder and tells whether its drive is short of room.
 */
namespace Lavafall.Engine;

/// Where this player's system keeps what can be made anew at any time.
static class CacheFolder
{
    const long LittleRoom = 16 << 20;

    /// <summary>
    /// A non-empty XDG_CACHE_HOME goes first on every system, Windows included.
    /// </summary>
    internal static string Path => Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } set
        ? set
        : OperatingSystem.IsWindows()
            ? Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData)
            : System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache");

    internal static bool IsNearlyFull
    {
        get
        {
            // The folder may not exist yet, so the nearest existing parent stands in for it.
            var folder = new DirectoryInfo(Path);
            while (folder is { Exists: false, Parent: { } parent }) folder = parent;
            // A drive that can't be asked counts as having room.
            try { return new DriveInfo(folder.FullName).AvailableFreeSpace < LittleRoom; }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { return false; }
        }
    }
}
