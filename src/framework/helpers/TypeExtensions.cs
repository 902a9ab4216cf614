/*
 * Searches the loaded assemblies for types and lists what a type and its base classes declare.
 * There are two ways to find subclasses: Subclasses yields them lazily and looks into the
 * platform's assemblies too, while GetAllSubClass builds on GetTypes, which returns a finished
 * list and leaves those assemblies out. The AllMembers family shares the walk in All and differs
 * only in what it asks of each level.
 */
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Orvane.ExLib.Reflection;

/// Questions of tools about the loaded types.
public static class TypeExtensions
{
    /// <summary>
    /// DeclaredOnly keeps inherited members from showing up again at each level. Going level by
    /// level also brings up the private members of base classes, which a query on the derived type
    /// leaves out.
    /// </summary>
    const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static
                                  | BindingFlags.Public | BindingFlags.NonPublic;

    /// The platform's own modules and the libraries that come with it.
    static readonly string[] SystemPrefixes = ["System", "Microsoft", "mscorlib", "netstandard", "WindowsBase"];

    /// Direct and indirect ones, whatever the flag says.
    public static IEnumerable<Type> Subclasses(this Type type, bool directDescendants = false)
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            foreach (var subclass in type.Subclasses(assembly, directDescendants))
                yield return subclass;
    }

    public static IEnumerable<Type> Subclasses(this Type type, Assembly assembly, bool directDescendants = false)
    {
        // IsSubclassOf is false for the type itself and for classes that merely implement an
        // interface.
        foreach (var candidate in assembly.DefinedTypes)
            if (candidate.IsSubclassOf(type))
                yield return candidate;
    }

    /// What the type declares, then its base class, and so on up to a limit that is left out.
    public static IEnumerable<MemberInfo> AllMembers(this Type type, Type? limitDescendant = null) =>
        All(type, limitDescendant, level => level.GetMembers(Declared));

    public static IEnumerable<FieldInfo> AllFields(this Type type, Type? limitDescendant = null) =>
        All(type, limitDescendant, level => level.GetFields(Declared));

    public static IEnumerable<MethodInfo> AllMethods(this Type type, Type? limitDescendant = null) =>
        All(type, limitDescendant, level => level.GetMethods(Declared));

    public static IEnumerable<PropertyInfo> AllProperties(this Type type, Type? limitDescendant = null) =>
        All(type, limitDescendant, level => level.GetProperties(Declared));

    /// <summary>
    /// A struct can be created without arguments even if it declares no constructor, and
    /// GetConstructor would then return null. For classes only a public constructor counts.
    /// </summary>
    public static bool HasDefaultConstructor(this Type type) =>
        type.IsValueType || type.GetConstructor(Type.EmptyTypes) != null;

    public static List<Type> GetTypes(Predicate<Type>? filter = null)
    {
        var found = new List<Type>();
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (assembly.IsSystem()) continue;
            Type[] types;
            try { types = assembly.GetTypes(); }
            catch (Exception) { continue; } // a module with missing parts has nothing to offer
            // Stands outside the try, so an exception from the filter reaches the caller and is
            // not taken for a broken module.
            found.AddRange(filter == null ? types : Array.FindAll(types, filter));
        }
        return found;
    }

    /// <summary>
    /// The caller's filter comes last and so sees only real subclasses.
    /// </summary>
    public static List<Type> GetAllSubClass(this Type targetType, Predicate<Type>? filter = null) =>
        GetTypes(type => type.IsClass && type.IsSubclassOf(targetType) && (filter == null || filter(type)));

    public static List<Type> GetAllSubClassNoAbstract(this Type targetType, Predicate<Type>? filter = null) =>
        targetType.GetAllSubClass(type => !type.IsAbstract && (filter == null || filter(type)));

    public static bool TryFindTypeByFullName(string name, [NotNullWhen(true)] out Type? type)
    {
        type = Type.GetType(name);
        // Type.GetType with a plain name looks only in this assembly and the core library, hence
        // the search through the others. The first match stays, in the order of the loaded
        // assemblies.
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies()) type ??= assembly.GetType(name);
        return type != null;
    }

    internal static bool IsSystem(this Assembly assembly) =>
        Array.Exists(SystemPrefixes, prefix => assembly.FullName!.StartsWith(prefix, StringComparison.Ordinal));

    /// <summary>
    /// The limit is compared with base types only, after a level is done: for C derived from B
    /// derived from A, with A as limit, it yields C's members, then B's. Without a limit it goes on
    /// through object. An overridden method appears once for each level that declares it.
    /// </summary>
    static IEnumerable<TMember> All<TMember>(Type type, Type? limit, Func<Type, TMember[]> declared)
    {
        var level = type;
        do
        {
            foreach (var member in declared(level)) yield return member;
            level = level.BaseType;
        }
        while (level != null && level != limit);
    }
}
