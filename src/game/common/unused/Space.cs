namespace Orvane.SceneFlow;

public static partial class UtilEx
{
    /// How many things of a size between two limits fill the space, as near to the wanted number as can be.
    /// True when that number itself would do.
    public static bool CalculateIdealCount(float availableSpace, float minSize, float maxSize, int defaultCount,
        out int count, out float size)
    {
        var (least, most) = ((int)MathF.Floor(availableSpace / maxSize), (int)MathF.Floor(availableSpace / minSize));
        count = defaultCount < least ? least : Math.Min(defaultCount, most);
        size = availableSpace / count;
        return defaultCount >= least && defaultCount <= most;
    }
}
