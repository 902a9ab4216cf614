using System.Text;

namespace Lavafall.Online;

/// Which names the service takes. The game asks the same before it keeps one: a name that the service refused later would
/// shut the player out of its tables.
public static class PlayerName
{
    /// In UTF-16. A reader may see far fewer letters: a family of emoji has up to 19 characters.
    internal const int Longest = 256;

    public static bool IsPossible(string name) => name.Length <= Longest && !name.EnumerateRunes().Any(IsNoLetter);

    /// What stands for half a letter counts as none: PostgreSQL can't store it.
    static bool IsNoLetter(Rune letter) => Rune.IsControl(letter) || letter == Rune.ReplacementChar;
}
