using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Lays pictures side by side on as few sheets as possible: in rows, the tallest first.
sealed class SheetPacker
{
    const int MaxSize = 2048;

    /// Free pixels around each picture, so that smaller copies of the sheet do not mix neighbours.
    const int Gap = 4;

    readonly List<SKBitmap> sheets = [];

    public readonly record struct Place(int Sheet, SKRectI Area);

    public static List<SKBitmap> Pack(IReadOnlyList<PictureBaker.Cell> cells, out Place[] places)
    {
        var packer = new SheetPacker();
        places = packer.Arrange(cells, out var sizes);
        foreach (var size in sizes)
        {
            var sheet = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888,
                SKAlphaType.Premul));
            sheet.Erase(SKColors.Transparent);
            packer.sheets.Add(sheet);
            sheet.Erase(SKColors.White, SKRectI.Create(Sheet.WhiteSize, Sheet.WhiteSize));
        }
        for (var i = 0; i < cells.Count; i++) packer.Copy(cells[i], places[i]);
        return packer.sheets;
    }

    Place[] Arrange(IReadOnlyList<PictureBaker.Cell> cells, out List<SKSizeI> sizes)
    {
        var order = new int[cells.Count];
        long area = 0;
        var width = 0;
        for (var i = 0; i < order.Length; i++)
        {
            var pixels = cells[i].Pixels;
            order[i] = i;
            area += (pixels.Width + Gap) * (pixels.Height + Gap);
            width = Math.Max(width, pixels.Width + Gap * 3 + Sheet.WhiteSize);
        }
        width = Math.Max(width, Math.Min(MaxSize, (int)Math.Sqrt(area * 1.15)));
        Array.Sort(order, (a, b) => cells[b].Pixels.Height != cells[a].Pixels.Height
            ? cells[b].Pixels.Height - cells[a].Pixels.Height
            : a - b);

        var places = new Place[order.Length];
        sizes = [];
        int x = Sheet.WhiteSize + Gap * 2, y = Gap, row = 0, right = 0;
        foreach (var i in order)
        {
            var (w, h) = (cells[i].Pixels.Width, cells[i].Pixels.Height);
            if (x + w + Gap > width) (x, y, row) = (Gap, y + row + Gap, 0);
            if (y + h + Gap > MaxSize && y > Gap)
            {
                sizes.Add(new(right, y + Gap));
                (x, y, right) = (Sheet.WhiteSize + Gap * 2, Gap, 0);
            }
            places[i] = new(sizes.Count, SKRectI.Create(x, y, w, h));
            x += w + Gap;
            right = Math.Max(right, x);
            row = Math.Max(row, h);
        }
        sizes.Add(new(right, y + row + Gap));
        return places;
    }

    void Copy(PictureBaker.Cell cell, Place place)
    {
        using var canvas = new SKCanvas(sheets[place.Sheet]);
        using var copy = new SKPaint { BlendMode = SKBlendMode.Src };
        var (x, y) = (place.Area.Left, place.Area.Top);
        // Pictures that join edge to edge go on into the gap: a transparent pixel there would show as a seam.
        if (cell.JoinsNeighbours)
            for (var side = 0; side < 9; side++)
                canvas.DrawBitmap(cell.Pixels, x + (side % 3 - 1) * 2, y + (side / 3 - 1) * 2,
                    SKSamplingOptions.Default);
        canvas.DrawBitmap(cell.Pixels, x, y, SKSamplingOptions.Default, copy);
    }
}
