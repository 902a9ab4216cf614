using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Lettering;
using Lavafall.Engine.Particles;
using SkiaSharp;

namespace Lavafall.Engine;

/// With this a graphic draws itself: in its own units, y up, and as strongly as the objects above it allow. `place` is
/// the view rectangle around what it paints on.
readonly struct Brush(PaintBox box, InterfaceView view, Matrix3x2 toView, SKRect place, float opacity)
{
    internal void DrawSprite(Sprite sprite, Rect area, Color tint, Material? effect) =>
        box.Batch.DrawInInterface(sprite, area, toView, new(Faded(tint), Material: effect));

    /// Leaves out an ellipse in the middle, which takes the same share of the width and of the height.
    internal void DrawAround(Sprite sprite, Rect area, float hollow, Color tint, Material? effect)
    {
        const int rows = 12;
        var look = new Look(Faded(tint), Material: effect);
        for (var row = 0; row < rows; row++)
        {
            // Seen from the middle, the ellipse is narrower at the outer edge of the row.
            var outer = Math.Max(Math.Abs(row * 2f / rows - 1), Math.Abs((row + 1) * 2f / rows - 1)) / hollow;
            var gap = outer < 1 ? MathF.Sqrt(1 - outer * outer) * hollow : 0;
            DrawShare(sprite, area, new(0, (float)row / rows, (1 - gap) / 2, 1f / rows), look);
            DrawShare(sprite, area, new((1 + gap) / 2, (float)row / rows, (1 - gap) / 2, 1f / rows), look);
        }
    }

    /// A share of the picture, counted from its left top corner, bent into any four corners.
    internal void DrawPiece(Sprite sprite, Rect share, Vector2 leftTop, Vector2 rightTop, Vector2 rightBottom,
        Vector2 leftBottom, Color tint)
    {
        var all = sprite.Source;
        box.Batch.DrawQuad(sprite.Sheet, SKRect.Create(all.Left + share.X * all.Width, all.Top + share.Y * all.Height,
            share.Width * all.Width, share.Height * all.Height), At(leftTop.X, leftTop.Y), At(rightTop.X, rightTop.Y),
            At(rightBottom.X, rightBottom.Y), At(leftBottom.X, leftBottom.Y), Faded(tint));
    }

    /// `share` counts from 0 to 1 across the picture, from its left bottom corner.
    void DrawShare(Sprite sprite, Rect area, Rect share, in Look look)
    {
        var source = sprite.Source;
        box.Batch.DrawPiece(sprite, SKRect.Create(source.Left + share.X * source.Width, source.Bottom - share.Max.Y * source.Height,
            share.Width * source.Width, share.Height * source.Height),
            new(area.X + share.X * area.Width, area.Y + share.Y * area.Height, share.Width * area.Width, share.Height * area.Height),
            toView, look);
    }

    /// In its rectangle. Where that reaches the edge of the screen, it fills the window beyond.
    internal void DrawScene(Sprite scene, Color tint)
    {
        var (area, window) = (place, view.Window);
        if (area is { Left: <= 0, Right: >= Screen.Width }) (area.Left, area.Right) = (window.Left, window.Right);
        if (area.Top <= 0) area.Top = window.Top;
        if (area.Bottom >= Screen.Height) area.Bottom = window.Bottom;
        var sceneToView = Matrix3x2.CreateScale(Screen.UnitsPerWorldUnit) * toView;
        if (scene.Parts.Count == 0) box.Batch.DrawScene(scene, area, sceneToView, new(Faded(tint)));
        var isWhole = true;
        foreach (var layer in scene.Parts)
        {
            box.Batch.DrawScene(layer, area, sceneToView, new(Faded(tint)));
            isWhole &= !layer.IsSingle;
        }
        if (!isWhole || area.Width <= Screen.Width + 1) return;
        Flush();
        SideShade.Draw(view.Canvas, area, toView, opacity);
    }

    /// A small picture inside a text.
    internal void DrawIcon(string name, Rect area) =>
        DrawSprite(box.Art.Sprite(name.Contains('/') ? name : "ui/" + name), area, Color.White, null);

    /// Over the whole window, a plain colour is much cheaper than a stretched pixel of a picture.
    internal void DrawColor(Rect area, Color tint)
    {
        var (a, b) = (At(area.X, area.Max.Y), At(area.Max.X, area.Max.Y));
        var (c, d) = (At(area.Max.X, area.Y), At(area.X, area.Y));
        if (!InterfaceView.CoversScreen(new(a.X, a.Y, c.X, c.Y)))
        {
            box.Batch.DrawQuad(box.Plain, a, b, c, d, Faded(tint));
            return;
        }
        Flush();
        view.Canvas.DrawRect(view.Window, Dimmer(tint));
    }

    /// A figure is drawn in world units and stands on the pivot.
    internal void DrawFigure(Skeleton figure, Color tint) =>
        box.Figures.Draw(view.Canvas, figure, Matrix3x2.CreateScale(Screen.UnitsPerWorldUnit) * toView, Faded(tint));

    /// Particles that left their source fly over the whole screen.
    internal void DrawParticles(ParticleEmitter emitter, Color tint) =>
        box.Batch.Draw(emitter, emitter.Layer.attached ? toView : view.FromWorld, Faded(tint));

    internal void DrawBoard(int fromOrder)
    {
        Flush();
        box.Board?.PaintFrom(fromOrder);
    }

    internal void DrawPhoto(Rect area, Color tint)
    {
        Flush();
        var canvas = view.Canvas;
        canvas.Save();
        canvas.Concat((Matrix3x2.CreateScale(1, -1) * toView).ToSkia());
        Runtime.Current.Picture.Photo.Draw(canvas, new(area.X, -area.Max.Y, area.Max.X, -area.Y), Dimmer(tint));
        canvas.Restore();
    }

    internal void DrawStill()
    {
        Flush();
        Runtime.Current.Picture.Still.Draw(view.Canvas, view.Window, Dimmer(Color.White));
    }

    internal void PushClip(SKPath shape)
    {
        Flush();
        var canvas = view.Canvas;
        canvas.Save();
        var before = canvas.TotalMatrix;
        canvas.Concat(toView.ToSkia());
        canvas.ClipPath(shape, SKClipOperation.Intersect, antialias: true);
        canvas.SetMatrix(before);
        shape.Dispose();
    }

    internal void PopClip()
    {
        Flush();
        view.Canvas.Restore();
    }

    /// `corner` is the left top one of the text's box, y down.
    internal void DrawText(TextBlock text, Vector2 corner, float alpha) =>
        box.Texts.Add(text, (Matrix3x2.CreateScale(1, -1) * toView).ToSkia(), corner, alpha * opacity, place);

    void Flush() => box.Flush(view.Canvas);

    SKPaint Dimmer(Color tint)
    {
        box.Dimmer.Color = new(Faded(tint).ToArgb());
        return box.Dimmer;
    }

    Color Faded(Color tint) => tint.WithAlpha(tint.A * opacity);
    Vector2 At(float x, float y) => Vector2.Transform(new(x, y), toView);
}
