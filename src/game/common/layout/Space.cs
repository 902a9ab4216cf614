namespace Orvane.SceneFlow;

// How much there is to see, and how many things fit into it.
public static partial class CommonUtil
{
    /// What the main camera sees, in world units.
    public static Vector2 GetScreenSizeInWorld()
    {
        var height = 2 * (Camera.Main.Alive()?.Size ?? Camera.RestingSize);
        return new(height * Screen.Width / Screen.Height, height);
    }
}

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
