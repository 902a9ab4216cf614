using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Lavafall.Engine;

/// Which hooks of `Component` a class answers, so that nobody is called for nothing. Each hook stands for a bit,
/// in the order in which they are named.
sealed class HookTable(params string[] hooks)
{
    static readonly ConcurrentDictionary<Assembly, MetadataReader> assemblies = [];

    readonly ConcurrentDictionary<Type, int> known = new() { [typeof(Component)] = 0 };

    internal int Of(Type type) =>
        known.TryGetValue(type, out var bits) ? bits : known[type] = Of(type.BaseType!) | FindIn(type);

    /// Read from the assembly itself: a type that is asked for its methods keeps descriptions of them all.
    int FindIn(Type type)
    {
        var names = assemblies.GetOrAdd(type.Assembly, Open);
        var itself = (TypeDefinitionHandle)MetadataTokens.EntityHandle(type.MetadataToken);
        var bits = 0;
        foreach (var handle in names.GetTypeDefinition(itself).GetMethods())
        {
            var method = names.GetMethodDefinition(handle);
            if ((method.Attributes & (MethodAttributes.Virtual | MethodAttributes.NewSlot)) != MethodAttributes.Virtual)
                continue;                                                      // an overload is no hook
            for (var i = 0; i < hooks.Length; i++)
                if (names.StringComparer.Equals(method.Name, hooks[i])) bits |= 1 << i;
        }
        return bits;
    }

    static unsafe MetadataReader Open(Assembly assembly) => assembly.TryGetRawMetadata(out var start, out var length)
        ? new(start, length)
        : throw new NotSupportedException($"{assembly} has no file: components in it can't be called.");
}
