using System.Linq;
using Lavafall.Engine.Drawing;

namespace Orvane.LevelSystem;

/// Where a camera stands to see the last hall of a road with its goal, and cuts through as few figures, pins and walls as possible.
static class WholeView
{
    internal const float Half = ViewFit.Width / ViewFit.UnitsPerWorldUnit / 2;
    const float Step = 0.1f;
    /// From the middle of the goal to the edge of the view.
    const float Margin = 1.2f;
    const float HalfWall = 0.4f;

    /// A room that is seen whole: beyond its wall there is nothing to see.
    internal static bool IsAll => Runtime.Current.Scenes.FindAll<Walls>() is { Count: > 0 } walls && EndOf(walls) < Half + HalfWall;

    internal static float Of(float goal)
    {
        var scenes = Runtime.Current.Scenes;
        var things = scenes.FindAll<Pin>().ConvertAll(static pin => pin.SR?.Bounds ?? default);
        foreach (var figure in scenes.FindAll<SkeletalAnimation>()) things.Add(figure.Bounds);
        if (scenes.FindAll<Walls>() is { Count: > 0 } walls)
            things.Add(new(goal, 0, EndOf(walls) - goal, 0));
        var (best, fewest) = (goal, int.MaxValue);
        for (var x = goal - Half + Margin; x <= goal; x += Step)
        {
            var cut = things.FindAll(thing => IsBetween(x - Half, thing) || IsBetween(x + Half, thing)).Count;
            if (cut < fewest) (best, fewest) = (x, cut);
        }
        return best;
    }

    static float EndOf(List<Walls> walls) => walls.Max(static wall => wall.Rightmost) + HalfWall;

    static bool IsBetween(float edge, Rect thing) => thing.Min.X < edge && edge < thing.Max.X;
}
