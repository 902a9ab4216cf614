namespace Orvane.LevelSystem;

/// Which kind of level stands where. Levels come in equal segments: with two slots for A and one for B, they are
/// A1 A2 B1, A3 A4 B2, and so on.
sealed class LevelSegments
{
    readonly LevelSetting[] settings;
    readonly List<string> typeMappingOfSegment = [];

    internal LevelSegments(LevelSetting[] settings)
    {
        this.settings = settings;
        var counted = new HashSet<string>();
        foreach (var setting in settings)
        {
            if (counted.Add(setting.LevelType.Value)) TotalLevel += setting.TotalLevel;
            for (var i = 0; i < setting.NumberInSegment; i++) typeMappingOfSegment.Add(setting.LevelType.Value);
        }
        if (typeMappingOfSegment.Count == 0)
            throw new ArgumentException("The level settings leave every segment empty; give one of them a NumberInSegment.");
    }

    /// Levels that authors have made, of all kinds.
    internal int TotalLevel { get; }

    /// The kind of a running level index, and how many of that kind come before it.
    internal (LevelSetting Setting, int Index) Find(int levelIndex)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(levelIndex);
        var slot = levelIndex % typeMappingOfSegment.Count;
        var type = TypeOfIndex(slot);
        var index = IndexInLevelContainer(levelIndex / typeMappingOfSegment.Count, CountOfTypeInSegment(type),
            CountOfTypeBeforeIndexInSegment(slot));
        return (Array.Find(settings, setting => setting.LevelType.Value == type)!, index);
    }

    internal string TypeOfIndex(int segmentIndex) => typeMappingOfSegment[segmentIndex];

    internal int CountOfTypeInSegment(string type) => Count(type, typeMappingOfSegment.Count);

    internal int CountOfTypeBeforeIndexInSegment(int segmentIndex) => Count(TypeOfIndex(segmentIndex), segmentIndex);

    static int IndexInLevelContainer(int indexSegment, int countOfType, int countOfTypeBeforeIndex) =>
        countOfTypeBeforeIndex + countOfType * indexSegment;

    int Count(string type, int before)
    {
        var count = 0;
        for (var i = 0; i < before; i++)
            if (typeMappingOfSegment[i] == type) count++;
        return count;
    }
}
