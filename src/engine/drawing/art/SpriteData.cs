using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// A stretch of a picture that repeats when the picture is made longer, in parts of the picture's size (0 to 1,
/// from the left or from the top): the shaft of a pin, the bars of a gate.
public readonly record struct Band(bool Vertical, float Start, float End);

/// Widths at the four edges that keep their size when a picture is stretched, in world units. What lies between them
/// is stretched, or repeated if it has a pattern such as the joints of a wall.
public readonly record struct Borders(float Left, float Top, float Right, float Bottom, bool Repeat = false)
{
    public bool IsEmpty => this == default;
}

/// What shines on a picture: where, in world units around its pivot, how far, and in which colour.
public readonly record struct Lamp(Vector2 At, float Reach, Color Color)
{
    static readonly Color fire = new(1, 0.6f, 0.22f);

    internal static Color ColorOf(string? text) => text == null ? fire
        : Color.TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour for a light");
}

/// Where a picture lies on its sheet, and how large it is, in world units around the pivot.
sealed record SpriteData
{
    public required Sheet Sheet { get; init; }

    /// The painted pixels on the sheet.
    public required SKRect Source { get; init; }

    /// Where the painted pixels lie.
    public required Rect Bounds { get; init; }

    /// The whole drawing, with its blank margins. Its size is the size of the sprite.
    public required Rect View { get; init; }

    /// World units of one unit of the drawing, for clips and indexes that are written in those.
    public required float UnitSize { get; init; }

    public Borders Borders { get; init; }
    public Band? Band { get; init; }

    /// The place for a number on the picture.
    public Rect? TextArea { get; init; }

    /// A flame or a beam that lights what is around it.
    public Lamp? Lamp { get; init; }

    /// The moving or separate parts in drawing order, placed as in the whole picture. Empty for a part.
    public IReadOnlyList<Sprite> Parts { get; init; } = [];

    /// Of a part: its name, the part that moves it, and the point around which it turns.
    public string PartName { get; init; } = "";
    public string? Parent { get; init; }
    public Vector2 Joint { get; init; }

    /// Of a layer of a scene: the share of the camera's way that it follows.
    public float Depth { get; init; }

    /// Of a layer of a scene: it does not go on to the sides, as there is but one moon.
    public bool IsSingle { get; init; }

    /// Of a scene: the colour that the air takes on between it and a board before it, and with its alpha how much.
    public Color Air { get; init; }
}
