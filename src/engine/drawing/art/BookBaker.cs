/*
 * Turns the contents of SVG files into an `ArtBook` in three passes: `Bake` paints every file into
 * cells of pixels, packs the cells of all files together, then has `Describe` make one sprite,
 * with its parts, for each file. A `Page` carries what the later passes need, as the drawing
 * itself is disposed after painting. Cells and their places on the sheets are matched by position
 * alone, so the order must not change between packing and describing. `Pivot` chooses the point of
 * a drawing that becomes the origin for its sprite and all its parts.
 */
using System.Collections.Concurrent;
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Makes a book from its SVG files: paints all drawings side by side on all cores, lays them on sheets and works out
/// how large each one is in the world. `painted` is called after each drawing.
sealed class BookBaker(ArtFolder folder, ArtIndex index, Action painted)
{
    /// What remains of a file once it is painted.
    readonly record struct Page(string Name, SKRect View, float[]? TextArea, float[]? Lamp, string? LampColor, List<ArtFile.Part> Parts, float Scale,
        List<PictureBaker.Cell> Cells);

    public ArtBook Bake(IReadOnlyList<(string Name, string Path, byte[] Content)> files)
    {
        // Gathered over all files, so that one exception names the mistakes of every faulty
        // drawing and not just the first.
        var mistakes = new ConcurrentBag<ContentMistake>();
        var pages = SideBySide.Convert(files, file =>
        {
            try
            {
                using var drawing = new ArtFile(file.Path, file.Content);
                var scale = index.Scale(Path.GetFileName(file.Name), folder.Scale);
                var cells = new PictureBaker(drawing, folder, scale).Bake();
                // Comes from several threads at once, so the callback must bear that; a drawing
                // that fails is not counted.
                painted();
                return new Page(file.Name, drawing.View, drawing.TextArea, drawing.Lamp, drawing.LampColor, drawing.Parts.ConvertAll(static one => one.Part), scale,
                    cells);
            }
            catch (ContentException failure)
            {
                foreach (var mistake in failure.Mistakes) mistakes.Add(mistake);
                return default;
            }
        });
        // Has to happen before the pages are read: a failed file left a default `Page`, whose
        // `Cells` is null.
        if (!mistakes.IsEmpty) throw new ContentException([.. mistakes]);

        var cells = new List<PictureBaker.Cell>();
        foreach (var page in pages) cells.AddRange(page.Cells);
        var packer = new SheetPacker(cells);
        var sheets = new List<Sheet>();
        for (var i = 0; i < packer.Sizes.Count; i++)
        {
            // A copy for the lambda, which would otherwise share the loop's `i` and could paint
            // the wrong sheet when called later.
            var sheet = i;
            sheets.Add(new(packer.Sizes[i], () => packer.Paint(sheet)) { IsSeenClose = folder.IsSeenClose });
        }

        var sprites = new List<Sprite>();
        // Where the places of the next page begin: with pages of 3 and 2 cells, the first takes
        // places 0 to 2, the second 3 and 4.
        var next = 0;
        foreach (var page in pages)
        {
            sprites.Add(Describe(page, sheets, packer.Places.AsSpan(next, page.Cells.Count)));
            next += page.Cells.Count;
        }
        return new(sheets, sprites);
    }

    Sprite Describe(Page page, List<Sheet> sheets, ReadOnlySpan<SheetPacker.Place> places)
    {
        var (name, view, textArea, lamp, lampColor, drawn, scale, cells) = page;
        // World units per drawing unit, while `scale` is sheet pixels per drawing unit.
        var unit = scale / ViewFit.UnitsPerWorldUnit;
        var pivot = Pivot(page);
        var parts = new List<Sprite>();
        SpriteData? whole = null;
        for (var i = 0; i < cells.Count; i++)
        {
            var (cell, place) = (cells[i], places[i]);
            // A drawing of one part, such as a sword, keeps what that part says about itself.
            var part = cell.Part ?? (drawn.Count == 1 ? drawn[0] : null);
            var sprite = new Sprite(cell.Part == null ? name : $"{name}/{cell.Part.Name}", new SpriteData
            {
                Sheet = sheets[place.Sheet],
                Source = place.Area,
                Bounds = ToWorld(SKRect.Create(cell.Left, cell.Top, place.Area.Width / scale,
                    place.Area.Height / scale)),
                View = ToWorld(view),
                UnitSize = unit,
                PartName = part?.Name ?? "",
                Parent = part?.Parent,
                Joint = PointToWorld(part?.Joint ?? pivot),
                Band = (cell.Part ?? drawn.Find(part => part.Band != null))?.Band is { } band
                    ? ToShare(band, cell, place, scale)
                    : null,
                Depth = index.Depth(Path.GetFileName(name), part?.Name),
                IsSingle = index.IsSingle(Path.GetFileName(name), part?.Name),
                Air = index.Air(Path.GetFileName(name)),
            });
            if (cell.Part == null) whole = sprite.Data;
            else parts.Add(sprite);
        }
        // No cell shows the whole drawing, so its sprite borrows the first part's data, with an
        // empty source as it has no pixels of its own. This needs at least one cell.
        whole ??= parts[0].Data with { Source = SKRect.Empty, PartName = "", Parent = null };
        return new(name, whole with
        {
            Parts = parts,
            Borders = index.Borders(Path.GetFileName(name), unit),
            Lamp = lamp is [var left, var top, var reach] ? new(PointToWorld(new(left, top)), reach * unit, Lamp.ColorOf(lampColor)) : null,
            TextArea = textArea is [var x, var y, var width, var height]
                ? ToWorld(SKRect.Create(x, y, width, height))
                : null,
        });

        // Drawings count y downwards and the world upwards, hence the swapped subtraction.
        Vector2 PointToWorld(SKPoint point) => new((point.X - pivot.X) * unit, (pivot.Y - point.Y) * unit);

        // A world rectangle starts at its lower left corner. With the pivot at (50, 80) and a unit
        // of 0.01, a rectangle at left 40, top 20, 20 wide and 30 high starts at (-0.1, 0.3) and
        // measures 0.2 by 0.3.
        Rect ToWorld(SKRect rect)
        {
            var corner = PointToWorld(new(rect.Left, rect.Bottom));
            return new(corner.X, corner.Y, rect.Width * unit, rect.Height * unit);
        }
    }

    /// <summary>
    /// From drawing units to shares of the cell, counted from its left or top edge. A cell at 10,
    /// 100 pixels wide at scale 2, spans 50 units, so a band from 20 to 35 becomes 0.2 to 0.5. What
    /// lies outside the cell is cut off.
    /// </summary>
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
    SKPoint Pivot(Page page)
    {
        var parts = page.Parts;
        var middle = new SKPoint(page.View.MidX, page.View.MidY);
        if (folder.KeepView) return middle;
        var root = (folder.Stands ? parts.Find(part => part.Name is "torso" or "body") : null)
            ?? parts.Find(part => part.Parent is null or "hips") ?? parts[0];
        var joint = root.Joint ?? middle;
        if (!folder.Stands) return joint;

        // The greatest y is the lowest point. Legs and feet go first, so that a cape hanging to
        // 200 doesn't lift a figure whose feet end at 190; without any, the lowest cell of all
        // decides.
        float feet = float.MinValue, lowest = float.MinValue;
        foreach (var cell in page.Cells)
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
