namespace Orvane.UI;

/// What the dice may call a player: a number follows the name. Others have chosen theirs themselves, and few of them with one.
public class NameList : DataAsset
{
    const int HighestNumber = 98;
    const float WithNumber = 0.2f;

    [Designer] readonly string[] names = [];

    public IReadOnlyList<string> Names => names;

    public string Throw() => Number(names.Length == 0 ? "" : names.PickRandom());

    /// What so many others are called, each with another name.
    public List<string> Throw(int count)
    {
        var drawn = new List<string>(names);
        drawn.Shuffle();
        return drawn.GetRange(0, count).ConvertAll(static name => Dice.Value < WithNumber ? Number(name) : name);
    }

    static string Number(string name) => $"{name}{Dice.Range(1, HighestNumber + 1)}";
}
