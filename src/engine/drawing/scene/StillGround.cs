using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// What lies behind the board: the backdrop and all that follows it at orders below 0, such as a room's back wall.
/// While nothing about it changes, it is drawn once and copied in each frame.
sealed class StillGround(SpriteBatch batch, Display display) : IDisposable
{
    readonly WindowLayer picture = new(display);
    int last;
    bool isDrawn;

    /// How many of the renderers the copy has drawn; 0 while they change.
    internal int Draw(ReadOnlySpan<Renderer> renderers, in Matrix3x2 toView, WorldPainter painter)
    {
        var (count, looks) = Measure(renderers, toView);
        if (count == 0) return 0;
        if (looks != last)
        {
            (last, isDrawn) = (looks, false);
            return 0;
        }
        if (!isDrawn || !picture.IsCurrent)
        {
            var empty = picture.Get().Canvas;
            empty.Clear();
            painter.PaintOn(empty, renderers[..count]);
            isDrawn = true;
        }
        batch.Flush();
        var canvas = display.Canvas;
        canvas.Save();
        canvas.ResetMatrix();
        picture.Get().Draw(canvas);
        canvas.Restore();
        return count;
    }

    internal void Refresh() => isDrawn = false;

    public void Dispose() => picture.Dispose();

    static (int Count, int Looks) Measure(ReadOnlySpan<Renderer> renderers, in Matrix3x2 toView)
    {
        if (renderers is not [BackdropRenderer { Alpha: >= 1 }, ..]) return default;
        var looks = new HashCode();
        looks.Add(toView);
        var count = 0;
        while (count < renderers.Length && renderers[count] is { SortingOrder: < 0, Masking: Masking.None } one
            && one.AddLooks(ref looks)) count++;
        return (count, looks.ToHashCode());
    }
}
