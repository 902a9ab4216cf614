namespace Lavafall;

/// What draws the eyes, and how much.
static class Attention
{
    const float Sight = 10, SightOfRest = 5, Half = 3;

    /// 0 when it isn't worth a look. What is near counts more.
    internal static float Worth(in Sight sight, float distance) =>
        distance > (sight.IsMoving ? Sight : SightOfRest) ? 0 : Pull(sight) / (1 + distance / Half);

    static float Pull(in Sight sight) => sight.What switch
    {
        ESight.Fuse => 5,
        ESight.Flame => 4,
        ESight.Fire => sight.IsMoving ? 3 : 0.8f,
        ESight.Stone => 3,
        ESight.Foe => sight.IsMoving ? 3 : 0.9f,
        ESight.Hero => 2,
        _ => 1,
    };
}
