using System.Reflection;

namespace Lavafall.Engine;

/// The classes that content files name: components and data assets of our assemblies.
static class ContentTypes
{
    static readonly HashSet<Assembly> read = [];
    static readonly Dictionary<string, List<Type>> bySimpleName = [];
    static volatile bool upToDate;

    static ContentTypes() => AppDomain.CurrentDomain.AssemblyLoad += (_, _) => upToDate = false;

    /// Capitalised keys name components and assets; all others belong to the object.
    internal static bool IsClassKey(string key) => key != "" && char.IsUpper(key[0]);

    /// The class of a capitalised key, or the reason why there is none.
    internal static Type? Find(string name, out string problem)
    {
        ReadNewAssemblies();
        problem = "";
        var all = bySimpleName.GetValueOrDefault(name[(name.LastIndexOf('.') + 1)..]) ?? [];
        if (name.Contains('.')) all = all.FindAll(type => type.FullName!.Replace('+', '.') == name);
        if (all.Count == 1) return all[0];
        all.Sort((a, b) => string.CompareOrdinal(a.FullName, b.FullName));
        problem = all.Count == 0
            ? $"there is no component or asset class of this name{NearestName.Hint(name, bySimpleName.Keys)}"
            : $"several classes have this name; write {string.Join(" or ", all.ConvertAll(type => type.FullName))}";
        return null;
    }

    /// All classes of our assemblies, records inside components too.
    internal static IEnumerable<Type> All()
    {
        ReadNewAssemblies();
        foreach (var assembly in read)
            foreach (var type in assembly.GetTypes())
                if (type.IsClass && !type.IsAbstract && !type.ContainsGenericParameters) yield return type;
    }

    internal static void ReadNewAssemblies()
    {
        lock (read)
            while (!upToDate)
            {
                upToDate = true;
                foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
                    if (IsOurs(assembly.GetName()) && read.Add(assembly)) Read(assembly);
            }
    }

    static void Read(Assembly assembly)
    {
        // An assembly is loaded when its code first runs; content may name its classes before that.
        foreach (var needed in assembly.GetReferencedAssemblies())
            if (IsOurs(needed)) Assembly.Load(needed);
        foreach (var type in assembly.GetTypes())
            if (!type.IsAbstract && !type.ContainsGenericParameters
                && (type.IsSubclassOf(typeof(Component)) || type.IsSubclassOf(typeof(DataAsset))))
            {
                if (!bySimpleName.TryGetValue(type.Name, out var same)) bySimpleName[type.Name] = same = [];
                same.Add(type);
            }
    }

    static bool IsOurs(AssemblyName name) => name.Name!.StartsWith("Lavafall", StringComparison.Ordinal);
}
