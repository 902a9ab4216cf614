using System.Collections.Concurrent;
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Makes a book from its SVG files: paints all drawings side by side on all cores, lays them on sheets and works out
/// how large each one is in the world.
sealed class BookBaker(ArtFolder folder, ArtIndex index)
{
    readonly record struct Page(string Name, ArtFile Drawing, float Scale, List<PictureBaker.Cell> Cells);

    public ArtBook Bake(IReadOnlyList<(string Name, string Path, byte[] Content)> files)
    {
        var mistakes = new ConcurrentBag<ContentMistake>();
        var pages = SideBySide.Convert(files, file =>
        {
            try
            {
                var drawing = new ArtFile(file.Path, file.Content);
                var scale = index.Scale(Path.GetFileName(file.Name), folder.Scale);
                return new Page(file.Name, drawing, scale, new PictureBaker(drawing, folder, scale).Bake());
            }
            catch (ContentException failure)
            {
                foreach (var mistake in failure.Mistakes) mistakes.Add(mistake);
                return default;
            }
        });
        if (!mistakes.IsEmpty) throw new ContentException([.. mistakes]);

        var cells = new List<PictureBaker.Cell>();
        foreach (var page in pages) cells.AddRange(page.Cells);
        var pictures = SheetPacker.Pack(cells, out var places);
        var sheets = pictures.ConvertAll(picture =>
        {
            picture.SetImmutable();
            return new Sheet(SKImage.FromBitmap(picture)) { IsSeenClose = folder.IsSeenClose };
        });

        var sprites = new List<Sprite>();
        var next = 0;
        foreach (var page in pages)
        {
            sprites.Add(Describe(page, sheets, places.AsSpan(next, page.Cells.Count)));
            next += page.Cells.Count;
        }
        foreach (var cell in cells) cell.Dispose();
        foreach (var page in pages) page.Drawing.Dispose();
        return new(sheets, sprites);
    }

    Sprite Describe(Page page, List<Sheet> sheets, ReadOnlySpan<SheetPacker.Place> places)
    {
        var (name, drawing, scale, cells) = page;
        var unit = scale / ViewFit.UnitsPerWorldUnit;
        var pivot = Pivot(drawing, cells);
        var parts = new List<Sprite>();
        Sprite? whole = null;
        for (var i = 0; i < cells.Count; i++)
        {
            var (cell, place) = (cells[i], places[i]);
            // A drawing of one part, such as a sword, keeps what that part says about itself.
            var part = cell.Part ?? (drawing.Parts.Count == 1 ? drawing.Parts[0] : null);
            var sprite = new Sprite
            {
                Name = cell.Part == null ? name : $"{name}/{cell.Part.Name}",
                Sheet = sheets[place.Sheet],
                Source = place.Area,
                Bounds = ToWorld(SKRect.Create(cell.Left, cell.Top, place.Area.Width / scale,
                    place.Area.Height / scale)),
                View = ToWorld(drawing.View),
                UnitSize = unit,
                PartName = part?.Name ?? "",
                Parent = part?.Parent,
                Joint = PointToWorld(part?.Joint ?? pivot),
                Band = (cell.Part ?? drawing.Parts.Find(part => part.Band != null))?.Band is { } band
                    ? ToShare(band, cell, place, scale)
                    : null,
                Depth = index.Depth(Path.GetFileName(name), part?.Name),
                IsSingle = index.IsSingle(Path.GetFileName(name), part?.Name),
            };
            if (cell.Part == null) whole = sprite;
            else parts.Add(sprite);
        }
        whole ??= parts[0] with { Name = name, Source = SKRect.Empty, PartName = "", Parent = null };
        return whole with
        {
            Parts = parts,
            Borders = index.Borders(Path.GetFileName(name), unit),
            TextArea = drawing.TextArea is [var x, var y, var width, var height]
                ? ToWorld(SKRect.Create(x, y, width, height))
                : null,
        };

        Vector2 PointToWorld(SKPoint point) => new((point.X - pivot.X) * unit, (pivot.Y - point.Y) * unit);

        Rect ToWorld(SKRect rect)
        {
            var corner = PointToWorld(new(rect.Left, rect.Bottom));
            return new(corner.X, corner.Y, rect.Width * unit, rect.Height * unit);
        }
    }

    static Band ToShare(Band band, PictureBaker.Cell cell, SheetPacker.Place place, float scale)
    {
        var (start, size) = band.Vertical
            ? (cell.Top, place.Area.Height / scale)
            : (cell.Left, place.Area.Width / scale);
        return band with
        {
            Start = Math.Clamp((band.Start - start) / size, 0, 1),
            End = Math.Clamp((band.End - start) / size, 0, 1),
        };
    }

    /// The joint of the root part. Figures stand on it instead: below the body, at the lowest point of the feet.
    SKPoint Pivot(ArtFile drawing, List<PictureBaker.Cell> cells)
    {
        var middle = new SKPoint(drawing.View.MidX, drawing.View.MidY);
        if (folder.KeepView) return middle;
        var root = (folder.Stands ? drawing.Parts.Find(part => part.Name is "torso" or "body") : null)
            ?? drawing.Parts.Find(part => part.Parent is null or "hips") ?? drawing.Parts[0];
        var joint = root.Joint ?? middle;
        if (!folder.Stands) return joint;

        float feet = float.MinValue, lowest = float.MinValue;
        foreach (var cell in cells)
        {
            var bottom = cell.Top + cell.Pixels.Height / cell.Scale;
            lowest = Math.Max(lowest, bottom);
            if (cell.Part is { } part && (Begins(part, "leg") || Begins(part, "foot")))
                feet = Math.Max(feet, bottom);
        }
        return new(joint.X, feet > float.MinValue ? feet : lowest);

        static bool Begins(ArtFile.Part part, string word) => part.Name.StartsWith(word, StringComparison.Ordinal);
    }
}
