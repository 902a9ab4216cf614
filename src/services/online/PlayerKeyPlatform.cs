using Lavafall.Online;

namespace Orvane.Services;

/// Stands in for a platform: whoever knows the player key is the player. On a single computer a key is drawn without a
/// word; with a server, the player says whether he has one from another computer.
sealed class PlayerKeyPlatform(OnlinePlayer player) : IGamePlatform, IPlayerKey
{
    public bool IsSignedIn { get; private set; }
    public bool IsAskingPlayer { get; private set; }
    public IPlayerKey? Key => player.AreLocal ? null : this;
    public string? Text => player.Credentials.Own.PlayerKey;

    public Task<bool> SignInSilently()
    {
        if (player.AreLocal && Text == null) KeepNewKey();
        return Task.FromResult(IsSignedIn = Text != null);
    }

    public async Task<bool> SignInWithPrompt()
    {
        if (PlayerKeyPrompt.Ask is not { } ask) return false;
        IsAskingPlayer = true;
        try { return IsSignedIn = await ask(); }
        finally { IsAskingPlayer = false; }
    }

    public Task<string> RequestServerCode() => Text is { } key
        ? player.RequestCode(key)
        : throw new OnlineException(OnlineFailure.SignedOut, "The player has no key yet.");

    /// The key is kept before the server has it, because an answer may get lost. If it has not arrived, the next sign-in
    /// brings it.
    public async Task Renew()
    {
        var key = KeepNewKey();
        await player.SignInAnonymously(createAccount: true);
        await player.ReplaceKey(key);
    }

    public Task Use(string key) => player.SignInWithKey(key);

    string KeepNewKey()
    {
        var key = Secret.NewPlayerKey();
        player.Credentials.Keep(own => own with { PlayerKey = key, IsLinked = false });
        return key;
    }
}

/// The prompt of the stand-in, which a screen of the game shows. False when the player has closed it without a key.
public static class PlayerKeyPrompt
{
    [field: PerGame] public static Func<Task<bool>>? Ask { get; set; }
}
