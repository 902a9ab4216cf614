using Lavafall.Online;

namespace Orvane.Services;

/// Stands in for a platform: whoever knows the player key is the player. On a single computer a key is drawn without a
/// word; with a server, the player is told his key, or gives that of another computer.
sealed class PlayerKeyPlatform(OnlinePlayer player) : IGamePlatform
{
    public bool IsSignedIn { get; private set; }
    public bool IsAskingPlayer { get; private set; }
    public string? SignInHint => player.AreLocal ? null : player.Credentials.PlayerKey;

    public Task<bool> SignInSilently()
    {
        if (player.AreLocal && player.Credentials.PlayerKey == null)
            player.Credentials.KeepPlayerKey(Secret.NewPlayerKey());
        return Task.FromResult(IsSignedIn = player.Credentials.PlayerKey != null);
    }

    public async Task<bool> SignInWithPrompt()
    {
        if (PlayerKeyPrompt.Ask is not { } ask) return false;
        IsAskingPlayer = true;
        try
        {
            if (await ask() is not { } key) return false;
            player.Credentials.KeepPlayerKey(key);
            return IsSignedIn = true;
        }
        finally { IsAskingPlayer = false; }
    }

    public Task<string> RequestServerCode() => player.Credentials.PlayerKey is { } key
        ? player.RequestCode(key)
        : throw new OnlineException(OnlineFailure.SignedOut, "The player has no key yet.");
}

/// The prompt of the stand-in, which a screen of the game shows: a new key that the player has seen, the one he has given,
/// or null when he has closed it.
public static class PlayerKeyPrompt
{
    [field: PerGame] public static Func<Task<string?>>? Ask { get; set; }
}
