using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Draws each liquid as one living surface. `Prepare` does most of the work for all of them together, in small fields
/// of soft spots, one for each drop; `Draw` then cuts a surface out of its field at full sharpness.
public sealed class FluidPainter(Display display) : IDisposable
{
    /// Pixels of the fields for each view unit.
    const float Density = 0.2f;

    /// The fields lie below each other, so far apart that none reaches into the next.
    const float Pitch = ViewFit.Height + 250;

    /// How far from a drop the surface can lie, in radii.
    const float Seen = 2.2f;

    /// The trace of blue that a drop in motion leaves in the field, and how much stronger it is where it falls fast.
    const float Motion = 0.04f, Fall = 0.05f;

    /// From which speed downwards on a drop is part of a pour, and from which all of it. It is drawn out by so much there, and
    /// runs ahead of its place: what is torn by its speed is one smooth tongue.
    const float Slow = 3, Fast = 7, Stretch = 1.2f, Ahead = 0.3f;

    /// How much more of itself a drop of a hot, thick liquid leaves there: a pour that grows longer would tear into rags.
    const float Thick = 0.8f;

    /// How much wider it is at its front.
    const float Heavy = 1;

    /// How deep its edge is torn, in radii, and how much less that of hot, thick liquids is.
    const float Torn = 1.2f, Smooth = 0.7f;

    /// What runs has so many times the speed at which it falls, at most. A pool whose room comes along sideways is calm.
    const float Slope = 3;

    /// How far that reaches beyond the drop, in radii.
    const float Tip = 4.5f;

    /// How far small drops part from a pour, aside of it and behind, in radii.
    const float Parted = 3.5f, Left = 10;

    /// From here on a pour has no bubbles.
    const float Bubbling = 0.3f;

    /// How much the smallest drop leaves of itself where it is alone.
    const float Smallest = 0.33f;

    /// How much lower a drop is that lies, and from which speed downwards on it is round.
    const float Flatness = 0.3f, Level = 0.8f;

    /// How much deeper a puddle reaches, under the edge of its floor if that has one.
    const float Depth = 0.6f;

    /// How far below its place a drop is seen, in radii: a pit that is full to the brim is level with its rim, and no slab
    /// stands on it. Drops in motion as well, so that none hops as it begins to fall.
    const float Sunken = 0.6f;

    /// How much of that it rises in a puddle, which would be a mere film.
    const float Raised = 0.6f;

    /// How much of the wide field a thread makes between its drops, and how much of theirs they lose: it is as soft as a single
    /// drop all along, without an outline that comes and goes.
    const float ThreadBody = 0.15f, DropInThread = 0.6f;

    readonly Sheet spot = FluidField.CreateSpot();
    readonly SpriteBatch spots = new();
    readonly SKPaint paint = new();
    readonly Mosaic mosaic = new();
    readonly FluidThreads threads = new();
    readonly List<SKRect> before = [];
    readonly SKRuntimeEffectUniforms shapeValues = new(FluidSurface.Shape), calmValues = new(FluidSurface.Paint),
        runningValues = new(FluidSurface.PaintRunning);
    Layer? field, streaks, shape;
    int places;

    /// Call it before anything is drawn on the display itself, for all liquids in sight. `time` lets bubbles rise.
    public void Prepare(IReadOnlyList<Liquid> liquids, in Matrix3x2 toView, float time)
    {
        if (liquids.Count == 0) return;
        MakeRoom(liquids.Count);
        for (var i = 0; i < liquids.Count; i++)
        {
            liquids[i].Place = i;
            liquids[i].Measure(toView);
            liquids[i].Area.Clear();
            liquids[i].Streaks.Clear();
        }
        DrawFields(liquids, toView, time);
        DrawStreaks(liquids);
        DrawShapes(liquids, time);
    }

    /// Draws onto a canvas whose unit is the view unit. `time` keeps the surface moving.
    public void Draw(SKCanvas canvas, Liquid liquid, float time)
    {
        if (!liquid.IsEmpty) Draw(canvas, liquid, time, clear: 0, start: -5 * FluidSurface.SoftEdge, liquid.Area.Parts);
    }

    /// Once more before something that stands in it, which is seen through all but its skin.
    internal void DrawBefore(SKCanvas canvas, Liquid liquid, SKRect thing, float time)
    {
        before.Clear();
        foreach (var part in liquid.Area.Parts)
            if (SKRect.Intersect(part, thing) is { IsEmpty: false } seen) before.Add(seen);
        Draw(canvas, liquid, time, liquid.Style.Clearness, thing.Top, before);
    }

    void Draw(SKCanvas canvas, Liquid liquid, float time, float clear, float start, List<SKRect> parts)
    {
        var isRunning = liquid.Streaks.Count > 0;
        var (look, values) = isRunning ? (FluidSurface.PaintRunning, runningValues) : (FluidSurface.Paint, calmValues);
        using var shapePicture = shape!.Snapshot();
        using var shapePaint = AsPaint(shapePicture, liquid, isShape: true);
        using var fieldPicture = field!.Snapshot();
        using var fieldPaint = AsPaint(fieldPicture, liquid);
        using var streaksPicture = isRunning ? streaks!.Snapshot() : null;
        using var streaksPaint = streaksPicture == null ? null : AsPaint(streaksPicture, liquid);
        values["clear"] = clear;
        values["start"] = start;
        values["time"] = time;
        values["radius"] = liquid.Radius;
        values["pixel"] = 1 / Math.Max(canvas.TotalMatrix.ScaleX, 1e-3f);
        Set("skin", liquid.Style.Skin);
        Set("top", liquid.Style.Top);
        Set("middle", liquid.Style.Middle);
        Set("bottom", liquid.Style.Bottom);
        Set("bubble", liquid.Style.Bubble);
        Set("ember", liquid.Style.Ember);
        using var children = new SKRuntimeEffectChildren(look) { ["shape"] = shapePaint, ["field"] = fieldPaint };
        if (isRunning) children["streaks"] = streaksPaint;
        using var program = look.ToShader(values, children);
        Fill(canvas, program, parts);

        void Set(string name, Color color) => values[name] = new SKColorF(color.R, color.G, color.B, color.A);
    }

    /// Only its shape in one colour, on a canvas that counts in view units.
    internal void DrawOutline(SKCanvas canvas, Liquid liquid, Color color)
    {
        using var picture = shape!.Snapshot();
        using var filled = AsPaint(picture, liquid, isShape: true);
        using var dye = FluidSurface.Filled(color);
        (paint.Shader, paint.ColorFilter) = (filled, dye);
        mosaic.Draw(canvas, liquid.Area.Parts, paint);
        (paint.Shader, paint.ColorFilter) = (null, null);
    }

    public void Dispose()
    {
        paint.Dispose();
        spots.Dispose();
        spot.Dispose();
        field?.Dispose();
        streaks?.Dispose();
        shape?.Dispose();
    }

    void MakeRoom(int liquids)
    {
        if (liquids <= places) return;
        places = liquids;
        field?.Dispose();
        streaks?.Dispose();
        shape?.Dispose();
        field = display.CreateLayer((int)(ViewFit.Width * Density), (int)(Pitch * places * Density));
        streaks = display.CreateLayer((int)(ViewFit.Width * Density), (int)(Pitch * places * Density));
        shape = display.CreateLayer((int)(ViewFit.Width * Density), (int)(Pitch * places * Density));
    }

    /// Its part of a shared picture as paint, in view units. The few pixels of a shape become a round edge, and a lake goes on
    /// beyond the edges of the scene, into a wide window.
    static SKShader AsPaint(SKImage picture, Liquid liquid, bool isShape = false) => picture.ToShader(
        isShape && liquid.HasLakes ? SKShaderTileMode.Clamp : SKShaderTileMode.Decal, SKShaderTileMode.Decal,
        isShape ? new SKSamplingOptions(new SKCubicResampler(1, 0)) : new SKSamplingOptions(SKFilterMode.Linear),
        SKMatrix.CreateScaleTranslation(1 / Density, 1 / Density, 0, -liquid.Place * Pitch));

    static SKCanvas Empty(Layer layer)
    {
        layer.Canvas.ResetMatrix();
        layer.Canvas.Clear(SKColors.Black);
        layer.Canvas.Scale(Density);
        return layer.Canvas;
    }

    void DrawFields(IReadOnlyList<Liquid> liquids, in Matrix3x2 toView, float time)
    {
        var canvas = Empty(field!);
        spots.Begin(canvas);
        foreach (var liquid in liquids) AddDrops(liquid, toView);
        spots.Flush();
        foreach (var liquid in liquids)
        {
            if (liquid.HasLakes)
            {
                canvas.Save();
                canvas.Translate(0, liquid.Place * Pitch);
                canvas.ClipRect(new(0, -60, ViewFit.Width, ViewFit.Height + 60));
                liquid.Area.Add(FluidLakes.Draw(canvas, spots, spot, liquid, toView, time));
                canvas.Restore();
            }
            liquid.Area.Join();
            if (liquid.HasLakes) liquid.Area.GoOn(SeenArea.Endless);
        }
    }

    void AddDrops(Liquid liquid, Matrix3x2 toView)
    {
        var source = SKRect.Create(0, 0, spot.Picture.Width, spot.Picture.Height);
        var slice = source with { Top = source.MidY - 0.5f, Bottom = source.MidY + 0.5f };
        var bubble = new Look(new(0, 0, 1), Blend.Additive);
        var scale = MathF.Sqrt(MathF.Abs(toView.GetDeterminant()));
        var down = new Vector2(0, liquid.Place * Pitch);
        var strands = threads.Find(liquid.DropSpan);
        for (var i = 0; i < strands.Length; i++)
        {
            ref readonly var drop = ref liquid.DropSpan[i];
            ref readonly var strand = ref strands[i];
            var at = SeenAt(strand, drop.Radius);
            var reach = drop.Radius * scale * FluidField.Reach;
            if (at.Y < -reach || at.Y > ViewFit.Height + reach) continue;
            var seen = drop.Radius * scale * Seen + 10;
            liquid.Area.Add(Around(at, seen));

            // Fast drops grow long and thin, so that a thin stream is a thread and no row of beans, and stand out of the body
            // where slow ones make an even surface.
            var speed = drop.Velocity.Length();
            var along = speed > 0.1f ? Vector2.TransformNormal(drop.Velocity / speed, toView) / scale : Vector2.UnitY;
            var way = along;
            var (length, width) = (1 + Math.Min(speed * speed * 0.012f, 0.35f), 1f);
            width /= MathF.Sqrt(length);
            var pour = Math.Clamp((-drop.Velocity.Y - Slow) / (Fast - Slow), 0, 1) * Math.Min(drop.Room / (drop.Radius * Tip), 1);
            // Its ends are round and heavy: pointed ones would be those of a flame.
            var inside = Math.Min(strand.Ahead, strand.Behind);
            var (drawnOut, ahead) = (1 + pour * Stretch * inside, along * reach * pour * Ahead);
            length *= drawnOut;
            width *= 1 + Heavy * pour * (1 - strand.Ahead);
            if (pour > 0) liquid.Area.Add(Around(at + ahead * 2, seen));
            // What lies or runs along a floor is flat: some drops there are a puddle, and no row of beads.
            if (MathF.Abs(drop.Velocity.Y) is < Level and var fall)
            {
                length = 1 - Flatness * (1 - fall / Level);
                (along, width) = (Vector2.UnitY, 1 / length);
                // On open ground it is seen from above.
                at.Y += reach * Depth * strand.Lies * 0.5f;
                length += Depth * strand.Lies;
            }
            if (strand.Hold > 0)
                Thread(at, SeenAt(strands[strand.Next], drop.Radius), reach * strand.Width,
                    reach * strands[strand.Next].Width, strand.Hold);
            // Neighbours have numbers in a row; their bubbles must not stand in one.
            var chance = (uint)drop.Number * 2654435761 >> 16;
            // No two drops on their own are of one size. In a body, that doesn't show.
            var size = Smallest + Math.Max(chance % 32 / 31f, strand.Hold * strand.Thinness) * (1 - Smallest);
            var body = 1 - DropInThread * strand.Thinness * Math.Clamp(2 - strand.Width * 1.2f, 0, 1);
            var motion = Math.Clamp(speed - 1, 0, 1) * Motion + pour * Fall;
            var share = (1 + Thick * pour * liquid.Style.Ember.A) / drawnOut;
            Spot(at + ahead + down, along * reach * length, reach * width * strand.Width,
                new(new(body * share, size, motion * share), Blend.Additive));
            FluidStreaks.Add(liquid.Streaks, at + ahead + down, way * drop.Radius * scale, Math.Min(speed, -drop.Velocity.Y * Slope), chance);
            if (pour > 0 && chance % 2 == 1) Part(at, along * drop.Radius * scale, pour, chance);
            if (chance % 13 == 0 && pour < Bubbling)
            {
                var bubbleWidth = drop.Radius * scale * (0.4f + chance / 13 % 7 * 0.13f) * 2 * (1 - pour / Bubbling);
                Spot(at + down, new(0, bubbleWidth * 0.65f), bubbleWidth, bubble);
            }
        }

        // A little one, which is seen beside the body and behind it.
        void Part(Vector2 from, Vector2 along, float pour, uint chance)
        {
            var (aside, behind) = (((int)(chance / 2 % 8) - 3.5f) / 3.5f * Parted, chance / 32 % 8 / 7f * Left);
            var at = from + (new Vector2(along.Y, -along.X) * aside - along * behind) * pour;
            liquid.Area.Add(Around(at, along.Length() + 10));
            Spot(at + down, along * 4, along.Length() * 2.9f,
                new(new(0.05f, (0.5f + chance % 7 / 12f) * pour, 0), Blend.Additive));
        }

        static SKRect Around(Vector2 at, float seen) => new(at.X - seen, at.Y - seen, at.X + seen, at.Y + seen);

        Vector2 SeenAt(in FluidThreads.Strand strand, float radius) =>
            Vector2.Transform(strand.Place, toView) + new Vector2(0, radius * scale * Sunken * (1 - Raised * strand.Lies));

        void Thread(Vector2 at, Vector2 end, float width, float endWidth, float hold)
        {
            var way = end - at;
            if (way.LengthSquared() < 1) return;
            var middle = (at + end) / 2;
            var half = Vector2.Abs(way) / 2 + new Vector2(Math.Max(width, endWidth) * Seen / FluidField.Reach + 10);
            liquid.Area.Add(new(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y));
            var across = Vector2.Normalize(new(way.Y, -way.X));
            (at, end) = (at + down, end + down);
            spots.DrawQuad(spot, slice, at - across * width, at + across * width, end + across * endWidth,
                end - across * endWidth, new(new(ThreadBody * hold, hold, 0), Blend.Additive));
        }

        void Spot(Vector2 at, Vector2 along, float width, in Look look)
        {
            var across = Vector2.Normalize(new(along.Y, -along.X)) * width;
            spots.DrawQuad(spot, source, at - across - along, at + across - along, at + across + along,
                at - across + along, look);
        }
    }

    void DrawStreaks(IReadOnlyList<Liquid> liquids)
    {
        var count = 0;
        foreach (var liquid in liquids) count += liquid.Streaks.Count;
        if (count == 0) return;
        spots.Begin(Empty(streaks!));
        foreach (var liquid in liquids) FluidStreaks.Draw(spots, spot, liquid);
        spots.Flush();
    }

    void DrawShapes(IReadOnlyList<Liquid> liquids, float time)
    {
        var canvas = Empty(shape!);
        using var picture = field!.Snapshot();
        shapeValues["time"] = time;
        paint.BlendMode = SKBlendMode.Src;
        foreach (var liquid in liquids)
        {
            using var fieldPaint = AsPaint(picture, liquid);
            shapeValues["radius"] = liquid.Radius;
            shapeValues["torn"] = Torn * (1 - Smooth * liquid.Style.Ember.A);
            using var children = new SKRuntimeEffectChildren(FluidSurface.Shape) { ["field"] = fieldPaint };
            using var program = FluidSurface.Shape.ToShader(shapeValues, children);
            canvas.Save();
            canvas.Translate(0, liquid.Place * Pitch);
            Fill(canvas, program, liquid.Area.Parts);
            canvas.Restore();
        }
        paint.BlendMode = SKBlendMode.SrcOver;
    }

    /// Runs a program wherever there is liquid.
    void Fill(SKCanvas canvas, SKShader program, List<SKRect> parts)
    {
        paint.Shader = program;
        mosaic.Draw(canvas, parts, paint);
        paint.Shader = null;
    }
}
