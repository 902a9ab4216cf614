using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Lettering;
using Lavafall.Engine.Particles;
using SkiaSharp;

namespace Lavafall.Engine;

/// Draws all canvases, one graphic after the other. Graphics draw in their own canvas units, y up.
sealed class InterfacePainter(SpriteBatch batch, FigurePainter figures, ArtLibrary art)
{
    static readonly Matrix3x2 restingView = new(Screen.UnitsPerWorldUnit, 0, 0, -Screen.UnitsPerWorldUnit,
        Screen.Width / 2f, Screen.Height / 2f);

    /// Scenes are drawn so much further than they are high.
    const int BelowScene = 80;

    readonly ShownList onBoard = new();
    readonly WaitingTexts texts = new();
    readonly SKRoundRect hole = new();
    readonly SKPaint fadePaint = new(), dimmer = new() { IsAntialias = true }, sideShade = SideShade();
    readonly Sheet white = Sheet.White();

    /// Draws what stands before a shade.
    internal WorldPainter? Board { get; set; }

    SKCanvas canvas = null!;
    Mask? clippedBy, sightOf;
    CanvasGroup? fading;
    SKRect visible, sight, place;
    Matrix3x2 worldToView, toView;
    float groupOpacity, opacity;

    /// `window` is everything that can be seen, in view units: more than the screen when the window has another shape.
    internal void Paint(Canvases canvases, SKCanvas target, SKRect window)
    {
        (canvas, visible, worldToView) = (target, window, restingView);
        Paint(canvases.Shown());
        if (Runtime.Current.Input.Focus is not { IsShown: true, Current: { } focused }) return;
        if ((focused.TargetGraphic?.Transform ?? focused.Transform) is UIRect rect)
            FocusRing.Draw(canvas, Bounds(rect.Rect, rect.ToWorld * worldToView));
    }

    /// Nothing of the board can be seen in the next picture.
    internal bool HidesBoard(Canvases canvases, SKRect window)
    {
        (visible, worldToView) = (window, restingView);
        var items = canvases.Shown().Items;
        if (items.IsEmpty) return false;
        items = items[Undermost(items)..];
        foreach (ref readonly var item in items)
            if (item.Part is BoardFront) return false;
        return FillsWindow(items[0]);
    }

    /// One that belongs to the board is seen as the camera sees the board.
    internal void Paint(BoardCanvas root, SKCanvas target, SKRect window, in Matrix3x2 boardToView)
    {
        (canvas, visible, worldToView) = (target, window, boardToView);
        onBoard.Clear();
        onBoard.Add(root.Transform, root.Color.A, rank: 0);
        Paint(onBoard);
    }

    void Paint(ShownList shown)
    {
        var (ground, level) = (canvas.SaveCount, canvas.SaveCount);
        clippedBy = sightOf = null;
        (fading, groupOpacity) = (null, 1);
        sight = visible;
        var items = shown.Items;
        for (var i = Undermost(items); i < items.Length; i++)
        {
            ref readonly var item = ref items[i];
            if (!ReferenceEquals(item.Fading, fading))
            {
                ClipTo(null, ground);
                fading = item.Fading;
                groupOpacity = 1;
                if (fading is not null) BeginFade(items[i..]);
                level = canvas.SaveCount;
            }
            if (!IsVisible(item)) continue;
            toView = item.Rect.ToWorld * worldToView;
            if (!IsInSight(item)) continue;
            if (!ReferenceEquals(item.Mask, clippedBy)) ClipTo(item.Mask, level);
            if (texts.LieUnder(place)) Flush();
            opacity = item.Opacity * groupOpacity;
            Paint(item.Part);
        }
        ClipTo(null, ground);
    }

    /// A plain ground fills the window, so nothing below the highest one can be seen.
    int Undermost(ReadOnlySpan<Shown> items)
    {
        var i = items.Length - 1;
        while (i > 0 && !FillsWindow(items[i])) i--;
        return Math.Max(i, 0);
    }

    bool FillsWindow(in Shown item) =>
        item is { Part: Image { IsPlain: true }, Opacity: >= 1, Fading: null, Mask: null } && CoversScreen(Place(item));

    /// Everything in the group is drawn into a layer of its own, which is then laid down half there: nothing behind a
    /// panel shows through it. A single picture needs none.
    void BeginFade(ReadOnlySpan<Shown> from)
    {
        var (area, parts, isPicture) = (SKRect.Empty, 0, false);
        for (var i = 0; i < from.Length && ReferenceEquals(from[i].Fading, fading); i++)
        {
            if (!IsVisible(from[i])) continue;
            area = parts++ == 0 ? Place(from[i]) : SKRect.Union(area, Place(from[i]));
            isPicture = from[i].Part is Image;
        }
        if (parts == 0) return;
        if (parts == 1 && isPicture)
        {
            groupOpacity = fading!.Alpha;
            return;
        }
        if (CoversScreen(area)) area = visible;
        canvas.SaveFading(fading!.Alpha, fadePaint, SKRect.Inflate(area, WaitingTexts.Ink, WaitingTexts.Ink));
    }

    static bool IsVisible(in Shown item) => item.Opacity > 0 && item.Part is not Graphic { Color.A: <= 0 };

    /// One that can't be drawn leaves a gap, and the game goes on.
    void Paint(IShown part)
    {
        var level = canvas.SaveCount;
        try { part.Paint(this); }
        catch (Exception failure)
        {
            canvas.RestoreToCount(level);
            Log.Failure(failure, part as Component, "drawing");
        }
    }

    internal void DrawSprite(Sprite sprite, Rect area, Color tint, Material? effect) =>
        batch.DrawInInterface(sprite, area, toView, new(Faded(tint), Material: effect));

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
            DrawShare(0, (1 - gap) / 2);
            DrawShare((1 + gap) / 2, 1);

            void DrawShare(float left, float right)
            {
                var (source, height) = (sprite.Source, 1f / rows);
                batch.DrawPiece(sprite, SKRect.Create(source.Left + left * source.Width, source.Bottom - (row + 1) * height * source.Height,
                    (right - left) * source.Width, height * source.Height),
                    new(area.X + left * area.Width, area.Y + row * height * area.Height, (right - left) * area.Width, height * area.Height),
                    toView, look);
            }
        }
    }

    /// In its rectangle. Where that reaches the edge of the screen, it fills the window beyond.
    internal void DrawScene(Sprite scene, Color tint)
    {
        var area = place;
        if (area is { Left: <= 0, Right: >= Screen.Width }) (area.Left, area.Right) = (visible.Left, visible.Right);
        if (area.Top <= 0) area.Top = visible.Top;
        if (area.Bottom >= Screen.Height) area.Bottom = visible.Bottom;
        var sceneToView = Matrix3x2.CreateScale(Screen.UnitsPerWorldUnit) * toView;
        if (scene.Parts.Count == 0) batch.DrawScene(scene, area, sceneToView, new(Faded(tint)));
        var isWhole = true;
        foreach (var layer in scene.Parts)
        {
            batch.DrawScene(layer, area, sceneToView, new(Faded(tint)));
            isWhole &= !layer.IsSingle;
        }
        if (isWhole && area.Width > Screen.Width + 1) DimSides(area);
    }

    /// In a wide window the scene goes on as its mirror image. Unless the scene itself keeps from there what should not be
    /// seen twice, it vanishes in the dark.
    void DimSides(SKRect area)
    {
        Flush();
        canvas.Save();
        canvas.Translate(toView.M31, 0);
        area.Offset(-toView.M31, 0);
        area.Bottom += BelowScene * toView.M11;
        sideShade.Color = SKColors.Black.WithAlpha((byte)(255 * opacity));
        canvas.DrawRect(area, sideShade);
        canvas.Restore();
    }

    /// Around the middle of the screen.
    static SKPaint SideShade()
    {
        const float inner = Screen.Width / 2f, outer = inner + 320;
        SKColor dark = new(0x12, 0x0A, 0x24, 0xF0), clear = dark.WithAlpha(0);
        return new()
        {
            Shader = SKShader.CreateLinearGradient(new(-outer, 0), new(outer, 0), [dark, clear, clear, dark],
                [0, (outer - inner) / outer / 2, (outer + inner) / outer / 2, 1], SKShaderTileMode.Clamp),
        };
    }

    /// A small picture inside a text.
    internal void DrawIcon(string name, Rect area) =>
        DrawSprite(art.Sprite(name.Contains('/') ? name : "ui/" + name), area, Color.White, null);

    internal void DrawColor(Rect area, Color tint)
    {
        var (a, b) = (At(area.X, area.Max.Y), At(area.Max.X, area.Max.Y));
        var (c, d) = (At(area.Max.X, area.Y), At(area.X, area.Y));
        if (CoversScreen(new(a.X, a.Y, c.X, c.Y))) Dim(Faded(tint));
        else batch.DrawQuad(Plain, a, b, c, d, Faded(tint));
    }

    /// Over the whole window, a plain colour is much cheaper than a stretched pixel of a picture.
    void Dim(Color color)
    {
        Flush();
        dimmer.Color = new(color.ToArgb());
        canvas.DrawRect(visible, dimmer);
    }

    /// Together with its neighbours, once the pictures of the interface are there. The very first picture of the game
    /// doesn't wait for them.
    Sheet Plain => art.Known("ui/panel-plum")?.Sheet is { IsOnDevice: true } shared ? shared : white;

    /// A figure is drawn in world units and stands on the pivot.
    internal void DrawFigure(Skeleton figure, Color tint) =>
        figures.Draw(canvas, figure, Matrix3x2.CreateScale(Screen.UnitsPerWorldUnit) * toView, Faded(tint));

    /// Particles that left their source fly over the whole screen.
    internal void DrawParticles(ParticleEmitter emitter, Color tint) =>
        batch.Draw(emitter, emitter.Layer.attached ? toView : worldToView, Faded(tint));

    internal void DrawBoard(int fromOrder)
    {
        Flush();
        Board?.PaintFrom(fromOrder);
    }

    internal void DrawPhoto(Rect area, Color tint)
    {
        Flush();
        canvas.Save();
        canvas.Concat((Matrix3x2.CreateScale(1, -1) * toView).ToSkia());
        dimmer.Color = new(Faded(tint).ToArgb());
        Runtime.Current.Picture.Photo.Draw(canvas, new(area.X, -area.Max.Y, area.Max.X, -area.Y), dimmer);
        canvas.Restore();
    }

    internal void PushClip(SKPath shape)
    {
        Flush();
        canvas.Save();
        var view = canvas.TotalMatrix;
        canvas.Concat(toView.ToSkia());
        canvas.ClipPath(shape, SKClipOperation.Intersect, antialias: true);
        canvas.SetMatrix(view);
        shape.Dispose();
    }

    internal void PopClip()
    {
        Flush();
        canvas.Restore();
    }

    /// `corner` is the left top one of the text's box, in the graphic's own units, y down.
    internal void DrawText(TextBlock text, Vector2 corner, float alpha) =>
        texts.Add(text, (Matrix3x2.CreateScale(1, -1) * toView).ToSkia(), corner, alpha * opacity, place);

    void Flush()
    {
        batch.Flush();
        texts.Draw(canvas);
    }

    void ClipTo(Mask? mask, int level)
    {
        Flush();
        canvas.RestoreToCount(level);
        clippedBy = mask;
        if (mask is null) return;
        canvas.Save();
        var view = canvas.TotalMatrix;
        for (; mask is not null; mask = mask.Outer)
        {
            var area = mask.Rect.Rect;
            canvas.Concat((mask.Rect.ToWorld * worldToView).ToSkia());
            hole.SetRect(area.ToSkia(), mask.Radius, mask.Radius);
            if (mask.Radius > 0) canvas.ClipRoundRect(hole, SKClipOperation.Intersect, antialias: true);
            else canvas.ClipRect(hole.Rect);
            canvas.SetMatrix(view);
        }
    }

    /// Rows of a long list that are scrolled away cost nothing more than this.
    bool IsInSight(in Shown item)
    {
        if (!ReferenceEquals(item.Mask, sightOf))
        {
            sightOf = item.Mask;
            sight = sightOf is null ? visible : Bounds(sightOf.Rect.Rect, sightOf.Rect.ToWorld * worldToView);
            sight.Intersect(visible);
        }
        place = Bounds(item.Part.PaintedArea, toView);
        return place.IntersectsWith(sight);
    }

    /// A dimmer, or the ground of a page: then it covers the whole window, whatever its shape.
    static bool CoversScreen(SKRect area) =>
        area is { Left: <= 0, Top: <= 0, Right: >= Screen.Width, Bottom: >= Screen.Height };

    SKRect Place(in Shown item) => Bounds(item.Part.PaintedArea, item.Rect.ToWorld * worldToView);

    Color Faded(Color tint) => tint.WithAlpha(tint.A * opacity);
    Vector2 At(float x, float y) => Vector2.Transform(new(x, y), toView);

    static SKRect Bounds(Rect area, in Matrix3x2 matrix) => area.Transformed(matrix).ToSkia();
}
