namespace Orvane.ExLib.Maths;

/// Random numbers that lie mostly near a mean. They are made in pairs; the second one waits for the next call.
public class GaussianDistribution
{
    float result;
    bool nextResultReady;

    public float Next()
    {
        if (nextResultReady)
        {
            nextResultReady = false;
            return result;
        }
        float x1, x2, s;
        do
        {
            x1 = 2 * Dice.Value - 1;
            x2 = 2 * Dice.Value - 1;
            s = x1 * x1 + x2 * x2;
        }
        while (s is >= 1 or 0);
        var factor = MathF.Sqrt(-2 * MathF.Log(s) / s);
        result = x2 * factor;
        nextResultReady = true;
        return x1 * factor;
    }

    public float Next(float mean, float sigma = 1) => Next() * sigma + mean;

    /// Draws until the number lies between both limits.
    public float Next(float mean, float sigma, float min, float max)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(min, max);
        float drawn;
        do drawn = Next(mean, sigma);
        while (drawn < min || drawn > max);
        return drawn;
    }
}
