namespace Orvane.LevelSystem;

/// One kind of level: how many templates there are, and how often it comes in each repeating segment.
public class LevelSetting : DataAsset
{
    [Designer] public int TotalLevel;
    [Designer] public int NumberInSegment;

    /// The address of a template; {0} is its number, from 1.
    [Designer] public string Schema = "Level_{0}";
    [Designer] public StringConstant LevelType;
    [Designer] public LevelLoopReplace[] LevelsLoopReplace = [];

    /// The order in which the templates come again once all have been played, counted from 0.
    public List<int> CacheLevels { get; internal set; } = [];
}

/// Has another level come in its place when the levels come again.
public class LevelLoopReplace
{
    [Designer] public int source;
    [Designer] public int replace;
}
