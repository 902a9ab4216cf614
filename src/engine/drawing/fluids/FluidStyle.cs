namespace Lavafall.Engine.Drawing;

/// The colours of a liquid, from its bright skin down to the ground.
public sealed record FluidStyle(Color Skin, Color Top, Color Middle, Color Bottom, Color Bubble)
{
    public static readonly FluidStyle Lava = new(Hex("#FFF09A"), Hex("#FF9A24"), Hex("#FF6A1A"), Hex("#D9241C"),
        Hex("#FFD84A")) { Glow = Hex("#FF8C26"), Ember = Hex("#C01A14"), Clearness = 0 };

    public static readonly FluidStyle Water = new(Hex("#E4FBFF"), Hex("#5AD8FF"), Hex("#2A9BF0"), Hex("#1F62D0"),
        Hex("#BDF3FF")) { Clearness = 0.45f };

    public static readonly FluidStyle Poison = new(Hex("#F1FFC0"), Hex("#B6F05A"), Hex("#63B92E"), Hex("#2B7A3E"),
        Hex("#E3FF9A")) { Glow = Hex("#5ACB2A").WithAlpha(0.4f), Clearness = 0.3f };

    /// How much of somebody who stands in it is seen.
    public float Clearness { get; init; }

    /// Light on everything around it.
    public Color Glow { get; init; } = Color.Clear;

    /// The rim of a drop on its own: as bright as the surface it would look like a coin.
    public Color Ember { get; init; } = Color.Clear;

    static Color Hex(string text) => Color.TryParse(text, out var color) ? color : throw new FormatException(text);
}
