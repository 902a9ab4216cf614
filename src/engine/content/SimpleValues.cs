/*
 * Turns content nodes into values of simple types through a table from type to reader, with enums
 * handled apart. Callers ask `IsOne` whether a type is covered, then `Read`, which gives null for
 * a bad node and a phrase for the error message. Vectors, rectangles and colour lists share
 * `Numbers`, which relies on `Number` for each item. One bad item spoils the whole value; nothing
 * is read in part.
 */
using System.Globalization;

namespace Lavafall.Engine;

/// Numbers, texts, vectors, colours, layers and enum names in content files.
static class SimpleValues
{
    static readonly Dictionary<Type, (string Expected, Func<ContentNode, object?> Read)> readers = new()
    {
        [typeof(string)] = ("a text", node => node.Kind == NodeKind.Text ? node.Text : null),
        [typeof(bool)] = ("true or false", node => node.Kind == NodeKind.Truth ? node.Truth : null),
        [typeof(int)] = ("a whole number", Number<int>),
        [typeof(long)] = ("a whole number", Number<long>),
        [typeof(byte)] = ("a whole number from 0 to 255", Number<byte>),
        [typeof(float)] = ("a number", Number<float>),
        [typeof(double)] = ("a number", Number<double>),
        [typeof(Vector2)] = ("[x, y]", node => Numbers(node, 2, 2) is [var x, var y] ? new Vector2(x, y) : null),
        [typeof(Vector3)] = ("[x, y] or [x, y, z]", node => Numbers(node, 2, 3) is { } all
            ? new Vector3(all[0], all[1], all.Length > 2 ? all[2] : 0) : null),
        [typeof(Vector4)] = ("four numbers", node => Numbers(node, 4, 4) is { } all ? new Vector4(all) : null),
        [typeof(Rect)] = ("[x, y, width, height]", node => Numbers(node, 4, 4) is [var x, var y, var width, var height]
            ? new Rect(x, y, width, height) : null),
        [typeof(Color)] = ("\"#RRGGBB\", \"#RRGGBBAA\" or [r, g, b, a]", ReadColor),
        [typeof(LayerMask)] = ("the name of a layer or a list of names", ReadMask),
    };

    /// <summary>
    /// `Read` looks the type up without a check, so a type that is refused here makes it throw.
    /// </summary>
    internal static bool IsOne(Type type) => type.IsEnum || readers.ContainsKey(type);

    /// Null when the node can't be read as this type; `expected` then says what it should be.
    internal static object? Read(Type type, ContentNode node, out string expected)
    {
        if (type.IsEnum) return ReadEnum(type, node, out expected);
        (expected, var read) = readers[type];
        var value = read(node);
        if (value == null && type == typeof(LayerMask)) expected += $"; there is {string.Join(", ", Layers.Known())}";
        return value;
    }

    /// <summary>
    /// Both bounds are allowed lengths; callers index into the result on that ground.
    /// </summary>
    internal static float[]? Numbers(ContentNode node, int least, int most)
    {
        if (node.Kind != NodeKind.List || node.Items.Count < least || node.Items.Count > most) return null;
        var numbers = new float[node.Items.Count];
        for (var i = 0; i < numbers.Length; i++)
            if (Number<float>(node.Items[i]) is float number) numbers[i] = number;
            else return null;
        return numbers;
    }

    /// <summary>
    /// Float style applies to whole numbers too: "2.0" and "1e2" read as an int, while 2.5, or 256
    /// for a byte, gives null. IsFinite turns down what overflows a float, such as 1e39, which
    /// parses to infinity.
    /// </summary>
    static object? Number<T>(ContentNode node) where T : struct, INumber<T> =>
        node.Kind == NodeKind.Number
        && T.TryParse(node.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
        && T.IsFinite(value) ? value : null;

    static object? ReadColor(ContentNode node)
    {
        if (node.Kind == NodeKind.Text) return Color.TryParse(node.Text, out var color) ? color : null;
        return Numbers(node, 3, 4) is { } parts
            ? new Color(parts[0], parts[1], parts[2], parts.Length > 3 ? parts[3] : 1) : null;
    }

    /// <summary>
    /// Layers 3 and 5 give 8 | 32 = 40; an empty list gives a mask of 0.
    /// </summary>
    static object? ReadMask(ContentNode node)
    {
        var bits = 0;
        foreach (var name in node.Kind == NodeKind.List ? node.Items : [node])
            if (name.Kind == NodeKind.Text && Layers.Index(name.Text) is >= 0 and var layer) bits |= 1 << layer;
            else return null;
        return new LayerMask(bits);
    }

    /// A name, or a list of names for flags.
    static object? ReadEnum(Type type, ContentNode node, out string expected)
    {
        var names = Enum.GetNames(type);
        expected = $"one of the names of {type.Name}";
        long bits = 0;
        // A list counts as several names just for a flags enum; for others it stays one node,
        // which then fails because it is no text.
        var isSet = node.Kind == NodeKind.List && type.IsDefined(typeof(FlagsAttribute), false);
        foreach (var name in isSet ? node.Items : [node])
        {
            // Checking the exact names first keeps out what Enum.Parse would also take, such as
            // "3" or "A, B".
            if (name.Kind != NodeKind.Text || Array.IndexOf(names, name.Text) < 0)
            {
                expected += NearestName.Hint(name.Text, names);
                return null;
            }
            bits |= Convert.ToInt64(Enum.Parse(type, name.Text), CultureInfo.InvariantCulture);
        }
        return Enum.ToObject(type, bits);
    }
}
