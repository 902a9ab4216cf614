/*
 * Takes colours apart into hue, saturation and value, puts them together again, and reads and
 * writes them as hex text. ShiftHSV goes through GetHSVVector, changes the parts and comes back
 * through FromHSVVector. GetColorFromHex stands apart from these and works on text alone.
 */
using System.Globalization;

namespace Orvane.SceneFlow;

/// Colours by hue, saturation and value, each from 0 to 1, and a few with names.
public static class ColorUtils
{
    public static readonly Color pink = Of(255, 105, 180);
    public static readonly Color orange = Of(255, 162, 0);
    public static readonly Color gold = Of(255, 208, 180);
    public static readonly Color lightGreen = Of(11, 255, 111);
    public static readonly Color lightBlue = Of(127, 232, 255);
    public static readonly Color niceBlue = Of(51, 153, 255);

    public enum HSVValueType { Hue, Saturation, Value }

    /// What leaves the range comes in again at its other end.
    public static Color ShiftHSV(this Color color, float dh, float ds, float dv)
    {
        var hsv = color.GetHSVVector();
        return FromHSVVector(new(Shift(hsv.X, dh), Shift(hsv.Y, ds), Shift(hsv.Z, dv))).WithAlpha(color.A);

        // A part that isn't shifted must skip the wrap, or a full saturation or value of 1 would
        // come out as 0.
        static float Shift(float part, float by) => by == 0 ? part : Math.Wrap(part + by, 1);
    }

    public static float GetHSVValue(this Color color, HSVValueType type) => type switch
    {
        HSVValueType.Hue => color.GetHSVVector().X,
        HSVValueType.Saturation => color.GetHSVVector().Y,
        HSVValueType.Value => color.GetHSVVector().Z,
        _ => 0,
    };

    public static Vector3 GetHSVVector(this Color color)
    {
        var (r, g, b, _) = color;
        var value = Math.Max(r, Math.Max(g, b));
        var range = value - Math.Min(r, Math.Min(g, b));
        // Greys have no hue, and the division below would be by zero.
        if (range == 0) return new(0, 0, value);
        // Hue in sixths of the circle, counted from the strongest channel: red 0, green 2, blue 4.
        // For `pink` it is (105 - 180) / 150 = -0.5, which wraps to 5.5.
        var sixths = value == r ? (g - b) / range : value == g ? 2 + (b - r) / range : 4 + (r - g) / range;
        return new(Math.Wrap(sixths, 6) / 6, range / value, value);
    }

    /// Opaque; values above 1 stay as bright as they are.
    public static Color FromHSVVector(Vector3 hsv)
    {
        return new(Part(5), Part(3), Part(1));

        float Part(float shift)
        {
            // `niceBlue` has hue 3.5 / 6, saturation 0.8 and value 1: red gets at = 2.5 and so
            // 0.2, green 0.5 and 0.6, blue 4.5 and 1.
            var at = Math.Wrap(shift + hsv.X * 6, 6);
            return hsv.Z * (1 - hsv.Y * Math.Clamp01(Math.Min(at, 4 - at)));
        }
    }

    /// "#RRGGBBAA", as rich texts take it.
    public static string RichTextTag(this Color color) => color.ToHtmlStringRGBA();

    static Color Of(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);
}

// Colours from text.
public static partial class CommonUtil
{
    /// From "RRGGBB" or "RRGGBBAA", without a leading #.
    public static Color GetColorFromHex(string hex)
    {
        if (hex.Length < 6) throw new FormatException("Needs a string with a length of at least 6");
        // Without two digits for alpha the colour is opaque; characters after the eighth are
        // ignored.
        return new(Part(0), Part(2), Part(4), hex.Length < 8 ? 1 : Part(6));

        float Part(int at) =>
            byte.Parse(hex.AsSpan(at, 2), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture) / 255f;
    }
}
