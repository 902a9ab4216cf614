namespace Lavafall.Engine.Drawing;

/// Sprites drawn at any size without bending their corners or their pattern: panels and buttons keep their borders,
/// pins and gates repeat their middle.
public static class SpriteStretch
{
    const int MaxRepeats = 64;

    /// Makes the sprite's view fill an area of the interface, where 100 units are one world unit.
    public static void DrawInInterface(this SpriteBatch batch, Sprite sprite, Rect area, in Matrix3x2 toView,
        in Look look)
    {
        const float Unit = ViewFit.UnitsPerWorldUnit;
        batch.DrawIn(sprite, new(area.X / Unit, area.Y / Unit, area.Width / Unit, area.Height / Unit),
            Matrix3x2.CreateScale(Unit) * toView, look);
    }

    /// Makes the sprite's view fill an area in world units. What has neither borders nor a band is stretched as a
    /// whole.
    public static void DrawIn(this SpriteBatch batch, Sprite sprite, Rect area, in Matrix3x2 toView, in Look look)
    {
        var (bounds, view, borders) = (sprite.Bounds, sprite.View, sprite.Borders);
        var across = new Axis(bounds.X, bounds.Width, view.X, view.Width, area.X, area.Width);
        var along = new Axis(bounds.Y, bounds.Height, view.Y, view.Height, area.Y, area.Height);
        Span<Piece> columns = stackalloc Piece[MaxRepeats + 2];
        Span<Piece> rows = stackalloc Piece[MaxRepeats + 2];
        columns = sprite.Band is { Vertical: false } shaft ? across.Repeat(columns, shaft.Start, shaft.End)
            : across.KeepEnds(columns, borders.Left, borders.Right, borders.Repeat);
        rows = sprite.Band is { Vertical: true } bars ? along.Repeat(rows, 1 - bars.End, 1 - bars.Start)
            : along.KeepEnds(rows, borders.Bottom, borders.Top, borders.Repeat);

        var source = sprite.Source;
        foreach (var row in rows)
            foreach (var column in columns)
                batch.DrawPiece(sprite, new(
                    source.Left + column.From * source.Width, source.Bottom - row.To * source.Height,
                    source.Left + column.To * source.Width, source.Bottom - row.From * source.Height),
                    new(column.Start, row.Start), new(column.End, row.End), toView, look);
    }

    /// Fills an area with copies of the sprite in its own size, from the left lower corner; the last ones are cut.
    public static void DrawTiled(this SpriteBatch batch, Sprite sprite, Rect area, in Matrix3x2 toView, in Look look)
    {
        var (size, source) = (sprite.Bounds.Size, sprite.Source);
        if (size.X <= 0 || size.Y <= 0) return;              // cut out of nothing
        for (var y = 0f; y < area.Height; y += size.Y)
            for (var x = 0f; x < area.Width; x += size.X)
            {
                var part = Vector2.Min(size, area.Size - new Vector2(x, y));
                batch.DrawPiece(sprite, new(source.Left, source.Bottom - source.Height * part.Y / size.Y,
                    source.Left + source.Width * part.X / size.X, source.Bottom),
                    new(area.X + x, area.Y + y, part.X, part.Y), toView, look);
            }
    }

    /// A stretch of the picture (0 to 1 of its painted pixels) and where it goes.
    readonly record struct Piece(float From, float To, float Start, float End);

    /// One direction of the picture: its painted pixels and its view, and the area that the view shall fill.
    readonly record struct Axis(float Painted, float PaintedSize, float View, float ViewSize, float Area,
        float AreaSize)
    {
        public Span<Piece> KeepEnds(Span<Piece> into, float first, float last, bool repeat)
        {
            if (first + last <= 0)
            {
                var stretch = AreaSize / ViewSize;
                var start = Area + (Painted - View) * stretch;
                into[0] = new(0, 1, start, start + PaintedSize * stretch);
                return into[..1];
            }
            return Cut(into, first, last, repeat);
        }

        public Span<Piece> Repeat(Span<Piece> into, float from, float to) => Cut(into,
            Painted + from * PaintedSize - View, View + ViewSize - Painted - to * PaintedSize, repeat: true);

        /// Ends of the given widths keep their size; an area smaller than both squeezes them.
        Span<Piece> Cut(Span<Piece> into, float first, float last, bool repeat)
        {
            var squeeze = Math.Min(1, AreaSize / (first + last));
            var (from, to) = (Share(View + first), Share(View + ViewSize - last));
            var (start, end) = (Area + first * squeeze, Area + AreaSize - last * squeeze);
            var middle = ViewSize - first - last;
            var copies = repeat ? Math.Clamp((int)MathF.Round((end - start) / middle), 1, MaxRepeats) : 1;
            // Squeezing the middle would blur it: a narrow one shows less of it instead.
            var seen = repeat ? 1 : Math.Clamp((end - start) / middle, 0, 1);
            var hidden = (to - from) * (1 - seen) / 2;
            into[0] = new(0, from, Area + (Painted - View) * squeeze, start);
            for (var i = 0; i < copies; i++)
                into[i + 1] = new(from + hidden, to - hidden, start + (end - start) * i / copies,
                    start + (end - start) * (i + 1) / copies);
            into[copies + 1] = new(to, 1, into[copies].End,
                Area + AreaSize + (Painted + PaintedSize - View - ViewSize) * squeeze);
            return into[..(copies + 2)];
        }

        float Share(float position) => (position - Painted) / PaintedSize;
    }
}
