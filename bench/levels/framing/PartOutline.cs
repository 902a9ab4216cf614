/*
 * Traces a sprite's picture once and keeps, for 24 directions round the circle, the painted pixel
 * that lies farthest that way; callers share the kept array, so they must not write to it.
 */
using Lavafall.Engine.Drawing;

namespace Lavafall.Bench.Levels;

/// The outermost painted points of a figure's part, all around, in the part's own units.
static class PartOutline
{
    const int Directions = 24;
    const byte Painted = 128;

    static readonly Dictionary<Sprite, Vector2[]> known = [];

    internal static Vector2[] Of(Sprite part)
    {
        if (!known.TryGetValue(part, out var points)) known[part] = points = Trace(part);
        return points;
    }

    static Vector2[] Trace(Sprite part)
    {
        using var pixels = part.ReadPixels();
        var (points, farthest) = (new Vector2[Directions], new float[Directions]);
        // Zero would not do: where a part lies away from its origin, even the farthest point can
        // have a negative distance.
        Array.Fill(farthest, float.NegativeInfinity);
        for (var y = 0; y < pixels.Height; y++)
            for (var x = 0; x < pixels.Width; x++)
            {
                if (pixels.GetPixel(x, y).Alpha < Painted) continue;
                // Rows count from the top, units from the bottom: in a picture 10 high, row 0 has
                // its middle at 0.95 of the height.
                var point = part.Bounds.Min + part.Bounds.Size * new Vector2((x + 0.5f) / pixels.Width, 1 - (y + 0.5f) / pixels.Height);
                for (var i = 0; i < Directions; i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * i / Directions);
                    if (Vector2.Dot(point, new(cos, sin)) is var far && far > farthest[i]) (farthest[i], points[i]) = (far, point);
                }
            }
        return farthest[0] > float.NegativeInfinity ? points : [];            // an empty hand has an empty picture
    }
}
