using Lavafall.Online;

namespace Orvane.Services;

/// Tables of all players, for who is signed in. What can't be done ends in an OnlineException.
public interface ILeaderboards
{
    /// Only who plays on this computer stands there.
    bool AreLocal => false;

    /// The player's entry afterwards. A season's table keeps it until the season ends; others ignore that moment.
    Task<Entry> Submit(string table, int score, DateTimeOffset? seasonEnd = null);

    /// Fails with Missing when the player has no score there.
    Task<Entry> GetOwn(string table);

    /// Best first, at most 100 at once.
    Task<List<Entry>> GetPage(string table, int offset, int limit);
}
