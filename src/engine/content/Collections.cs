using System.Collections;
using System.Collections.Concurrent;

namespace Lavafall.Engine;

/// Arrays, lists, sets and queues in designers' fields, made and copied by one rule.
static class Collections
{
    static readonly ConcurrentDictionary<Type, Type?> known = [];

    /// What a collection holds; null when the type is none. Dictionaries, and classes with designers' fields of
    /// their own, are none.
    internal static Type? ItemOf(Type type)
    {
        if (known.TryGetValue(type, out var item)) return item;
        if (type != typeof(string) && !typeof(IDictionary).IsAssignableFrom(type)
            && DesignerFields.Of(type).Length == 0)
            foreach (var face in (Type[])[type, .. type.GetInterfaces()])
                if (face.IsGenericType && face.GetGenericTypeDefinition() == typeof(IEnumerable<>))
                    item = face.GetGenericArguments()[0];
        return known[type] = item;
    }

    /// A collection of this type with these items, in their order.
    internal static object Make(Type type, Array items)
    {
        if (type.IsInstanceOfType(items)) return items;
        if (!typeof(IList).IsAssignableFrom(type)) return Activator.CreateInstance(type, items)!;
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var item in items) list.Add(item);
        return list;
    }
}
