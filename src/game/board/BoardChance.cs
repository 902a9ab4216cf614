namespace Lavafall;

/// Chance as the rules of the board state it.
static class BoardChance
{
    /// Of a hundred throws, this part passes; 0.3 is 30 of them.
    internal static bool Passes(float probability) => Percent(probability) > Dice.Range(0, 100);

    /// One throw more passes; 0.3 is 31 of them.
    internal static bool PassesOrMeets(float probability) => Percent(probability) >= Dice.Range(0, 100);

    /// Whole, because 0.3 times 100 is a little more than 30.
    static int Percent(float probability) => (int)MathF.Round(probability * 100);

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
