using System.Globalization;
using Lavafall.Engine;

namespace Lavafall.Bench.Levels;

enum SlipKind { Sticks, Outside, Gone, Popped }

/// What a player may wonder at. `Area` counts from the left top corner of a picture of 540 x 960, and `Pixels` are concerned.
sealed record Slip(SlipKind Kind, string Who, int Frame, float Pixels, Rect Area)
{
    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Frame * Clock.FixedStep,5:0.0} s  ({Area.Center.X:0}, {Area.Center.Y:0})  {Pixels:0} px  {Who} ") + Kind switch
    {
        SlipKind.Sticks => "sticks in a wall",
        SlipKind.Outside => "is seen beyond the walls",
        SlipKind.Gone => "is gone at once",
        _ => "is there at once",
    };
}
