namespace Orvane.Services;

/// The player's account at the vendor of leaderboards and saved progress. What can't be done ends in an OnlineException.
public interface IPlayerAccount
{
    /// Everything else of the account works only afterwards.
    Task Start(string environment);

    bool IsSignedIn { get; }

    /// An earlier run of the game has left a sign-in.
    bool HasSession { get; }

    /// The stored player, or a new one when there is none. Done at once when somebody is signed in.
    Task SignInAnonymously(bool createAccount = true);

    /// Becomes the player to whom the platform's code belongs.
    Task SignInWithCode(string serverCode);

    /// From now on the platform's code leads to the player who is signed in. Fails with AlreadyLinked when it belongs to
    /// another one, and is then still good for a sign-in.
    Task LinkWithCode(string serverCode);

    /// The platform leads to this player: no code is needed for that any more.
    bool IsLinked { get; }

    /// As in the entries of leaderboards.
    string PlayerId { get; }

    /// Empty when none was set.
    string PlayerName { get; }

    Task SetPlayerName(string name);

    event Action? SignedIn;
    event Action<Exception>? SignInFailed;
}
