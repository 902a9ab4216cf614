using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Lavafall.Engine;

/// The designers' fields of a class, base classes first.
static class DesignerFields
{
    static readonly ConcurrentDictionary<Type, DesignerField[]> known = [];

    internal static DesignerField[] Of(Type type)
    {
        if (known.TryGetValue(type, out var fields)) return fields;
        var found = new List<DesignerField>();
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
        {
            var own = new List<DesignerField>();
            foreach (var field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
                                                  | BindingFlags.DeclaredOnly))
                if (field.GetCustomAttribute<DesignerAttribute>() is { } mark)
                    own.AddRange(mark.Inline ? Array.ConvertAll(Of(field.FieldType), inner => inner.Within(field)) : [new(field)]);
            found.InsertRange(0, own);
        }
        return known[type] = [.. found];
    }
}

sealed class DesignerField(FieldInfo info, FieldInfo? part = null)
{
    static readonly NullabilityInfoContext nullability = new();
    static readonly MethodInfo containsReferences =
        typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!;
    static readonly ConcurrentDictionary<Type, bool> plain = [];
    bool? required;

    internal string Name => info.Name;
    internal bool IsOnDemand => info.GetCustomAttribute<DesignerAttribute>() is { OnDemand: true };
    internal Type Type => info.FieldType;

    /// Not nullable: a template, the default wiring or the class itself must fill it.
    internal bool IsRequired => required ??= nullability.Create(info).WriteState != NullabilityState.Nullable;

    /// A copy takes over the value as it is.
    internal bool IsPlain { get; } = IsPlainType(info.FieldType);

    internal object? GetValue(object owner) => info.GetValue(Holder(owner));
    internal void SetValue(object owner, object? value) => info.SetValue(Holder(owner), value);

    /// The same field, for the class that has it in a part of its own.
    internal DesignerField Within(FieldInfo part) => new(info, part);

    object Holder(object owner) => part == null ? owner : part.GetValue(owner)!;

    /// Numbers, texts and shared assets: nothing in them belongs to one scene object alone.
    internal static bool IsPlainType(Type type)
    {
        if (!plain.TryGetValue(type, out var known))
            plain[type] = known = type == typeof(string) || type.IsSubclassOf(typeof(DataAsset))
                || type.IsValueType && !(bool)containsReferences.MakeGenericMethod(type).Invoke(null, null)!;
        return known;
    }
}
