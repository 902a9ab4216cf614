using System.Buffers;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// What turns an author's flat shape into the look of the game: a round plum outline, a soft shade at the lower left
/// and a light edge at the upper right. Works on whole planes of alpha values, eight at a time, since the first start
/// styles thousands of shapes.
static class HouseStyle
{
    static readonly Vector3 Ink = new Vector3(0x2E, 0x16, 0x38) / 255;
    static readonly Vector3 Shade = new Vector3(70, 10, 90) / 255;
    const float ShadeStrength = 0.40f, LightStrength = 0.45f;

    /// How far outline and shade reach beyond a shape, in drawing units.
    public const float Reach = 16;

    /// Draws a shape onto the picture of its part. Both are premultiplied and equally large; `area` holds the shape.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Draw(SKBitmap part, SKBitmap shape, SKRectI area, float ink, float volume, float scale)
    {
        var margin = (int)MathF.Ceiling(Reach * scale) + 1;
        var reach = (int)((volume > 0 ? Math.Max(ink, 10) : ink) * scale) + 2;
        area = SKRectI.Inflate(area, reach, reach);
        area.Intersect(new(0, 0, part.Width, part.Height));
        var plane = new Planes(area.Width, area.Height, margin);
        var alpha = plane.Rent();
        var outline = plane.Rent();
        var shade = plane.Rent();
        var light = plane.Rent();
        ReadAlpha(shape, area, plane, alpha);
        if (ink > 0) plane.Grow(alpha, outline, ink * scale);
        if (volume > 0)
        {
            plane.Blur(alpha, shade, 3 * scale);
            plane.Blur(alpha, light, 1.2f * scale);
        }
        var shadeFrom = plane.Offset(-5 * scale, 7 * scale);
        var lightFrom = plane.Offset(2 * scale, -5 * scale);
        for (var y = 0; y < area.Height; y++)
        {
            var into = Row(part, area, y);
            var from = Row(shape, area, y);
            var at = plane.Index(0, y);
            for (var x = 0; x < into.Length; x++, at++)
            {
                var below = Unpack(into[x]);
                if (ink > 0) below = Over(new(Ink, 1), outline[at], below);
                var color = Unpack(from[x]);
                if (volume > 0 && color.W > 0)
                {
                    color = Tint(color, Shade, (1 - shade[at + shadeFrom]) * ShadeStrength * volume);
                    color = Tint(color, Vector3.One, (1 - light[at + lightFrom]) * LightStrength * volume);
                }
                into[x] = Pack(color + below * (1 - color.W));
            }
        }
        plane.Return(alpha, outline, shade, light);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void ReadAlpha(SKBitmap shape, SKRectI area, Planes plane, float[] alpha)
    {
        for (var y = 0; y < area.Height; y++)
        {
            var from = Row(shape, area, y);
            var into = alpha.AsSpan(plane.Index(0, y), from.Length);
            for (var x = 0; x < into.Length; x++) into[x] = (from[x] >> 24) / 255f;
        }
    }

    static Span<uint> Row(SKBitmap picture, SKRectI area, int y) => MemoryMarshal
        .Cast<byte, uint>(picture.GetPixelSpan()).Slice((area.Top + y) * picture.Width + area.Left, area.Width);

    static Vector4 Over(Vector4 color, float strength, Vector4 below) =>
        color * strength + below * (1 - strength);

    static Vector4 Tint(Vector4 color, Vector3 tint, float strength) =>
        new(Vector3.Lerp(color.AsVector3(), tint * color.W, strength), color.W);

    static Vector4 Unpack(uint pixel) =>
        new Vector4(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255, pixel >> 24) / 255;

    static uint Pack(Vector4 color)
    {
        color = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)color.X | (uint)color.Y << 8 | (uint)color.Z << 16 | (uint)color.W << 24;
    }

    /// Planes of one size with an empty margin, so that moving one against another is a change of the index.
    readonly struct Planes(int width, int height, int margin)
    {
        readonly int stride = width + margin * 2;
        int Length => stride * (height + margin * 2);

        public int Index(int x, int y) => (y + margin) * stride + x + margin;
        public int Offset(float x, float y) => (int)MathF.Round(y) * stride + (int)MathF.Round(x);

        public float[] Rent()
        {
            var plane = ArrayPool<float>.Shared.Rent(Length);
            plane.AsSpan(0, Length).Clear();
            return plane;
        }

        public void Return(params ReadOnlySpan<float[]> planes)
        {
            foreach (var plane in planes) ArrayPool<float>.Shared.Return(plane);
        }

        /// The shape with a round pen of this radius drawn along its edge.
        public void Grow(float[] from, float[] into, float radius)
        {
            var reach = (int)MathF.Ceiling(radius + 0.5f);
            for (var y = -reach; y <= reach; y++)
                for (var x = -reach; x <= reach; x++)
                {
                    var weight = Math.Min(radius + 0.5f - MathF.Sqrt(x * x + y * y), 1);
                    if (weight > 0) Max(Inside(into, 0), Inside(from, y * stride + x), weight);
                }
        }

        public void Blur(float[] from, float[] into, float sigma)
        {
            var reach = Math.Min((int)MathF.Ceiling(sigma * 2.5f), margin);
            var between = Rent();
            var sum = 0f;
            for (var i = -reach; i <= reach; i++) sum += Weight(i);
            for (var i = -reach; i <= reach; i++) Add(Inside(between, 0), Inside(from, i), Weight(i) / sum);
            for (var i = -reach; i <= reach; i++) Add(Inside(into, 0), Inside(between, i * stride), Weight(i) / sum);
            Return(between);

            float Weight(int i) => MathF.Exp(-i * i / (2 * sigma * sigma));
        }

        /// All rows between the upper and the lower margin, moved by an offset.
        Span<float> Inside(float[] plane, int offset)
        {
            var edge = margin * stride + margin;
            return plane.AsSpan(edge + offset, Length - edge * 2);
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        static void Max(Span<float> into, ReadOnlySpan<float> from, float weight)
        {
            var i = 0;
            for (; i <= into.Length - Vector<float>.Count; i += Vector<float>.Count)
                Vector.Max(new Vector<float>(into[i..]), new Vector<float>(from[i..]) * weight).CopyTo(into[i..]);
            for (; i < into.Length; i++) into[i] = Math.Max(into[i], from[i] * weight);
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        static void Add(Span<float> into, ReadOnlySpan<float> from, float weight)
        {
            var i = 0;
            for (; i <= into.Length - Vector<float>.Count; i += Vector<float>.Count)
                (new Vector<float>(into[i..]) + new Vector<float>(from[i..]) * weight).CopyTo(into[i..]);
            for (; i < into.Length; i++) into[i] += from[i] * weight;
        }
    }
}
