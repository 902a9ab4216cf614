/*
 * Changes single channels of a colour, or of the Color of a Graphic or Renderer, and turns colours
 * into hex text and back. The setters read the whole colour, replace the channel and assign the
 * result, so that the change goes through the Color property. On the way to text, Byte scales a
 * channel, Format writes it as hex digits, and TextColor wraps a text in a tag with the result.
 */
using System.Globalization;

namespace Orvane;

/// Small helpers that are called as if they belonged to the object they act on.
public static partial class C
{
    /// <summary>
    /// Returns a changed copy; the colour it is called on stays as it was, so the result has to be
    /// used.
    /// </summary>
    public static Color ChangeAlpha(this Color color, float a) => color with { A = a };

    public static void SetRed(this Graphic graphic, float red) => graphic.Color = graphic.Color with { R = red };
    public static void SetGreen(this Graphic graphic, float green) => graphic.Color = graphic.Color with { G = green };
    public static void SetBlue(this Graphic graphic, float blue) => graphic.Color = graphic.Color with { B = blue };
    public static void SetAlpha(this Graphic graphic, float alpha) => graphic.Color = graphic.Color with { A = alpha };
    /// <summary>
    /// Alpha is read from the old colour, so a fade in progress is kept.
    /// </summary>
    public static void SetRGB(this Graphic graphic, float r, float g, float b) =>
        graphic.Color = new(r, g, b, graphic.Color.A);

    public static void SetRed(this Renderer sprite, float red) => sprite.Color = sprite.Color with { R = red };
    public static void SetGreen(this Renderer sprite, float green) => sprite.Color = sprite.Color with { G = green };
    public static void SetBlue(this Renderer sprite, float blue) => sprite.Color = sprite.Color with { B = blue };
    public static void SetAlpha(this Renderer sprite, float alpha) => sprite.Color = sprite.Color with { A = alpha };
    public static void SetRGB(this Renderer sprite, float r, float g, float b) =>
        sprite.Color = new(r, g, b, sprite.Color.A);

    /// <summary>
    /// Leaves alpha out: red 1, green 0.5, blue 0 gives "#FF8000".
    /// </summary>
    public static string ToHtmlStringRGB(this Color color) =>
        "#{0:X2}{1:X2}{2:X2}".Format(Byte(color.R), Byte(color.G), Byte(color.B));

    public static string ToHtmlStringRGBA(this Color color) =>
        "#{0:X2}{1:X2}{2:X2}{3:X2}".Format(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));

    /// Fills in the values in the form that all languages share.
    public static string Format(this string fmt, params object[] args) =>
        string.Format(CultureInfo.InvariantCulture, fmt, args);

    /// The leading # may be missing.
    public static bool TryParseHtmlString(this string htmlString, out Color color) =>
        Color.TryParse(htmlString.StartsWith('#') ? htmlString : "#" + htmlString, out color);

    /// <summary>
    /// Adds the # only if there is none, so "FF8000" and "#FF8000" give the same tag.
    /// </summary>
    public static string TextColor(this string text, string color) =>
        $"<color={(color.Contains('#') ? "" : "#")}{color}>{text}</color>";

    public static string TextColor(this string text, Color color) => text.TextColor(color.ToHtmlStringRGBA());

    /// <summary>
    /// Clamped because X2 only sets a least width: 256 would come out as three digits, "100". 0.5
    /// gives 127.5, which rounds to the even 128; parts above 1 give 255 and those below 0 give 0.
    /// </summary>
    static int Byte(float part) => (int)System.Math.Clamp(System.Math.Round(part * 255.0), 0, 255);
}
