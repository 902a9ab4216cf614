using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Lays pictures side by side on as few sheets as possible: in rows, the tallest first.
sealed class SheetPacker
{
    const int MaxSize = 2048;

    /// Free pixels around each picture, so that smaller copies of the sheet do not mix neighbours.
    const int Gap = 4;

    readonly IReadOnlyList<PictureBaker.Cell> cells;

    public SheetPacker(IReadOnlyList<PictureBaker.Cell> cells)
    {
        this.cells = cells;
        Places = Arrange();
    }

    public readonly record struct Place(int Sheet, SKRectI Area);

    public Place[] Places { get; }
    public List<SKSizeI> Sizes { get; } = [];

    /// Uses the cells of this sheet up: a book is large, and needn't be there twice.
    public SKImage Paint(int sheet)
    {
        using var picture = new SKBitmap(new SKImageInfo(Sizes[sheet].Width, Sizes[sheet].Height, SKColorType.Rgba8888,
            SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        picture.Erase(SKColors.White, SKRectI.Create(Sheet.WhiteSize, Sheet.WhiteSize));
        using (var canvas = new SKCanvas(picture))
            for (var i = 0; i < cells.Count; i++)
                if (Places[i].Sheet == sheet)
                {
                    Copy(cells[i], Places[i].Area, canvas);
                    cells[i].Dispose();
                }
        picture.SetImmutable();
        return SKImage.FromBitmap(picture);
    }

    Place[] Arrange()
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
        int x = Sheet.WhiteSize + Gap * 2, y = Gap, row = 0, right = 0;
        foreach (var i in order)
        {
            var (w, h) = (cells[i].Pixels.Width, cells[i].Pixels.Height);
            if (x + w + Gap > width) (x, y, row) = (Gap, y + row + Gap, 0);
            if (y + h + Gap > MaxSize && y > Gap)
            {
                Sizes.Add(new(right, y + Gap));
                (x, y, right) = (Sheet.WhiteSize + Gap * 2, Gap, 0);
            }
            places[i] = new(Sizes.Count, SKRectI.Create(x, y, w, h));
            x += w + Gap;
            right = Math.Max(right, x);
            row = Math.Max(row, h);
        }
        Sizes.Add(new(right, y + row + Gap));
        return places;
    }

    static void Copy(PictureBaker.Cell cell, SKRectI area, SKCanvas canvas)
    {
        using var copy = new SKPaint { BlendMode = SKBlendMode.Src };
        var (x, y) = (area.Left, area.Top);
        // Pictures that join edge to edge go on into the gap: a transparent pixel there would show as a seam.
        if (cell.JoinsNeighbours)
            for (var side = 0; side < 9; side++)
                canvas.DrawBitmap(cell.Pixels, x + (side % 3 - 1) * 2, y + (side / 3 - 1) * 2,
                    SKSamplingOptions.Default);
        canvas.DrawBitmap(cell.Pixels, x, y, SKSamplingOptions.Default, copy);
    }
}
