namespace Orvane.UI;

/// What the dice may call a player. A number follows each name.
public class NameList : DataAsset
{
    const int HighestNumber = 98;

    [Designer] readonly string[] names = [];

    public IReadOnlyList<string> Names => names;

    public string Throw() => Number(names.Length == 0 ? "" : names.PickRandom());

    /// So many, each with another name.
    public List<string> Throw(int count)
    {
        var drawn = new List<string>(names);
        drawn.Shuffle();
        return drawn.GetRange(0, count).ConvertAll(Number);
    }

    static string Number(string name) => $"{name}{Dice.Range(1, HighestNumber + 1)}";
}
