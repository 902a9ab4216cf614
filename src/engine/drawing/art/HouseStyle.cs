using System.Buffers;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// What turns an author's flat shape into the look of the game: a round plum outline, a soft shade at the lower left
/// and a light edge at the upper right. Works on whole planes of alpha values, many at a time, since the first start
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
                if (ink > 0) below = Over(new(Ink, 1), outline[at] / 255f, below);
                var color = Unpack(from[x]);
                if (volume > 0 && color.W > 0)
                {
                    color = Tint(color, Shade, (1 - shade[at + shadeFrom] / 255f) * ShadeStrength * volume);
                    color = Tint(color, Vector3.One, (1 - light[at + lightFrom] / 255f) * LightStrength * volume);
                }
                into[x] = Pack(color + below * (1 - color.W));
            }
        }
        plane.Return(alpha, outline, shade, light);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void ReadAlpha(SKBitmap shape, SKRectI area, Planes plane, byte[] alpha)
    {
        for (var y = 0; y < area.Height; y++)
        {
            var from = Row(shape, area, y);
            var into = alpha.AsSpan(plane.Index(0, y), from.Length);
            for (var x = 0; x < into.Length; x++) into[x] = (byte)(from[x] >> 24);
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

    /// Planes of one size with an empty margin, so that moving one against another is a change of the index. A value is 255
    /// where the shape covers the whole pixel.
    readonly struct Planes(int width, int height, int margin)
    {
        /// In 256ths, so that a value times a weight fits into 16 bits.
        const int Whole = 256;

        readonly int stride = width + margin * 2;
        int Length => stride * (height + margin * 2);

        public int Index(int x, int y) => (y + margin) * stride + x + margin;
        public int Offset(float x, float y) => (int)MathF.Round(y) * stride + (int)MathF.Round(x);

        /// The last step of an operation may go on beyond the end.
        public byte[] Rent()
        {
            var plane = ArrayPool<byte>.Shared.Rent(Length + Vector<byte>.Count);
            Array.Clear(plane);
            return plane;
        }

        public void Return(params ReadOnlySpan<byte[]> planes)
        {
            foreach (var plane in planes) ArrayPool<byte>.Shared.Return(plane);
        }

        /// The shape with a round pen of this radius drawn along its edge.
        public void Grow(byte[] from, byte[] into, float radius)
        {
            var reach = (int)MathF.Ceiling(radius + 0.5f);
            var pen = new List<(int Offset, ushort Weight)>();
            for (var y = -reach; y <= reach; y++)
                for (var x = -reach; x <= reach; x++)
                {
                    var weight = (int)(Math.Min(radius + 0.5f - MathF.Sqrt(x * x + y * y), 1) * Whole);
                    if (weight > 0) pen.Add((y * stride + x, (ushort)weight));
                }
            Grow(from, into, CollectionsMarshal.AsSpan(pen));
        }

        public void Blur(byte[] from, byte[] into, float sigma)
        {
            var reach = Math.Min((int)MathF.Ceiling(sigma * 2.5f), margin);
            Span<ushort> bell = stackalloc ushort[reach + 1];
            var sum = 0f;
            for (var i = -reach; i <= reach; i++) sum += Height(i);
            bell[0] = Whole;
            for (var i = 1; i <= reach; i++)
            {
                bell[i] = (ushort)MathF.Round(Height(i) / sum * Whole);
                bell[0] -= (ushort)(bell[i] * 2);
            }
            var between = Rent();
            Blur(from, between, 1, bell);
            Blur(between, into, stride, bell);
            Return(between);

            float Height(int i) => MathF.Exp(-i * i / (2 * sigma * sigma));
        }

        /// The rows between the upper and the lower margin.
        (int Start, int End) Inside => (margin * stride + margin, Length - margin * stride - margin);

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        void Grow(byte[] from, byte[] into, ReadOnlySpan<(int Offset, ushort Weight)> pen)
        {
            ref var first = ref MemoryMarshal.GetArrayDataReference(from);
            for (var (at, end) = Inside; at < end; at += Vector<byte>.Count)
            {
                var most = Vector<byte>.Zero;
                foreach (var (offset, weight) in pen)
                {
                    var shape = Vector.LoadUnsafe(ref first, (nuint)(at + offset));
                    if (weight < Whole)
                    {
                        Vector.Widen(shape, out var low, out var high);
                        shape = Vector.Narrow(low * weight >> 8, high * weight >> 8);
                    }
                    most = Vector.Max(most, shape);
                }
                most.CopyTo(into, at);
            }
        }

        /// Along a line of this step: 1 goes to the right, a stride down.
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        void Blur(byte[] from, byte[] into, int step, ReadOnlySpan<ushort> bell)
        {
            ref var first = ref MemoryMarshal.GetArrayDataReference(from);
            for (var (at, end) = Inside; at < end; at += Vector<byte>.Count)
            {
                var (low, high) = (new Vector<ushort>(Whole / 2), new Vector<ushort>(Whole / 2));
                for (var i = 1 - bell.Length; i < bell.Length; i++)
                {
                    Vector.Widen(Vector.LoadUnsafe(ref first, (nuint)(at + i * step)), out var left, out var right);
                    low += left * bell[Math.Abs(i)];
                    high += right * bell[Math.Abs(i)];
                }
                Vector.Narrow(low >> 8, high >> 8).CopyTo(into, at);
            }
        }
    }
}
