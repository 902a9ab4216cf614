using System.Security.Cryptography;
using System.Text;

namespace Lavafall.Online;

/// Tokens, codes and player keys. They are drawn by lot, and a store knows only their hash: who reads its file can't
/// sign in with it.
public static class Secret
{
    // No letter that can be taken for another one: people copy player keys by hand.
    const string Letters = "0123456789ABCDEFGHJKMNPQRSTVWXYZ";
    const int KeyLetters = 30, GroupLetters = 5;

    /// 145 bits and a letter that finds slips of the pen, as "K7D2M-X0QRT-..."
    public static string NewPlayerKey()
    {
        var letters = RandomNumberGenerator.GetString(Letters, KeyLetters - 1);
        return InGroups(letters + CheckLetter(letters));
    }

    /// The key as NewPlayerKey writes it, however somebody has typed it; null when it can't be one.
    public static string? ReadPlayerKey(string text)
    {
        var letters = new StringBuilder();
        foreach (var typed in text.ToUpperInvariant())
        {
            var letter = typed switch { 'O' => '0', 'I' or 'L' => '1', _ => typed };
            if (char.IsWhiteSpace(letter) || letter == '-') continue;
            if (!Letters.Contains(letter) || letters.Length == KeyLetters) return null;
            letters.Append(letter);
        }
        if (letters.Length != KeyLetters) return null;
        var key = letters.ToString();
        return CheckLetter(key[..^1]) == key[^1] ? InGroups(key) : null;
    }

    /// An odd factor, so that no single wrong letter can go unseen.
    static char CheckLetter(string letters) =>
        Letters[letters.Aggregate(7, (sum, letter) => (sum * 3 + Letters.IndexOf(letter)) % Letters.Length)];

    static string InGroups(string letters) =>
        string.Join('-', letters.Chunk(GroupLetters).Select(group => new string(group)));

    /// Of what New gives: 256 bits.
    internal const int Length = 64;

    internal static string New() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));

    internal static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
