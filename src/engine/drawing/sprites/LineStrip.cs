using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// A line as it lies on the picture, to be drawn as a strip that bends a sprite along it. One strip serves all lines,
/// one after the other.
sealed class LineStrip
{
    /// Sharper corners would stick out like thorns.
    const float SharpestCorner = 1.6f;

    /// Where a plain line bends more than this (the cosine of the angle), its corner is round.
    const float SharpBend = 0.9f;

    /// How long the round end of a picture is, as a share of half its width: where its soft edges have faded by half.
    const float RoundEnd = 0.85f;

    /// Where the line passes, how far along that is, and which way and how much wider its side lies there.
    readonly record struct Station(Vector2 Place, float Distance, Vector2 Side);

    static readonly SKPaint pen = new()
        { IsStroke = true, IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    readonly List<Vector2> traced = [];
    readonly List<Station> stations = [];

    /// In view units, as everything here.
    public float Length => stations.Count == 0 ? 0 : stations[^1].Distance;

    /// Around the middle of the line, however wide it is.
    public SKRect Bounds
    {
        get
        {
            var (min, max) = (stations[0].Place, stations[0].Place);
            foreach (var (place, _, _) in stations) (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
            return new(min.X, min.Y, max.X, max.Y);
        }
    }

    public void Lay(ReadOnlySpan<Vector2> points, bool smooth, in Matrix3x2 toView)
    {
        const float nothing = 0.01f;
        if (smooth) Spline.Trace(points, closed: false, traced);
        else
        {
            traced.Clear();
            traced.AddRange(points);
        }
        stations.Clear();
        foreach (var point in traced)
        {
            var place = Vector2.Transform(point, toView);
            var way = stations.Count == 0 ? 0 : Vector2.Distance(place, stations[^1].Place);
            if (stations.Count == 0 || way > nothing) stations.Add(new(place, Length + way, default));
        }
        for (var i = 0; i < stations.Count; i++) stations[i] = stations[i] with { Side = SideAt(i) };
    }

    /// In one plain colour.
    public void Draw(SKCanvas canvas, float width, Color color, SKMaskFilter? blur = null)
    {
        (pen.StrokeWidth, pen.Color, pen.MaskFilter) = (width, new(color.ToArgb()), blur);
        using var path = new SKPathBuilder();
        path.MoveTo(stations[0].Place.X, stations[0].Place.Y);
        for (var i = 1; i < stations.Count; i++) path.LineTo(stations[i].Place.X, stations[i].Place.Y);
        using var shape = path.Detach();
        canvas.DrawPath(shape, pen);
    }

    /// The same as part of a batch. What is half transparent would show where it lies twice.
    public void Draw(in SmoothPen pen)
    {
        var (last, side) = (stations.Count - 1, Side(0));
        pen.End(stations[0].Place, side, new(side.Y, -side.X));
        for (var i = 1; i <= last; i++)
        {
            var isSharp = i < last && Vector2.Dot(Side(i - 1), Side(i)) < SharpBend;
            var (arriving, leaving) = isSharp ? (Side(i - 1), Side(i)) : (stations[i].Side, stations[i].Side);
            pen.Stretch(stations[i - 1].Place, side, stations[i].Place, arriving);
            if (isSharp) pen.End(stations[i].Place, arriving, new(-arriving.Y, arriving.X));
            side = leaving;
        }
        side = Side(last - 1);
        pen.End(stations[last].Place, side, new(-side.Y, side.X));
    }

    /// Repeats the sprite's band along the line; what lies before and after the band is drawn once at the ends.
    /// 0 repeats chooses the number at which the picture keeps its shape. `shift` moves the pattern ahead.
    public void Draw(SpriteBatch batch, Sprite sprite, float width, float repeats, float shift, Look look)
    {
        var (from, to) = sprite.Band is { Vertical: false } band ? (band.Start, band.End) : (0, 1);
        var pictureLength = sprite.Bounds.Width / sprite.View.Height * width;
        var start = Math.Min(from * pictureLength, Length / 2);
        var end = Length - Math.Min((1 - to) * pictureLength, Length / 2);
        var count = repeats > 0 ? repeats : Math.Max(1, MathF.Round((end - start) / (pictureLength * (to - from))));
        var step = (end - start) / count;

        if (start > 0) DrawPiece(0, start, 0, from);
        for (var at = start + shift % step - (shift > 0 ? step : 0); at < end - step * 0.001f; at += step)
        {
            var (left, right) = (Math.Max(at, start), Math.Min(at + step, end));
            if (right > left)
                DrawPiece(left, right, from + (left - at) / step * (to - from),
                    from + (right - at) / step * (to - from));
        }
        if (end < Length) DrawPiece(end, Length, to, 1);

        void DrawPiece(float left, float right, float leftShare, float rightShare) =>
            this.DrawPiece(batch, sprite, width, left, right, leftShare, rightShare, look);
    }

    /// The picture goes on around both ends of the line, and gets narrower with them.
    public void DrawEnds(SpriteBatch batch, Sprite sprite, float width, in Look look)
    {
        const int steps = 12;
        var (source, above, below) = Across(sprite, width);
        var (from, to) = sprite.Band is { Vertical: false } band ? (band.Start, band.End) : (0, 1);
        var radius = width / 2 * RoundEnd;
        var columns = source.Width * radius / (sprite.Bounds.Width / sprite.View.Height * width);
        Draw(stations[0].Place, Side(0), -radius, source.Left + source.Width * to, -columns, look);
        Draw(stations[^1].Place, Side(stations.Count - 2), radius, source.Left + source.Width * from, columns, look);

        void Draw(Vector2 end, Vector2 side, float reach, float column, float columns, in Look look)
        {
            var ahead = new Vector2(-side.Y, side.X) * reach;
            var (way, narrow) = (0f, 1f);
            for (var i = 1; i <= steps; i++)
            {
                var (next, nextNarrow) = MathF.SinCos(MathF.PI / 2 * i / steps);
                var (near, far) = (end + ahead * way, end + ahead * next);
                batch.DrawQuad(sprite.Sheet, new(column + columns * way, source.Top, column + columns * next, source.Bottom),
                    near + side * above * narrow, far + side * above * nextNarrow, far + side * below * nextNarrow,
                    near + side * below * narrow, look, source);
                (way, narrow) = (next, nextNarrow);
            }
        }
    }

    /// The stretch from `left` to `right` along the line shows the sprite between two shares of its length.
    void DrawPiece(SpriteBatch batch, Sprite sprite, float width, float left, float right, float leftShare,
        float rightShare, in Look look)
    {
        var (source, above, below) = Across(sprite, width);
        var i = 1;
        while (i < stations.Count - 1 && stations[i].Distance <= left) i++;
        var from = Between(i, left);
        for (; from.Distance < right; i++)
        {
            var to = i >= stations.Count - 1 || stations[i].Distance >= right ? Between(i, right) : stations[i];
            batch.DrawQuad(sprite.Sheet, new(Column(from.Distance), source.Top, Column(to.Distance), source.Bottom),
                from.Place + from.Side * above, to.Place + to.Side * above, to.Place + to.Side * below,
                from.Place + from.Side * below, look, source);
            from = to;
        }

        float Column(float distance) => source.Left
            + source.Width * (leftShare + (distance - left) / (right - left) * (rightShare - leftShare));
    }

    /// Which part of the sheet is drawn, and how far it lies to both sides of the line.
    static (SKRect Source, float Above, float Below) Across(Sprite sprite, float width)
    {
        // One pixel of the empty space around the picture gives the strip a smooth edge.
        var source = sprite.Source;
        var pixel = sprite.Bounds.Height / source.Height;
        source.Inflate(0, 1);
        var unit = width / sprite.View.Height;
        return (source, (sprite.Bounds.Max.Y + pixel - sprite.View.Center.Y) * unit,
            (sprite.Bounds.Y - pixel - sprite.View.Center.Y) * unit);
    }

    /// A place on the way to station `next`.
    Station Between(int next, float distance)
    {
        var (a, b) = (stations[next - 1], stations[next]);
        var share = (distance - a.Distance) / (b.Distance - a.Distance);
        return new(Vector2.Lerp(a.Place, b.Place, share), distance, Vector2.Lerp(a.Side, b.Side, share));
    }

    /// At a bend the side lies half way between those of both stretches, and is longer, so that the width stays even.
    Vector2 SideAt(int i)
    {
        var before = i > 0 ? Side(i - 1) : Side(0);
        var after = i < stations.Count - 1 ? Side(i) : before;
        var middle = before + after;
        if (middle.LengthSquared() < 0.01f) return after;
        middle = Vector2.Normalize(middle);
        return middle * Math.Min(1 / Vector2.Dot(middle, after), SharpestCorner);
    }

    Vector2 Side(int from)
    {
        if (stations.Count < 2) return Vector2.Zero;
        var way = Vector2.Normalize(stations[from + 1].Place - stations[from].Place);
        return new(way.Y, -way.X);              // up for a line that runs to the right
    }
}
