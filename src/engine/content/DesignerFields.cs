using System.Reflection;

namespace Lavafall.Engine;

/// The designers' fields of a class, base classes first.
static class DesignerFields
{
    static readonly Dictionary<Type, FieldInfo[]> known = [];

    internal static FieldInfo[] Of(Type type)
    {
        if (known.TryGetValue(type, out var fields)) return fields;
        var found = new List<FieldInfo>();
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
        {
            var own = level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
                                      | BindingFlags.DeclaredOnly);
            found.InsertRange(0, Array.FindAll(own, field => field.IsDefined(typeof(DesignerAttribute), false)));
        }
        return known[type] = [.. found];
    }
}
