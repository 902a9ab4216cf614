using Lavafall.Online;

namespace Orvane.Services;

/// Files that follow the player to another computer. What can't be done ends in an OnlineException.
public interface IPlayerFiles
{
    /// They stay on this computer: nobody has set a server.
    bool AreLocal { get; }

    /// Replaces the version that was seen, 0 for none, and fails with Outdated when another one stands there.
    Task<long> Save(string key, byte[] content, long versionSeen);

    /// Fails with Missing when nothing has been saved.
    Task<SavedFile> Load(string key);
}
