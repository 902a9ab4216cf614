using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// An effect on a picture, steered by named values: burning away, a whirl, a flash of colour, a wave. As a shared
/// asset it changes everything that uses it, on purpose. Each renderer can lay a material of its own over the shared
/// one; it only hides the values that are set in it.
public sealed class Material : DataAsset, IFieldHooks
{
    static readonly string[] names =
        ["_DissolveAmount", "_FxBlend", "_Twirl", "_WaveAmp", "_Grey", "_Frost", "_Shine", "_TimeMove", "_RopeLength"];

    /// What the program calls them. The length of a rope is a matter of its line.
    static readonly string[] uniformNames = ["dissolve", "fxBlend", "twirl", "wave", "grey", "frost", "shine", "time"];

    /// The first values need the program when they aren't 0; `_TimeMove` only moves what the others do.
    const int Effects = 7;

    [Designer] readonly Dictionary<string, float> values = [];
    [Designer] Color? color;
    [Designer] Color? fxColor;

    readonly float?[] set = new float?[names.Length];
    Material? under;
    EffectShader? shader;
    int changes;

    public Material() { }

    /// One that shows the values of another until it has its own.
    public Material(Material? under) => this.under = under;

    /// `_Color`: tints the picture. White leaves it as it is; its alpha fades it.
    public Color Color
    {
        get => color ?? Under?.Color ?? Color.White;
        set => color = value;
    }

    /// The colour into which `_FxBlend` turns the picture.
    public Color FxColor
    {
        get => fxColor ?? Under?.FxColor ?? Color.White;
        set
        {
            fxColor = value;
            changes++;
        }
    }

    /// 0 is always "no effect". `_DissolveAmount`, `_FxBlend`, `_Grey`, `_Frost` and `_Shine` go to 1, `_Twirl` is the turn of
    /// the middle in radians, `_WaveAmp` a share of the picture's width. `_TimeMove` moves waves (seconds) and the
    /// pattern of lines (units); `_RopeLength` is how often a line repeats its picture.
    public float this[string name]
    {
        get => Value(Index(name));
        set
        {
            var index = Index(name);
            if (set[index] == value) return;
            set[index] = value;
            changes++;
        }
    }

    public static bool Has(string name) => Array.IndexOf(names, name) >= 0;

    internal Material? Under
    {
        get => under.Alive();
        set
        {
            if (ReferenceEquals(under, value)) return;
            under = value;
            changes++;
        }
    }

    /// Without one, the material is a tint at most, and its pictures can be drawn together with others.
    internal bool HasEffect
    {
        get
        {
            for (var i = 0; i < Effects; i++)
                if (Value(i) != 0) return true;
            return false;
        }
    }

    /// The sheet seen through the effect. `area` is the sprite on it, beyond which nothing may show.
    internal SKShader Shader(Sheet sheet, SKRect area) => (shader ??= new()).For(this, sheet, area);

    /// Grows with each change that the program must be told of.
    internal long Changes => changes + (Under?.Changes ?? 0);

    internal void CopyTo(SKRuntimeEffectUniforms uniforms)
    {
        var blend = FxColor;
        uniforms["fxColor"] = new SKColorF(blend.R, blend.G, blend.B, blend.A);
        for (var i = 0; i < uniformNames.Length; i++) uniforms[uniformNames[i]] = Value(i);
    }

    void IFieldHooks.AfterFieldsLoaded()
    {
        foreach (var (name, value) in values) this[name] = value;
    }

    void IFieldHooks.BeforeFieldsSaved()
    {
        for (var i = 0; i < names.Length; i++)
            if (set[i] is { } value) values[names[i]] = value;
    }

    float Value(int index) => set[index] ?? Under?.Value(index) ?? 0;

    static int Index(string name)
    {
        var index = Array.IndexOf(names, name);
        return index >= 0 ? index : throw new KeyNotFoundException(
            $"Materials have no value \"{name}\"{NearestName.Hint(name, names)}.");
    }
}
