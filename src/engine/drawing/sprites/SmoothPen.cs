namespace Lavafall.Engine.Drawing;

/// Draws thick lines in one opaque colour with smooth edges and round ends, as part of a batch. The canvas could do so too,
/// but it works out a picture of the whole line in every frame, and lays down all of it, also where it is empty.
/// A side points from the middle of the line to its edge, and is 1 long where the line is as wide as it should be.
readonly ref struct SmoothPen
{
    /// Of a round end.
    const int Steps = 10;

    /// The share of a hollow line that isn't drawn.
    const float Hollow = 0.6f;

    readonly SpriteBatch batch;
    readonly Sheet plain;
    readonly Color color;

    /// From the middle of the line. The edge fades over one pixel, half of it inside.
    readonly float hollow, inner, outer;

    public SmoothPen(SpriteBatch batch, Sheet plain, float width, float pixel, Color color, bool isHollow = false)
    {
        (this.batch, this.plain) = (batch, plain);
        // What is thinner than a pixel is fainter instead.
        this.color = color.WithAlpha(color.A * Math.Min(width / pixel, 1));
        inner = Math.Max(width - pixel, 0) / 2;
        outer = inner + pixel;
        hollow = isHollow ? inner * Hollow : 0;
    }

    public void Stretch(Vector2 from, Vector2 fromSide, Vector2 to, Vector2 toSide)
    {
        if (hollow > 0)
        {
            Fill(from, fromSide, to, toSide, hollow, inner);
            Fill(from, -fromSide, to, -toSide, hollow, inner);
        }
        else Fill(from, fromSide, to, toSide, -inner, inner);
        Fade(from, fromSide, to, toSide);
        Fade(from, -fromSide, to, -toSide);
    }

    /// Half a disc, from one side over the way ahead to the other side.
    public void End(Vector2 place, Vector2 side, Vector2 ahead)
    {
        var last = side;
        for (var i = 1; i <= Steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / Steps);
            var next = side * cos + ahead * sin;
            Fill(place, last, place, next, 0, inner);
            Fade(place, last, place, next);
            last = next;
        }
    }

    void Fill(Vector2 from, Vector2 fromSide, Vector2 to, Vector2 toSide, float near, float far) => batch.DrawQuad(plain,
        from + fromSide * near, to + toSide * near, to + toSide * far, from + fromSide * far, color);

    void Fade(Vector2 from, Vector2 fromSide, Vector2 to, Vector2 toSide) => batch.DrawFading(plain,
        from + fromSide * inner, to + toSide * inner, to + toSide * outer, from + fromSide * outer, color);
}
