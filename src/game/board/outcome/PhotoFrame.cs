namespace Lavafall;

/// Finds the part of the board for a photo: about what it is of, but so that its edge cuts through nobody's head.
static class PhotoFrame
{
    const float Step = 0.2f, Largest = 1.3f, Growth = 0.15f;
    /// So far what it is of may lie from the middle, in parts of the photo.
    const float FarthestAside = 0.25f;
    /// A tuft of hair may be missing, or a bit of a stranger's hat be seen.
    const float Trifle = 0.04f;
    const float CutHead = 1, WholeHead = -0.3f, Aside = 0.2f, Larger = 1.2f;

    internal static Rect Around(Vector2 middle, Vector2 size, List<Rect> heads)
    {
        var (best, least) = (Rect.Around(middle, size), float.PositiveInfinity);
        for (var scale = 1f; scale <= Largest; scale += Growth)
        {
            var farthest = size * scale * FarthestAside;
            for (var x = -farthest.X; x <= farthest.X; x += Step)
                for (var y = -farthest.Y; y <= farthest.Y; y += Step)
                {
                    var area = Rect.Around(middle + new Vector2(x, y), size * scale);
                    var price = (scale - 1) * Larger + new Vector2(x, y).Length() * Aside;
                    foreach (var head in heads) price += Price(Share(head, area));
                    if (price < least) (best, least) = (area, price);
                }
        }
        return best;
    }

    static float Price(float share) => share < Trifle ? 0 : share > 1 - Trifle ? WholeHead : CutHead;

    static float Share(Rect head, Rect area)
    {
        var seen = Vector2.Max(Vector2.Min(head.Max, area.Max) - Vector2.Max(head.Min, area.Min), default);
        return seen.X * seen.Y / (head.Width * head.Height);
    }
}
