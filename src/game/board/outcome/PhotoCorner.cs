namespace Lavafall;

/// Finds the corner of a photo where a note pinned to it hides nobody's face and no chest. The right one below is the usual.
static class PhotoCorner
{
    /// In heights of the photo.
    const float Note = 0.29f, FromEdge = 0.14f;

    static readonly Vector2[] corners = [new(1, 0), new(0, 0), new(1, 1), new(0, 1)];

    /// As an anchor: 0 is left or below, 1 right or above.
    internal static Vector2 Free(Rect photo, List<Rect> things)
    {
        var (best, least) = (corners[0], float.PositiveInfinity);
        foreach (var corner in corners)
        {
            var inwards = (Vector2.One - 2 * corner) * FromEdge * photo.Height;
            var note = Rect.Around(photo.Min + photo.Size * corner + inwards, new(Note * photo.Height));
            var hidden = 0f;
            foreach (var thing in things)
            {
                var shared = Vector2.Max(Vector2.Min(thing.Max, note.Max) - Vector2.Max(thing.Min, note.Min), default);
                hidden += shared.X * shared.Y;
            }
            if (hidden < least) (best, least) = (corner, hidden);
        }
        return best;
    }
}
