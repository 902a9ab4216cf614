namespace Orvane.Services;

/// The player's account at the vendor of leaderboards and cloud saves.
public interface IPlayerAccount
{
    /// Everything else of the account works only afterwards.
    Task Start(string environment);
}
