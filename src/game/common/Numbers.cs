namespace Orvane.SceneFlow;

// Rounded numbers.
public static partial class CommonUtil
{
    /// Halves go to the even neighbour.
    public static float Round(float value, int digits)
    {
        var shift = MathF.Pow(10, digits);
        return MathF.Round(value * shift) / shift;
    }
}
