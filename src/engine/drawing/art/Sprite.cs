using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// One picture of the art library. All measures are world units around the pivot, y up; in the interface 100 units are one
/// world unit. It has its name at once; where it is and how large is read when somebody first asks, since on a fresh
/// installation it must be baked for that.
public sealed class Sprite
{
    readonly ArtLibrary? library;
    SpriteData? data;

    internal Sprite(string name, SpriteData data) => (Name, this.data) = (name, data);

    internal Sprite(string name, ArtLibrary library) => (Name, this.library) = (name, library);

    /// Folder and file, and the part if it is one: "pieces/counting-box/front".
    public string Name { get; }

    internal SpriteData Data
    {
        get
        {
            if (data == null) library!.Describe(this);
            return data!;
        }
        set => data = value;
    }

    internal bool IsDescribed => data != null;

    /// It needn't be baked first.
    internal bool IsAtHand => data != null || library!.IsKept(Name);

    public Sheet Sheet => Data.Sheet;
    public SKRect Source => Data.Source;
    public Rect Bounds => Data.Bounds;
    public Rect View => Data.View;
    public Vector2 Size => Data.View.Size;
    public float UnitSize => Data.UnitSize;
    public Borders Borders => Data.Borders;
    public Band? Band => Data.Band;
    public Rect? TextArea => Data.TextArea;
    internal Lamp? Lamp => Data.Lamp;
    public IReadOnlyList<Sprite> Parts => Data.Parts;
    public string PartName => Data.PartName;
    public string? Parent => Data.Parent;
    public Vector2 Joint => Data.Joint;
    public float Depth => Data.Depth;
    public bool IsSingle => Data.IsSingle;
    internal Color Air => Data.Air;

    /// A picture made while the game runs, around its middle. Rows run upwards from the lowest.
    public static Sprite FromPixels(string name, int width, int height, ReadOnlySpan<Color> colors,
        float pixelsPerUnit = ViewFit.UnitsPerWorldUnit)
    {
        using var pixels = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++) pixels.SetPixel(x, height - 1 - y, colors[y * width + x].ToArgb());
        pixels.SetImmutable();
        var area = Rect.Around(Vector2.Zero, new Vector2(width, height) / pixelsPerUnit);
        return new(name, new SpriteData
        {
            Sheet = new(SKImage.FromBitmap(pixels)), Source = new(0, 0, width, height),
            Bounds = area, View = area, UnitSize = 1 / pixelsPerUnit,
        });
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

    public override string ToString() => Name;
}
