using System.Globalization;
using Lavafall.Engine.Lettering;

namespace Lavafall.Engine;

/// Tells where the letters of a line being written stand, spaces at its end included.
sealed class TextRuler(Text label) : IDisposable
{
    const string Post = ".";
    readonly TextBlock block = new(Runtime.Current.Fonts) { Wrap = false };

    /// From the start of the line to a letter, in canvas units.
    internal float WidthTo(string text, int index) => index == 0 ? 0 : Width(text[..index] + Post) - Width(Post);

    /// The gap between two letters that is nearest.
    internal int IndexAt(string text, float x)
    {
        var (nearest, least) = (0, MathF.Abs(x));
        for (var i = 0; i < text.Length;)
        {
            i += StringInfo.GetNextTextElementLength(text, i);
            var distance = MathF.Abs(WidthTo(text, i) - x);
            if (distance >= least) break;
            (nearest, least) = (i, distance);
        }
        return nearest;
    }

    public void Dispose() => block.Dispose();

    float Width(string text)
    {
        block.Set(Text.Plain(text));
        (block.Face, block.Size) = (label.Face, label.FontSize);
        return block.PreferredSize().X;
    }
}
