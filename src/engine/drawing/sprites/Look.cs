namespace Lavafall.Engine.Drawing;

/// How something is mixed with what was drawn before it.
public enum Blend
{
    Normal,

    /// Brightens, for light and sparks.
    Additive,

    /// Darkens, for shadows.
    Multiply,
}

/// How a sprite is painted: its tint, how it mixes with the ground, and an effect if it has one.
public readonly record struct Look(Color Tint, Blend Blend = Blend.Normal, Material? Material = null)
{
    public static readonly Look Plain = new(Color.White);

    /// With the colour of the material.
    internal Color FullTint => Material is null ? Tint : Tint * Material.Color;

    /// The material, if it does more than tint.
    internal Material? Effect => Material is { HasEffect: true } ? Material : null;

    public static implicit operator Look(Color tint) => new(tint);
}
