using Lavafall.Engine;

namespace Lavafall.Program;

/// Held while a window is open. With two games on one folder, whichever closed last would undo what the other has won.
/// The system lets go of it by itself when a game dies.
static class ProgressLock
{
    internal static FileStream? Take(string dataFolder)
    {
        var file = Path.Combine(dataFolder, "running.lock");
        try
        {
            Directory.CreateDirectory(dataFolder);
            return new(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            throw new AlreadyRunningException(dataFolder, hasComeForward: LinkDoor.HandOver(dataFolder, ""));
        }
        // Where nothing can be written, there is nothing to undo.
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Trouble.TellNothingIsKept(dataFolder);
            return null;
        }
    }
}

sealed class AlreadyRunningException(string dataFolder, bool hasComeForward) : IOException(
    $"Lavafall is running already, with the progress in {dataFolder}. "
    + "Go on there, or give this game a place of its own with --data FOLDER.")
{
    /// The player sees the game that runs.
    internal bool HasComeForward => hasComeForward;
}
