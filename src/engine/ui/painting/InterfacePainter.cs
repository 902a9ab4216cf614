using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// Draws all canvases: one graphic after the other, each inside its masks, and fading groups as one picture.
sealed class InterfacePainter(PaintBox box)
{
    readonly ShownList onBoard = new();
    readonly SKRoundRect hole = new();
    readonly SKPaint fadePaint = new();

    internal void Paint(Canvases canvases, in InterfaceView view)
    {
        Paint(canvases.Shown(), view);
        if (Runtime.Current.Input.Focus is not { IsShown: true, Current: { } focused }) return;
        if ((focused.TargetGraphic?.Transform ?? focused.Transform) is UIRect rect)
            FocusRing.Draw(view.Canvas, view.PlaceOf(rect, rect.Rect));
    }

    /// One that belongs to the board is seen as the camera sees the board.
    internal void Paint(BoardCanvas root, in InterfaceView view)
    {
        onBoard.Clear();
        onBoard.Add(root.Transform, root.Color.A, rank: 0);
        Paint(onBoard, view);
    }

    /// Nothing of the board can be seen in the next picture.
    internal static bool HidesBoard(Canvases canvases, in InterfaceView view)
    {
        var items = canvases.Shown().Items;
        if (items.IsEmpty) return false;
        items = items[Undermost(items, view)..];
        foreach (ref readonly var item in items)
            if (item.Part is BoardFront) return false;
        return FillsWindow(items[0], view);
    }

    /// A plain ground fills the window, so nothing below the highest one can be seen.
    static int Undermost(ReadOnlySpan<Shown> items, in InterfaceView view)
    {
        var i = items.Length - 1;
        while (i > 0 && !FillsWindow(items[i], view)) i--;
        return Math.Max(i, 0);
    }

    static bool FillsWindow(in Shown item, in InterfaceView view) =>
        item is { Part: Image { IsPlain: true }, Opacity: >= 1, Fading: null, Mask: null }
        && InterfaceView.CoversScreen(view.PlaceOf(item));

    void Paint(ShownList shown, in InterfaceView view)
    {
        var canvas = view.Canvas;
        var (ground, level) = (canvas.SaveCount, canvas.SaveCount);
        var (fading, groupOpacity) = (default(CanvasGroup), 1f);
        var (clippedBy, seenThrough, sight) = (default(Mask), default(Mask), view.Window);
        var items = shown.Items;
        for (var i = Undermost(items, view); i < items.Length; i++)
        {
            ref readonly var item = ref items[i];
            if (!ReferenceEquals(item.Fading, fading))
            {
                ClipTo(clippedBy = null, ground, view);
                fading = item.Fading;
                groupOpacity = fading is null ? 1 : BeginFade(items[i..], view);
                level = canvas.SaveCount;
            }
            if (!IsVisible(item)) continue;

            // Rows of a long list that are scrolled away cost nothing more than this.
            if (!ReferenceEquals(item.Mask, seenThrough)) sight = SightThrough(seenThrough = item.Mask, view);
            var toView = item.Rect.ToWorld * view.FromWorld;
            var place = item.Part.PaintedArea.Transformed(toView).ToSkia();
            if (!place.IntersectsWith(sight)) continue;

            if (!ReferenceEquals(item.Mask, clippedBy)) ClipTo(clippedBy = item.Mask, level, view);
            if (box.Texts.LieUnder(place)) box.Flush(canvas);
            Paint(item.Part, canvas, new(box, view, toView, place, item.Opacity * groupOpacity));
        }
        ClipTo(null, ground, view);
    }

    /// One that can't be drawn leaves a gap, and the game goes on.
    static void Paint(IShown part, SKCanvas canvas, in Brush brush)
    {
        var level = canvas.SaveCount;
        try { part.Paint(brush); }
        catch (Exception failure)
        {
            canvas.RestoreToCount(level);
            Log.Failure(failure, part as Component, "drawing");
        }
    }

    /// Everything in the group is drawn into a layer of its own, which is then laid down half there: nothing behind a
    /// panel shows through it. A single picture needs none, and takes the opacity that is returned.
    float BeginFade(ReadOnlySpan<Shown> from, in InterfaceView view)
    {
        var group = from[0].Fading!;
        var (area, parts, isPicture) = (SKRect.Empty, 0, false);
        for (var i = 0; i < from.Length && ReferenceEquals(from[i].Fading, group); i++)
        {
            if (!IsVisible(from[i])) continue;
            area = parts++ == 0 ? view.PlaceOf(from[i]) : SKRect.Union(area, view.PlaceOf(from[i]));
            isPicture = from[i].Part is Image;
        }
        if (parts == 0) return 1;
        if (parts == 1 && isPicture) return group.Alpha;
        if (InterfaceView.CoversScreen(area)) area = view.Window;
        view.Canvas.SaveFading(group.Alpha, fadePaint, SKRect.Inflate(area, WaitingTexts.Ink, WaitingTexts.Ink));
        return 1;
    }

    static bool IsVisible(in Shown item) => item.Opacity > 0 && item.Part is not Graphic { Color.A: <= 0 };

    static SKRect SightThrough(Mask? mask, in InterfaceView view)
    {
        if (mask is null) return view.Window;
        var sight = view.PlaceOf(mask.Rect, mask.Rect.Rect);
        sight.Intersect(view.Window);
        return sight;
    }

    void ClipTo(Mask? mask, int level, in InterfaceView view)
    {
        var canvas = view.Canvas;
        box.Flush(canvas);
        canvas.RestoreToCount(level);
        if (mask is null) return;
        canvas.Save();
        var before = canvas.TotalMatrix;
        for (; mask is not null; mask = mask.Outer)
        {
            canvas.Concat((mask.Rect.ToWorld * view.FromWorld).ToSkia());
            hole.SetRect(mask.Rect.Rect.ToSkia(), mask.Radius, mask.Radius);
            if (mask.Radius > 0) canvas.ClipRoundRect(hole, SKClipOperation.Intersect, antialias: true);
            else canvas.ClipRect(hole.Rect);
            canvas.SetMatrix(before);
        }
    }
}
