using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Paints one drawing: each part in the house style, and all of them together as the whole picture.
sealed class PictureBaker(ArtFile drawing, ArtFolder folder, float scale)
{
    /// Scenes go on this far beyond their view, in drawing units, so that their layers can move.
    const int SceneMargin = 80;

    /// A full screen in layers. These are never needed as one picture.
    readonly bool scene = drawing.View.Size == new SKSize(ViewFit.Width, ViewFit.Height);

    /// Whole pixels, so that the edge of the view lies on the edge of a pixel.
    int MarginPixels => (int)MathF.Ceiling((scene ? SceneMargin : HouseStyle.Reach) * scale);
    float Margin => MarginPixels / scale;

    /// A painted rectangle. `Left` and `Top` tell where it lies, in drawing units.
    public sealed record Cell(ArtFile.Part? Part, SKBitmap Pixels, float Left, float Top, float Scale,
        bool JoinsNeighbours)
        : IDisposable
    {
        public void Dispose() => Pixels.Dispose();
    }

    /// The whole picture first, then its parts if there are several.
    public List<Cell> Bake()
    {
        if (scene && drawing.Parts.Count > 1)
            return [.. SideBySide.Convert(drawing.Parts, layer =>
            {
                using var picture = Bake(layer.Shapes);
                return Cut(layer.Part, picture);
            })];
        var cells = new List<Cell>();
        using var whole = Blank();
        using var canvas = new SKCanvas(whole);
        foreach (var (part, shapes) in drawing.Parts)
        {
            using var picture = Bake(shapes);
            canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default);
            if (drawing.Parts.Count > 1) cells.Add(Cut(part, picture));
        }
        canvas.Flush();
        cells.Insert(0, Cut(null, whole));
        return cells;
    }

    SKBitmap Bake(IReadOnlyList<ArtFile.Shape> shapes)
    {
        var picture = Blank();
        using var canvas = new SKCanvas(picture);
        canvas.SetMatrix(ToPixels);
        SKBitmap? alone = null;
        foreach (var shape in shapes)
            if (shape.Ink <= 0 && shape.Volume <= 0)
            {
                canvas.DrawPicture(shape.Picture);
                canvas.Flush();
            }
            else DrawStyled(shape, alone ??= Blank(), picture);
        alone?.Dispose();
        return picture;
    }

    /// `alone` is a sheet of paper for this, as large as the picture.
    void DrawStyled(ArtFile.Shape shape, SKBitmap alone, SKBitmap picture)
    {
        using var canvas = new SKCanvas(alone);
        canvas.Clear();
        canvas.SetMatrix(ToPixels);
        canvas.DrawPicture(shape.Picture);
        canvas.Flush();
        var area = Painted(alone);
        if (!area.IsEmpty) HouseStyle.Draw(picture, alone, area, shape.Ink, shape.Volume, scale);
    }

    SKMatrix ToPixels => SKMatrix.CreateScaleTranslation(scale, scale, (Margin - drawing.View.Left) * scale,
        (Margin - drawing.View.Top) * scale);

    SKBitmap Blank()
    {
        var size = new SKSizeI((int)MathF.Ceiling((drawing.View.Width + Margin * 2) * scale),
            (int)MathF.Ceiling((drawing.View.Height + Margin * 2) * scale));
        var pixels = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        pixels.Erase(SKColors.Transparent);
        return pixels;
    }

    Cell Cut(ArtFile.Part? part, SKBitmap picture)
    {
        var keepView = folder.KeepView || drawing.Crop;
        var area = keepView ? ViewPixels() : Painted(picture);
        if (area.IsEmpty) area = SKRectI.Create(0, 0, 1, 1);
        var cell = new SKBitmap();
        picture.ExtractSubset(cell, area);
        // The subset shares its pixels with the picture, and would keep all of them.
        if (area.Width * area.Height < picture.Width * picture.Height / 2)
        {
            var own = cell.Copy();
            cell.Dispose();
            cell = own;
        }
        return new(part, cell, area.Left / scale - Margin + drawing.View.Left,
            area.Top / scale - Margin + drawing.View.Top, scale, drawing.Crop);
    }

    SKRectI ViewPixels()
    {
        return SKRectI.Create(MarginPixels, MarginPixels, (int)MathF.Round(drawing.View.Width * scale),
            (int)MathF.Round(drawing.View.Height * scale));
    }

    static SKRectI Painted(SKBitmap picture)
    {
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        int left = picture.Width, right = -1, top = -1, bottom = -1;
        for (var y = 0; y < picture.Height; y++)
        {
            var row = pixels.Slice(y * picture.Width, picture.Width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            if (top < 0) top = y;
            bottom = y;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u));
        }
        return right < 0 ? SKRectI.Empty : new(left, top, right + 1, bottom + 1);
    }
}
