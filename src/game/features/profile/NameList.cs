namespace Orvane.UI;

/// What the dice may call a player. A number follows each name.
public class NameList : DataAsset
{
    const int HighestNumber = 98;

    [Designer] readonly string[] names = [];

    public IReadOnlyList<string> Names => names;

    public string Throw() => $"{(names.Length == 0 ? "" : names.PickRandom())}{Dice.Range(1, HighestNumber + 1)}";
}
