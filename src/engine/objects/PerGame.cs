using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Lavafall.Engine;

/// Marks a static field that belongs to one run of the game: it is emptied when the game ends.
/// Static events need no mark; they are always emptied.
[AttributeUsage(AttributeTargets.Field)]
public sealed class PerGameAttribute : Attribute;

/// Finds the static state of our assemblies, so that one game never sees the objects of the one before.
public static class StaticState
{
    static readonly Dictionary<Assembly, FieldInfo[]> known = [];

    public static void Clear()
    {
        foreach (var field in Fields())
            if (field.GetValue(null) is { } value)
                Empty(field, value);
    }

    /// Every destroyed object that a static event, or a static table of callbacks, still calls, as
    /// "Class.event -> object".
    public static List<string> StaleSubscribers()
    {
        var stale = new List<string>();
        foreach (var field in Fields())
            switch (field.GetValue(null))
            {
                case Delegate calls: Collect(calls, $"{field.DeclaringType!.Name}.{field.Name}", stale); break;
                case IDictionary table: CollectTable(table, field.DeclaringType!.Name, stale); break;
            }
        return stale;
    }

    /// Adds a line for each subscriber of an event that has been destroyed without leaving it.
    public static void Collect(Delegate? calls, string eventName, List<string> stale)
    {
        if (calls == null) return;
        foreach (var call in calls.GetInvocationList())
            if (OwnerOf(call) is { IsDestroyed: true } gone)
                stale.Add($"{eventName} -> {gone}.{call.Method.Name}");
    }

    static void CollectTable(IDictionary table, string owner, List<string> stale)
    {
        foreach (DictionaryEntry row in table)
            if (row.Value is IEnumerable<Delegate> callbacks)
                foreach (var callback in callbacks) Collect(callback, $"{owner}.{row.Key}", stale);
    }

    /// The object whose method this is, also when the method is a lambda that has captured other things with it.
    static EngineObject? OwnerOf(Delegate call) => call.Target as EngineObject
        ?? call.Target?.GetType().GetField("<>4__this")?.GetValue(call.Target) as EngineObject;

    static void Empty(FieldInfo field, object value)
    {
        if (value is Delegate || !field.IsInitOnly)
            field.SetValue(null, field.FieldType.IsValueType ? Activator.CreateInstance(field.FieldType) : null);
        else if (value is IDictionary map) map.Clear();
        else if (value is IList list) list.Clear();
        else
            throw new InvalidOperationException(
                $"{field.DeclaringType}.{field.Name} is marked [PerGame] and read-only, but is no list or dictionary; "
                + "make it writable.");
    }

    static IEnumerable<FieldInfo> Fields()
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (assembly.GetName().Name!.StartsWith("Lavafall", StringComparison.Ordinal))
            {
                if (!known.TryGetValue(assembly, out var fields)) known[assembly] = fields = Find(assembly);
                foreach (var field in fields) yield return field;
            }
    }

    static FieldInfo[] Find(Assembly assembly)
    {
        var found = new List<FieldInfo>();
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsDefined(typeof(CompilerGeneratedAttribute), false)) continue;
            foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic
                                                 | BindingFlags.DeclaredOnly))
                if (field.IsDefined(typeof(PerGameAttribute), false)
                    || typeof(Delegate).IsAssignableFrom(field.FieldType) && !field.IsInitOnly)
                    found.Add(!type.ContainsGenericParameters ? field : throw new InvalidOperationException(
                        $"{type}.{field.Name}: static state of a generic class can't be found when the game ends; "
                        + "keep it in an ordinary class."));
        }
        return [.. found];
    }
}
