namespace Lavafall.Engine.Lettering;

/// A glyph in its font, in ems, so that one shaping serves every size. `Start` is the first letter it stands for.
internal readonly record struct Glyph(ushort Id, int Start, float Advance, float X, float Y);

/// Letters of one font and one direction. Its glyphs stand in the order in which they are seen, from left to right.
internal readonly record struct GlyphRun(int Font, int Start, int End, int FirstGlyph, int Glyphs, byte Level);

/// Whether a new line may or must start with a letter.
internal enum LineBreak : byte { None, Allowed, Forced }

/// A text turned into glyphs, before it is cut into lines.
internal sealed class ShapedText
{
    /// Stands for a picture in the text.
    public const char Icon = '\uFFFC';
    public const int NoFont = -1;

    public readonly List<Glyph> Glyphs = [];
    public readonly List<GlyphRun> Runs = [];
    /// For each letter: how far it moves the pen, in ems. Letters that share a glyph give all to the first.
    public readonly List<float> Advances = [];
    public readonly List<LineBreak> Breaks = [];
    public readonly List<bool> Spaces = [];

    public int Length => Advances.Count;

    public bool IsSpace(int letter) => Spaces[letter];

    public void Clear()
    {
        Glyphs.Clear();
        Runs.Clear();
        Advances.Clear();
        Breaks.Clear();
        Spaces.Clear();
    }
}
