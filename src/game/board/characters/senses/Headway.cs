namespace Lavafall;

/// Whether somebody who wants to go on gets anywhere: a pin may hold him, or a comrade before him.
struct Headway
{
    /// Who hasn't come so far for so long is held.
    const float Step = 0.08f, Patience = 0.25f;

    /// He walks anew when he hasn't wanted to for so long.
    const float Pause = 0.1f;

    float from, since, last;

    /// To be asked in each frame in which he walks.
    internal bool IsHeld(float x, float now)
    {
        if (now > last + Pause || MathF.Abs(x - from) > Step) (from, since) = (x, now);
        last = now;
        return now > since + Patience;
    }
}
