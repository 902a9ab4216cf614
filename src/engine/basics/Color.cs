/*
 * Holds a colour as four floats and converts it to and from hex text and to packed 32-bit
 * integers. Multiplying and blending treat each part by itself, alpha too, and don't limit the
 * result; Byte brings the parts into 0 to 1 when they are packed.
 */
using System.Globalization;

namespace Lavafall.Engine;

/// A colour with parts from 0 to 1, not premultiplied. In content files: "#RRGGBB", "#RRGGBBAA" or [r, g, b, a].
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);
    public static readonly Color Red = new(1, 0, 0);
    public static readonly Color Green = new(0, 1, 0);
    public static readonly Color Blue = new(0, 0, 1);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color from, Color to, float t) =>
        new(from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t,
            from.A + (to.A - from.A) * t);

    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        if (text.Length is not (7 or 9) || text[0] != '#'
            || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;
        // Six digits get a full alpha at the low end, so "#FF8000" becomes 0xFF8000FF and both
        // lengths are taken apart alike.
        if (text.Length == 7) bits = bits << 8 | 0xFF;
        color = new((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }

    /// 0xAARRGGBB, the form in which pictures store it.
    public uint ToArgb() => Byte(A) << 24 | Byte(R) << 16 | Byte(G) << 8 | Byte(B);

    /// <summary>
    /// The shift pushes alpha out at the top and Byte(A) puts it back at the bottom: 0x80FF0000
    /// prints as "#FF000080", which TryParse reads.
    /// </summary>
    public override string ToString() => $"#{ToArgb() << 8 | Byte(A):X8}";

    /// <summary>
    /// Adding a half rounds to the nearest: 0.5 gives 127.5 + 0.5, so 128.
    /// </summary>
    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
