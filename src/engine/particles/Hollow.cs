using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Particles;

/// The free space around a blast: how far it is to what shields from it, in directions that are evenly spread from the right
/// against the clock. Its light ends there, and its clouds press against it and go where they find room.
public sealed class Hollow(Vector2 middle, float[] free, float reach) : IDisposable
{
    /// So much of a cloud keeps off the walls: what touches them is cut flat.
    const float Firm = 0.95f;

    /// What meets a wall goes on along it with so much of its speed.
    const float Turned = 0.35f;

    /// Farther behind a wall it has come around it.
    const float Thickness = 0.5f;
    const float ShellWidth = 0.9f;
    const float Inside = 0.98f, Bounce = 0.3f;

    readonly Vector2[] corners = Corners(middle, free);
    SKPath? outline, shell;

    /// A shell around it, in which the light of the blast ends. Farther away, others go on shining.
    internal SKPath Shell => shell ??= Wrap();

    static Vector2[] Corners(Vector2 middle, float[] free)
    {
        var corners = new Vector2[free.Length];
        for (var i = 0; i < free.Length; i++) corners[i] = middle + Angles.Around(i, free.Length) * free[i];
        return corners;
    }

    /// Keeps a cloud off the walls. Where there is too little room for it, it is told how large it may be.
    internal void Press(ref Particle cloud, float size)
    {
        Return(ref cloud);
        var (here, speedBefore, isInside) = (cloud.Position, cloud.Velocity.Length(), IsInside(cloud.Position));
        var radius = size / 2 * Firm;
        var nearest = float.MaxValue;
        for (var i = 0; i < corners.Length; i++)
        {
            if (free[i] >= reach) continue;
            var way = cloud.Position - corners[i];
            var distance = way.Length();
            if (distance < radius && distance > 0)
            {
                way /= distance;
                cloud.Position += way * (radius - distance);
                var speed = Vector2.Dot(cloud.Velocity, way);
                if (speed < 0) cloud.Velocity = Turn(cloud.Velocity - way * speed, -speed * Turned);
            }
            nearest = Math.Min(nearest, distance);
        }
        cloud.Room = nearest * 2 / Firm;
        // In a narrow passage, one wall would push it through the other, and each would make it faster.
        if (isInside && !IsInside(cloud.Position)) cloud.Position = here;
        if (cloud.Velocity.Length() is var speedNow && speedNow > speedBefore) cloud.Velocity *= speedBefore / speedNow;
    }

    bool IsInside(Vector2 place) => (place - middle).Length() <= Free(place - middle);

    /// In the direction that is the nearest to this one.
    float Free(Vector2 way) => free[(int)MathF.Round((MathF.Atan2(way.Y, way.X) / MathF.Tau + 1) * free.Length) % free.Length];

    /// What was too fast for the wall.
    void Return(ref Particle cloud)
    {
        var way = cloud.Position - middle;
        var distance = way.Length();
        var wall = Free(way);
        if (wall >= reach || distance < wall || distance > wall + Thickness) return;
        way /= distance;
        cloud.Position = middle + way * wall * Inside;
        cloud.Velocity -= way * Vector2.Dot(cloud.Velocity, way) * (1 + Bounce);
    }

    static Vector2 Turn(Vector2 along, float more) => along == default ? default : along + Vector2.Normalize(along) * more;

    internal void Clip(SKCanvas canvas, in Matrix3x2 toView)
    {
        var usual = canvas.TotalMatrix;
        canvas.Concat(toView.ToSkia());
        canvas.ClipPath(Outline, antialias: true);
        canvas.SetMatrix(usual);
    }

    SKPath Outline => outline ??= Trace();

    SKPath Wrap()
    {
        using var pen = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 2 * ShellWidth, StrokeJoin = SKStrokeJoin.Round };
        using var line = pen.GetFillPath(Outline);
        return line?.Op(Outline, SKPathOp.Difference) ?? new();
    }

    SKPath Trace()
    {
        using var path = new SKPathBuilder();
        path.MoveTo(corners[0].X, corners[0].Y);
        foreach (var corner in corners.AsSpan(1)) path.LineTo(corner.X, corner.Y);
        path.Close();
        return path.Detach();
    }

    public void Dispose()
    {
        outline?.Dispose();
        shell?.Dispose();
    }
}
