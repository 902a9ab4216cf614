using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// A stretch of a picture that repeats when the picture is made longer, in parts of the picture's size (0 to 1,
/// from the left or from the top): the shaft of a pin, the bars of a gate.
public readonly record struct Band(bool Vertical, float Start, float End);

/// Widths at the four edges that keep their size when a picture is stretched, in world units. What lies between them
/// is stretched, or repeated if it has a pattern such as the joints of a wall.
public readonly record struct Borders(float Left, float Top, float Right, float Bottom, bool Repeat = false)
{
    public bool IsEmpty => this == default;
}

/// One picture of the art library: a rectangle on a sheet, and how large it is. All measures are world units around
/// the pivot, y up. In the interface 100 units are one world unit.
public sealed record Sprite
{
    /// Folder and file, and the part if it is one: "pieces/counting-box/front".
    public required string Name { get; init; }
    public required Sheet Sheet { get; init; }

    /// The painted pixels on the sheet.
    public required SKRect Source { get; init; }

    /// Where the painted pixels lie.
    public required Rect Bounds { get; init; }

    /// The whole drawing, with its blank margins. Its size is the size of the sprite.
    public required Rect View { get; init; }
    public Vector2 Size => View.Size;

    /// World units of one unit of the drawing, for clips and indexes that are written in those.
    public required float UnitSize { get; init; }

    public Borders Borders { get; init; }
    public Band? Band { get; init; }

    /// The place for a number on the picture.
    public Rect? TextArea { get; init; }

    /// The moving or separate parts in drawing order, placed as in the whole picture. Empty for a part.
    public IReadOnlyList<Sprite> Parts { get; init; } = [];

    /// Of a part: its name, the part that moves it, and the point around which it turns.
    public string PartName { get; init; } = "";
    public string? Parent { get; init; }
    public Vector2 Joint { get; init; }

    /// A picture made while the game runs, around its middle. Rows run upwards from the lowest.
    public static Sprite FromPixels(string name, int width, int height, ReadOnlySpan<Color> colors,
        float pixelsPerUnit = ViewFit.UnitsPerWorldUnit)
    {
        using var pixels = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++) pixels.SetPixel(x, height - 1 - y, colors[y * width + x].ToArgb());
        pixels.SetImmutable();
        var area = Rect.Around(Vector2.Zero, new Vector2(width, height) / pixelsPerUnit);
        return new()
        {
            Name = name, Sheet = new(SKImage.FromBitmap(pixels)), Source = new(0, 0, width, height),
            Bounds = area, View = area, UnitSize = 1 / pixelsPerUnit,
        };
    }

    /// The painted pixels. The caller disposes them.
    internal SKBitmap ReadPixels()
    {
        var area = SKRectI.Round(Source);
        var pixels = new SKBitmap(new SKImageInfo(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        if (!Sheet.Picture.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, area.Left, area.Top))
            throw new InvalidOperationException($"The pixels of {Name} could not be read");
        return pixels;
    }

    /// For other programs, which read only files. On any thread.
    public byte[] ToPng()
    {
        using var pixels = ReadPixels();
        using var png = pixels.Encode(SKEncodedImageFormat.Png, 100)
            ?? throw new InvalidOperationException($"The picture {Name} could not be packed");
        return png.ToArray();
    }

    /// Finds a part by its name, or nothing.
    public Sprite? Part(string name)
    {
        foreach (var part in Parts)
            if (part.PartName == name) return part;
        return null;
    }

    /// Of a layer of a scene: the share of the camera's way that it follows.
    public float Depth { get; init; }

    /// Of a layer of a scene: it does not go on to the sides, as there is but one moon.
    public bool IsSingle { get; init; }

    public override string ToString() => Name;
}
