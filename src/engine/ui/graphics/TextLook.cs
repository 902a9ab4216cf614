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
    /// The game's name.
    Molten,
}

static class TextLooks
{
    const float InkWidth = 5, EdgeDepth = 4, LogoInkWidth = 9, LogoEdgeDepth = 10;

    internal static TextStyle In(this TextLook look, Color color)
    {
        color = color.WithAlpha(1);
        if (look == TextLook.Flat) return TextStyle.Flat(color);
        if (look == TextLook.Molten) return TextStyle.Molten with { InkWidth = LogoInkWidth, Edge = LogoEdgeDepth };
        var style = look == TextLook.Golden ? TextStyle.Golden : TextStyle.Cream;
        style = style with { InkWidth = InkWidth, Edge = EdgeDepth };
        return color == Color.White ? style : style.Filled(color);
    }
}
