using System.Collections.Concurrent;
using System.Reflection;

namespace Lavafall.Engine;

/// Which hooks of `Component` a class answers, so that nobody is called for nothing. Each hook stands for a bit,
/// in the order in which they are named.
sealed class HookTable(params string[] hooks)
{
    readonly ConcurrentDictionary<Type, int> known = [];

    internal int Of(Type type)
    {
        if (known.TryGetValue(type, out var bits)) return bits;
        for (var i = 0; i < hooks.Length; i++)
            if (Answers(type, hooks[i])) bits |= 1 << i;
        return known[type] = bits;
    }

    static bool Answers(Type type, string hook)
    {
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public))
            if (method.Name == hook && method.DeclaringType != typeof(Component)
                && method.GetBaseDefinition().DeclaringType == typeof(Component))      // an overload is no hook
                return true;
        return false;
    }
}
