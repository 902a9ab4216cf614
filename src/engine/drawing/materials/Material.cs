using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// An effect on a sprite, steered by named values: burning away, a whirl, a flash of colour, a wave. A renderer that
/// changes values works on its own `Copy`; changing a shared material changes everything that uses it, on purpose.
public sealed class Material
{
    static readonly string[] names =
        ["_DissolveAmount", "_FxBlend", "_Twirl", "_TimeMove", "_WaveAmp", "_Grey", "_Shine", "_RopeLength"];

    /// What the program calls the first of them. The length of a rope is a matter of its line.
    static readonly string[] uniformNames = ["dissolve", "fxBlend", "twirl", "time", "wave", "grey", "shine"];

    readonly float[] values;
    SKRuntimeEffectUniforms? uniforms;
    SKShader? shader;
    bool changed;
    Sheet? lastSheet;
    SKRect lastArea;
    Color color = Color.White;

    public Material() => values = new float[names.Length];

    Material(Material from) => (values, color) = ([.. from.values], from.color);

    /// The colour into which `_FxBlend` (0 to 1) turns the picture.
    public Color Color
    {
        get => color;
        set
        {
            changed |= color != value;
            color = value;
        }
    }

    /// 0 is always "no effect". `_DissolveAmount`, `_FxBlend`, `_Grey` and `_Shine` go to 1, `_Twirl` is the turn of
    /// the middle in radians, `_WaveAmp` a share of the picture's width, `_TimeMove` seconds.
    public float this[string name]
    {
        get => values[Index(name)];
        set
        {
            var index = Index(name);
            changed |= values[index] != value;
            values[index] = value;
        }
    }

    public static bool Has(string name) => Array.IndexOf(names, name) >= 0;

    public Material Copy() => new(this);

    /// The sheet seen through the effect. `area` is the sprite on it, beyond which nothing may show.
    internal SKShader Shader(Sheet sheet, SKRect area)
    {
        if (shader != null && !changed && lastSheet == sheet && lastArea == area) return shader;
        (lastSheet, lastArea, changed) = (sheet, area, false);
        uniforms ??= new(SpriteEffect.Program);
        uniforms["area"] = new[] { area.Left, area.Top, area.Width, area.Height };
        uniforms["tint"] = new[] { color.R, color.G, color.B, color.A };
        for (var i = 0; i < uniformNames.Length; i++) uniforms[uniformNames[i]] = values[i];
        using var children = new SKRuntimeEffectChildren(SpriteEffect.Program) { ["sheet"] = sheet.Shader };
        shader?.Dispose();
        return shader = SpriteEffect.Program.ToShader(uniforms, children);
    }

    static int Index(string name)
    {
        var index = Array.IndexOf(names, name);
        return index >= 0 ? index : throw new KeyNotFoundException(
            $"Materials have no value \"{name}\"{NearestName.Hint(name, names)}.");
    }
}
