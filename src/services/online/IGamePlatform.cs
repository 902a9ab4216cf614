namespace Orvane.Services;

/// The platform on which the player has an account for all his games. It vouches for him with one-time codes.
public interface IGamePlatform
{
    bool IsSignedIn { get; }

    /// Its own prompt is open: whoever waits for an answer has to be patient.
    bool IsAskingPlayer { get; }

    /// Null where the player needs none to be known on another computer, or can't go there.
    IPlayerKey? Key { get; }

    /// Without asking the player. False when he has to be asked.
    Task<bool> SignInSilently();

    /// With the platform's own prompt. False when the player has closed it.
    Task<bool> SignInWithPrompt();

    /// A new code for the player's account, good once and for a few minutes.
    Task<string> RequestServerCode();
}
