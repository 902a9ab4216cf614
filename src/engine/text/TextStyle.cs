namespace Lavafall.Engine.Lettering;

/// How letters are coloured: lighter on top, inked all round, and the ink again a little lower as an edge.
/// Widths are in units of the text, for letters of normal size; small letters get thinner ink.
public readonly record struct TextStyle(Color Top, Color Bottom, Color Ink, float InkWidth = 2.6f, float Edge = 2)
{
    static readonly Color plum = new(0x2E / 255f, 0x16 / 255f, 0x38 / 255f);

    /// Buttons, counters and captions.
    public static readonly TextStyle Cream = new(Color.White, new(1, 0xE9 / 255f, 0xC4 / 255f), plum);
    /// Titles on ribbons.
    public static readonly TextStyle Golden = new(Color.White, new(1, 0xE4 / 255f, 0x8A / 255f), plum);

    /// The game's name: letters of lava.
    public static readonly TextStyle Molten = new(new(1, 0xF4 / 255f, 0xA0 / 255f), new(1, 0x5A / 255f, 0x14 / 255f), plum);

    /// Letters of one colour without ink, for running text.
    public static TextStyle Flat(Color color) => new(color, color, Color.Clear, 0, 0);

    /// The same ink around letters of one colour.
    public TextStyle Filled(Color color) => this with { Top = color, Bottom = color };
}
