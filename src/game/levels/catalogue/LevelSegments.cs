namespace Orvane.LevelSystem;

/// Which kind of level stands where. Levels come in equal segments: with two places for A and one for B, they are
/// A1 A2 B1, A3 A4 B2, and so on.
sealed class LevelSegments
{
    readonly List<string> typeMappingOfSegment = [];

    internal LevelSegments(params LevelKind[] kinds)
    {
        var counted = new HashSet<string>();
        foreach (var kind in kinds)
        {
            if (counted.Add(kind.Type)) TotalLevel += kind.TotalLevel;
            for (var i = 0; i < kind.NumberInSegment; i++) typeMappingOfSegment.Add(kind.Type);
        }
        if (typeMappingOfSegment.Count == 0)
            throw new ArgumentException(
                "The level settings leave every segment empty; give one of them a NumberInSegment.");
    }

    /// Levels that authors have made, of all kinds.
    internal int TotalLevel { get; }

    /// The kind of a running level index, and how many of that kind come before it.
    internal (string Type, int Index) Find(int levelIndex)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(levelIndex);
        var slot = levelIndex % typeMappingOfSegment.Count;
        var type = typeMappingOfSegment[slot];
        var segment = levelIndex / typeMappingOfSegment.Count;
        return (type, Count(type, before: slot) + Count(type, typeMappingOfSegment.Count) * segment);
    }

    int Count(string type, int before)
    {
        var count = 0;
        for (var i = 0; i < before; i++)
            if (typeMappingOfSegment[i] == type) count++;
        return count;
    }
}

/// How many levels of a kind there are, and how many places it takes in each segment.
readonly record struct LevelKind(string Type, int TotalLevel, int NumberInSegment);
