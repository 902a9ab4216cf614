namespace Lavafall.Engine.Lettering;

public enum TextAlign { Left, Center, Right }
public enum TextAnchor { Top, Middle, Bottom }

/// The place of one letter, from the box's top left corner, y downwards. `Index` counts in the text without its marks.
/// Letters drawn as one, such as those of an Indian syllable, share a place.
public readonly record struct Letter(int Index, int Line, float Left, float Right, float Top, float Bottom,
    float Baseline);

/// A picture in the text, for the caller to draw.
public readonly record struct TextIcon(string Name, float Left, float Top, float Size);

/// How a letter of a curved text stands: turned about the middle of its baseline, then lifted.
internal readonly record struct LetterPose(float PivotX, float Lift, float Turn);

/// A glyph where it is drawn in the box. `Color` is the one from the text's marks, if any.
internal readonly record struct InkedGlyph(int Font, ushort Id, int Letter, float X, float Y, float Baseline,
    Color? Color);
