using Lavafall.Engine;
using Lavafall.Online;
using Orvane.Services;

namespace Orvane.SceneFlow;

/// Names as the online service has them: what the player is called, "#", and the two letters of his country.
public static class PlayerNames
{
    public const char Divider = '#';

    /// Tells the service the player's name. It counts as sent only when it has arrived.
    public static async Task Send()
    {
        await OutsideServices.Account.SetPlayerName(
            $"{UserData.GetCurrentName()}{Divider}{UserData.GetCurrentCountryCode()}");
        UserData.IsUpdateNameToServer = true;
    }

    /// Without an answer, the next visit to a leaderboard sends it.
    public static async Task TrySend()
    {
        try { await Send(); }
        catch (OnlineException failure) { Log.Warning($"The player's name is not sent yet: {failure.Message}"); }
    }

    /// What a player is called, and his country if the name has one.
    public static (string Name, string? Country) Split(string registered) =>
        registered.Split(Divider) is [var name, var country, ..] ? (name, country) : (registered, null);
}
