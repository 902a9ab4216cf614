namespace Lavafall;

/// Where somebody may be drawn: so far to the left of his own place, which is negative, and to the right of it. What matters most to him
/// comes first, and what matters less chooses within that.
readonly record struct Leeway(float Left, float Right)
{
    /// What is seen from first to last stays between these walls. Too wide for them, it reaches from one to the other, or stays in the middle.
    internal static Leeway Between(float leftWall, float rightWall, float first, float last, bool inMiddle = false)
    {
        var (left, right) = (leftWall - first, rightWall - last);
        if (left > right) (left, right) = inMiddle ? ((left + right) / 2, (left + right) / 2) : (right, left);
        return new(left, right);
    }

    internal Leeway Then(Leeway lesser) => new(Nearest(lesser.Left), Nearest(lesser.Right));
    internal float Nearest(float way) => Math.Clamp(way, Left, Right);
}
