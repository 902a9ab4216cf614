using Lavafall.Online;
using System.Globalization;
using System.Text;
using Orvane.SignIn;

namespace Orvane.SceneFlow;

/// Names as the online service has them: what the player is called, "#", and the two letters of his country.
public static class PlayerNames
{
    public const char Divider = '#';

    const int Shortest = 3, Longest = 12;

    /// From so many letters on a row shows only the first ones.
    const int LongName = 15, ShownOfLongName = 13;

    /// As the service would have it.
    internal static string Own => Registered(UserData.GetCurrentName(), UserData.GetCurrentCountryCode());

    /// In letters as a reader counts them, and as the service takes it.
    public static bool IsGood(string name) => new StringInfo(name).LengthInTextElements is >= Shortest and <= Longest
        && PlayerName.IsPossible(Registered(name, "XX"));

    /// The service knows the player by the name that he has here.
    public static bool IsSent => UserData.IsUpdateNameToServer && OutsideServices.Account.PlayerName == Own;

    /// Tells the service the player's name. It counts as sent only when it has arrived.
    public static async Task Send()
    {
        await OutsideServices.Account.SetPlayerName(Own);
        UserData.IsUpdateNameToServer = true;
    }

    /// Without an answer it returns false, and the next visit to a leaderboard sends the name.
    public static async Task<bool> TrySend()
    {
        try
        {
            await Send().InTime();
            return true;
        }
        catch (OnlineException failure)
        {
            Log.Warning($"The player's name is not sent yet: {failure.Message}");
            return false;
        }
    }

    static string Registered(string name, string country) => $"{name}{Divider}{country}";

    /// What a player is called, and his country if the name has one.
    public static (string Name, string? Country) Split(string registered) =>
        registered.Split(Divider) is [var name, var country, ..] ? (name, country) : (registered, null);

    /// Another player's name as a row shows it: short, without marks of our texts and without what would turn or break
    /// the line. A letter of several signs, as many scripts and emoji have, is never cut.
    public static string Shown(string name)
    {
        var clean = new StringBuilder();
        foreach (var sign in name.EnumerateRunes())
            if (!Rune.IsControl(sign) && !TurnsLine(sign.Value)) clean.Append(sign);
        var letters = new StringInfo(clean.ToString());
        return Text.Plain(letters.LengthInTextElements < LongName
            ? letters.String : letters.SubstringByTextElements(0, ShownOfLongName));
    }

    /// Signs without a look of their own that set the direction or the end of a line.
    static bool TurnsLine(int sign) => sign is >= 0x2028 and <= 0x202E or >= 0x2066 and <= 0x2069;
}
