namespace Orvane.UI;

/// How cloth follows the rail from which it hangs: the hem is late and swings to rest, and folds billow while it runs.
sealed class CurtainSwing
{
    /// How strongly a hem is drawn along, and how soon it rests.
    const float Pull = 900, Drag = 24;

    /// How far folds sway at rest and in full run, in screen units, and how fast, in radians a second.
    const float Breath = 6, Billow = 30, Tempo = 5;

    /// The speed of a hem in full run, and how soon the folds follow it. Both a second.
    const float FullRun = 5, Settling = 10;

    float speed;

    /// As far as the rail when it is at rest.
    internal float Hem { get; private set; }
    internal float Ripple { get; private set; } = Breath;
    internal float Phase { get; private set; }

    /// Something falls on the cloth.
    internal void Strike() => Ripple += Billow;

    /// After a hitch in several steps: a spring must not leap.
    internal void Follow(float rail, float seconds)
    {
        for (; seconds > 0; seconds -= Clock.FixedStep) Step(rail, Math.Min(seconds, Clock.FixedStep));
    }

    void Step(float rail, float seconds)
    {
        speed += (Pull * (rail - Hem) - Drag * speed) * seconds;
        Hem += speed * seconds;
        Phase += Tempo * seconds;
        var sway = float.Lerp(Breath, Billow, Math.Min(1, MathF.Abs(speed) / FullRun));
        Ripple = float.Lerp(Ripple, sway, Settling * seconds);
    }
}
