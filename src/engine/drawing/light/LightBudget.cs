namespace Lavafall.Engine;

/// Takes the light from a machine that can't draw 60 frames a second with it, and tries again later, each time after twice as
/// long: it may only have been busy with something else.
sealed class LightBudget
{
    const float Late = Clock.FixedStep * 1.15f, MostLate = 0.5f, Memory = 0.98f;

    /// Of the last frames.
    float lateShare;
    double darkUntil, darkness = 30;

    /// Once for each frame, with what the last one has taken.
    internal bool Affords(float seconds, double now)
    {
        if (now < darkUntil) return false;
        lateShare = lateShare * Memory + (seconds > Late ? 1 - Memory : 0);
        if (lateShare < MostLate) return true;
        (lateShare, darkUntil) = (0, now + darkness);
        darkness *= 2;
        return false;
    }
}
