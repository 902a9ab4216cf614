namespace Lavafall.Engine.Sound;

/// Keeps an effect that comes often from sounding like a machine, and from getting loud: a coin is never quite the coin
/// before it, and of those that ring at the same time each is softer than the last.
internal struct Repetition
{
    /// Coins land in dozens. The same sound again this soon only gets harsh.
    const double ShortestGap = 0.04;

    /// Longer ones are heard twice at once, at most.
    const double LongSound = 0.6;
    const int CopiesOfLong = 2, Copies = 6;

    const float CopyShare = 0.8f;

    /// Up and down, by a share of the pitch. Nobody compares with a sound that was heard longer ago.
    const float Variation = 0.06f;
    const double Memory = 10;

    /// Steps of the golden section never come close to one of the last few.
    const double Golden = 0.6180339887;

    double last, step;

    /// Whether one more is heard, while so many others are.
    internal bool Allows(SoundClip clip, int others, double now) =>
        others == 0 || now - last >= ShortestGap && others < (clip.Length > LongSound ? CopiesOfLong : Copies);

    /// Its share of the volume and of the pitch.
    internal (float Volume, float Pitch) Next(int others, double now, bool varies)
    {
        var isNew = step == 0 || now - last > Memory;
        last = now;
        step = isNew ? Golden : (step + Golden) % 1;
        if (!varies) return (1, 1);
        return (MathF.Pow(CopyShare, others), isNew ? 1 : 1 + Variation * (float)(2 * step - 1));
    }
}
