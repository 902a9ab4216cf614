namespace Lavafall.Engine.Drawing;

/// New sprites out of old ones while the game runs, without new pixels: a square out of a picture, the tiles of a
/// puzzle.
public static class SpriteCut
{
    /// The part of the picture inside an area, in the sprite's own units (see `View`). `pivot` is the new origin in
    /// parts of the area: (0.5, 0.5) is its middle.
    public static Sprite Cut(this Sprite sprite, string name, Rect area, Vector2 pivot)
    {
        var origin = area.Min + area.Size * pivot;
        var parts = new List<Sprite>();
        // Only a scene in layers has no picture of its own.
        if (sprite.Source.IsEmpty)
            foreach (var part in sprite.Parts) parts.Add(part.Cut(part.Name, area, pivot));
        var bounds = sprite.Bounds;
        var min = Vector2.Clamp(area.Min, bounds.Min, bounds.Max);
        var max = Vector2.Clamp(area.Max, bounds.Min, bounds.Max);
        var density = bounds.Size == default ? default
            : new Vector2(sprite.Source.Width, sprite.Source.Height) / bounds.Size;
        var (corner, end) = ((min - bounds.Min) * density, (max - bounds.Min) * density);
        return new(name, sprite.Data with
        {
            Source = new(sprite.Source.Left + corner.X, sprite.Source.Bottom - end.Y, sprite.Source.Left + end.X,
                sprite.Source.Bottom - corner.Y),
            Bounds = Rect.FromCorners(min - origin, max - origin),
            View = Rect.FromCorners(area.Min - origin, area.Max - origin),
            Borders = default, Band = null, TextArea = null, Lamp = null, Parts = parts, Joint = default,
        });
    }
}
