/*
 * Finds a liquid's style by its exact name; an unknown name throws, so renderers that ask once
 * their fields are loaded learn of it before painting.
 */
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// The liquids of the board by name.
static class FluidStyles
{
    static readonly Dictionary<string, FluidStyle> known = new()
    {
        ["lava"] = FluidStyle.Lava,
        ["water"] = FluidStyle.Water,
        ["poison"] = FluidStyle.Poison,
    };

    internal static FluidStyle Of(string name) => known.TryGetValue(name, out var style)
        ? style
        : throw new KeyNotFoundException($"There is no liquid \"{name}\"{NearestName.Hint(name, known.Keys)}.");
}
