namespace Orvane.SceneFlow;

// Random sizes and places.
public static partial class UIUtil
{
    const int FarAway = 2000;

    public static int GetRandomAbsoluteInt(int max) => Dice.Range(0, max);
    public static Vector2 GetRandomAbsoluteVec2Int(int max) => new(GetRandomAbsoluteInt(max));

    /// To either side, and never closer to 0 than `min`.
    public static int GetRandomInt(int min, int max) => AtLeast(min, Dice.Range(-max, max));

    /// Twice the same number, to either side, and never closer to 0 than `max`.
    public static Vector2 GetRandomVec2Int(int max) => new(AtLeast(max, Dice.Range(-FarAway, FarAway)));

    static int AtLeast(int least, int value) => value < 0 ? Math.Min(value, -least) : Math.Max(value, least);
}
