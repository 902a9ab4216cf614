/*
 * Gives WallClamps a room and one wall within it and compares where along x the clamps sit. A wall
 * that hangs from the ceiling gets none, a short free one gets one in its middle, and a longer one
 * gets two near its ends.
 */
namespace Lavafall.Game.Tests;

public sealed class WallClampsTests
{
    /// <summary>
    /// The first corner is repeated at the end, which closes the outline.
    /// </summary>
    static readonly List<Vector2> room = [new(-4, -4), new(-4, 4), new(4, 4), new(4, -4), new(-4, -4)];

    /// <summary>
    /// On a wall from -2 to 2 the clamps sit 0.35 inside the ends, at -1.65 and 1.65.
    /// </summary>
    public static TheoryData<Vector2[], float[]> Cases => new()
    {
        { [new(0, 4), new(0, 1)], [] },                                 // hangs from the ceiling
        { [new(-0.5f, 0), new(0.5f, 0)], [0] },
        { [new(-2, 0), new(2, 0)], [-1.65f, 1.65f] },
        { [new(-2, 0), new(2, 0), new(2, 0.3f)], [-1.65f, 1.65f] },     // not on the lip at its end
    };

    [Theory, MemberData(nameof(Cases))]
    public void What_nothing_holds_is_clamped_near_its_ends(Vector2[] wall, float[] places) =>
        Assert.Equal(places, WallClamps.Of([room, [.. wall]], 1).ConvertAll(clamp => clamp.At.X));
}
