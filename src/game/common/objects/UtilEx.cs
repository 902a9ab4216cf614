using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// Children, stars, corners and parts of lists.
public static class UtilEx
{
    /// At once, the last child first.
    public static void Clear(this Transform parent) => parent.RemoveAllChildren(force: true);

    /// Shows 1 to 3 stars of a row as won; for any other number, none.
    public static void ActiveObject(Graphic[] darkImages, Graphic[] lightImages, int number)
    {
        var isWon = number is >= 1 and <= 3;
        Show(darkImages, !isWon);
        Show(lightImages, isWon);

        void Show(Graphic[] images, bool shown)
        {
            var count = number is 1 or 2 ? number : images.Length;
            for (var i = 0; i < count; i++) images[i].SceneObject.SetActive(shown);
        }
    }

    /// The 8 corners of the box; z changes fastest, then y.
    public static void GetPointsNoAlloc(this Bounds bounds, Vector3[] points)
    {
        var (min, max) = (bounds.Min, bounds.Max);
        for (var i = 0; i < 8; i++)
            points[i] = new((i & 4) == 0 ? min.X : max.X, (i & 2) == 0 ? min.Y : max.Y, (i & 1) == 0 ? min.Z : max.Z);
    }

    /// Without points: an empty box at the origin.
    public static Bounds BoundsFromCorners(Vector3[] points)
    {
        if (points.Length == 0) return default;
        var (min, max) = (points[0], points[0]);
        foreach (var point in points) (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        return Bounds.FromCorners(min, max);
    }

    /// How many things of a size between two limits fill the space, as near to the wanted number as can be.
    /// True when that number itself would do.
    public static bool CalculateIdealCount(float availableSpace, float minSize, float maxSize, int defaultCount,
        out int count, out float size)
    {
        var (least, most) = ((int)MathF.Floor(availableSpace / maxSize), (int)MathF.Floor(availableSpace / minSize));
        count = defaultCount < least ? least : Math.Min(defaultCount, most);
        size = availableSpace / count;
        return defaultCount >= least && defaultCount <= most;
    }

    public static T GetClamped<T>(this IReadOnlyList<T> list, int index) => list[Math.Clamp(index, 0, list.Count - 1)];

    /// Chunks of a size, made as they are asked for; the last one may be shorter.
    public static IEnumerable<T[]> Split<T>(this IReadOnlyList<T> list, int chunkSize)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(chunkSize, 1);
        return Chunks();

        IEnumerable<T[]> Chunks()
        {
            for (var start = 0; start < list.Count; start += chunkSize)
            {
                var chunk = new T[Math.Min(chunkSize, list.Count - start)];
                for (var i = 0; i < chunk.Length; i++) chunk[i] = list[start + i];
                yield return chunk;
            }
        }
    }
}
