using Orvane.ExLib.Maths;

namespace Orvane.LevelSystem;

/// Makes a picture of an outline, white inside and clear outside, so that the outline can serve as a mask. Runs each
/// time it is enabled.
public class SplineToSpriteTool : GameComponent
{
    [Designer] SpriteRenderer spriteRenderer;
    [Designer] SpriteMask spriteMask;
    [Designer] ShapeRenderer spriteShapeController;
    /// Pixels in a world unit.
    [Designer] float sizeMultiplier = 100;
    /// Only each n-th pixel of each n-th row is looked at; those between stay clear.
    [Designer] int step = 1;

    protected override void OnEnabled() => GenerateSpriteMask();

    public void GenerateSpriteMask()
    {
        var outline = spriteShapeController.Points.ToArray();
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var point in outline) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        var size = max - min;
        var (width, height) = ((int)(size.X * sizeMultiplier), (int)(size.Y * sizeMultiplier));
        if (outline.Length < 3 || width <= 0 || height <= 0)
            throw new InvalidOperationException(
                $"The outline of {spriteShapeController.Name} has no area to make a picture of: give it three points or more.");

        var pixels = new Color[width * height];
        Array.Fill(pixels, Color.White with { A = 0 });
        for (var y = 0; y < height; y += step)
            for (var x = 0; x < width; x += step)
                if (IsPointInPolygon(min + size * new Vector2((float)x / width, (float)y / height), outline))
                    pixels[y * width + x] = Color.White;

        var picture = Sprite.FromPixels(Name, width, height, pixels, sizeMultiplier);
        spriteRenderer.Sprite = spriteMask.Sprite = picture;
        spriteMask.Transform.LocalPosition = (min + size / 2).ToVector3();
        spriteMask.Transform.LocalScale = new(size / picture.Size, 1);
    }

    public static bool IsPointInPolygon(Vector2 point, Vector2[] polygon) =>
        Math2D.PointInPolygon(point, polygon);
}
