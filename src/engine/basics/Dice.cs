namespace Lavafall.Engine;

/// The game's one source of chance. The same seed and the same taps give the same level.
public static class Dice
{
    [PerGame] static Random? source, aside;

    static Random Source => source ??= Seeded(0);

    public static void Seed(int seed) => (source, aside) = (Seeded(seed), Seeded(seed));

    /// As `Range`, for what is only heard: one sound more or less changes nobody's luck on a board.
    public static int Aside(int min, int max) => max <= min ? min : (aside ??= Seeded(0)).Next(min, max);

    /// A whole number from min up to, but not including, max; min when the range is empty.
    public static int Range(int min, int max) => max <= min ? min : Source.Next(min, max);

    /// A number from min to max, both included.
    public static float Range(float min, float max) => min + (max - min) * (Source.Next(0x1000000 + 1) / (float)0x1000000);

    /// From 0 to 1.
    public static float Value => Range(0f, 1f);

#pragma warning disable RS0030 // this is the seeded source that everything else uses
    static Random Seeded(int seed) => new(seed);
#pragma warning restore RS0030
}
