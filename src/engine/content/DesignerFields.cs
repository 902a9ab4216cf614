using System.Reflection;
using System.Runtime.CompilerServices;

namespace Lavafall.Engine;

/// The designers' fields of a class, base classes first.
static class DesignerFields
{
    static readonly Dictionary<Type, DesignerField[]> known = [];

    internal static DesignerField[] Of(Type type)
    {
        if (known.TryGetValue(type, out var fields)) return fields;
        var found = new List<DesignerField>();
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
        {
            var own = level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
                                      | BindingFlags.DeclaredOnly);
            found.InsertRange(0, Array.ConvertAll(
                Array.FindAll(own, field => field.IsDefined(typeof(DesignerAttribute), false)),
                field => new DesignerField(field)));
        }
        return known[type] = [.. found];
    }
}

sealed class DesignerField(FieldInfo info)
{
    static readonly NullabilityInfoContext nullability = new();
    static readonly MethodInfo containsReferences =
        typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!;
    bool? required;

    internal string Name => info.Name;
    internal Type Type => info.FieldType;

    /// Not nullable: a template, the default wiring or the class itself must fill it.
    internal bool IsRequired => required ??= nullability.Create(info).WriteState != NullabilityState.Nullable;

    /// Numbers, texts, shared assets: a copy takes over the value as it is.
    internal bool IsPlain { get; } = info.FieldType == typeof(string) || info.FieldType.IsSubclassOf(typeof(DataAsset))
        || info.FieldType.IsValueType && !(bool)containsReferences.MakeGenericMethod(info.FieldType).Invoke(null, null)!;

    internal object? GetValue(object owner) => info.GetValue(owner);
    internal void SetValue(object owner, object? value) => info.SetValue(owner, value);
}
