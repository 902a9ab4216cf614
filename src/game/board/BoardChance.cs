using Lavafall.Engine;

namespace Lavafall;

/// Chance as the rules of the board state it.
static class BoardChance
{
    /// Of a hundred throws, this part passes; 0.3 is 30 of them.
    internal static bool Passes(float probability) => probability * 100 > Dice.Range(0, 100);

    internal static Vector2 InsideCircle()
    {
        var angle = Dice.Value * MathF.Tau;
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * MathF.Sqrt(Dice.Value);
    }

    internal static Vector3 InsideSphere()
    {
        while (true)
        {
            var point = new Vector3(Dice.Range(-1f, 1f), Dice.Range(-1f, 1f), Dice.Range(-1f, 1f));
            if (point.LengthSquared() <= 1) return point;
        }
    }
}
