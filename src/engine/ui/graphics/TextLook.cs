using Lavafall.Engine.Lettering;

namespace Lavafall.Engine;

/// What a text looks like. Another colour than white takes the place of the letters' own.
public enum TextLook
{
    /// Cream letters in plum ink, for buttons, counters and captions.
    Inked,
    /// Titles.
    Golden,
    /// One colour without ink, for running text.
    Flat,
}

static class TextLooks
{
    const float InkWidth = 5, EdgeDepth = 4;

    internal static TextStyle In(this TextLook look, Color color)
    {
        color = color.WithAlpha(1);
        if (look == TextLook.Flat) return TextStyle.Flat(color);
        var style = look == TextLook.Golden ? TextStyle.Golden : TextStyle.Cream;
        style = style with { InkWidth = InkWidth, Edge = EdgeDepth };
        return color == Color.White ? style : style.Filled(color);
    }
}
