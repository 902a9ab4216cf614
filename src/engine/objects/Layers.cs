namespace Lavafall.Engine;

/// The names of the 32 layers. `content/layers.json` says which of them meet each other.
public static class Layers
{
    static readonly string[] names = new string[32];
    static readonly int[] meets = new int[32];

    static Layers() => Reset();

    public static int Index(string name) => Array.IndexOf(names, name);
    public static string Name(int layer) => names[layer] ?? "";

    /// The bits of the named layers; an unknown name is an error.
    public static int Mask(params ReadOnlySpan<string> layers)
    {
        var mask = 0;
        foreach (var name in layers)
            mask |= Index(name) is >= 0 and var layer ? 1 << layer
                : throw new ArgumentException($"There is no layer \"{name}\"; there are {string.Join(", ", Known())}.");
        return mask;
    }

    public static IEnumerable<string> Known() => Array.FindAll(names, name => name != null);

    /// Whether things on these layers touch each other at all.
    public static bool Meet(int a, int b) => (meets[a] >> b & 1) != 0;

    internal static void Define(int layer, string name) => names[layer] = name;

    internal static void KeepApart(int a, int b)
    {
        meets[a] &= ~(1 << b);
        meets[b] &= ~(1 << a);
    }

    internal static void Reset()
    {
        Array.Clear(names);
        names[0] = "Default";
        Array.Fill(meets, -1);
    }
}

/// A set of layers. In content files: a name or a list of names.
public readonly record struct LayerMask(int Bits)
{
    public static readonly LayerMask Everything = new(-1);
    public bool Contains(int layer) => (Bits >> layer & 1) != 0;
    public static implicit operator int(LayerMask mask) => mask.Bits;
    public static implicit operator LayerMask(int bits) => new(bits);
}
