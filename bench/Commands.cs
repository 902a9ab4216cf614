/*
 * Finds methods marked with an attribute by reflection and runs those that the command line names.
 * A first word that is the whole name of a command starts that command with the remaining words.
 * Otherwise the words are beginnings of measurement names, and they are all checked before the
 * first measurement runs. The result is the exit code: 0 after work or help, 2 for an unknown
 * name.
 */
using System.Linq;
using System.Reflection;

namespace Lavafall.Bench;

/// Marks what isn't a measurement but a program of its own: a static method that gets the words after its name.
/// Without a description it is for the bench's own processes, and isn't listed.
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class CommandAttribute(string name, string words = "", string does = "") : Attribute
{
    /// <summary>
    /// Compared whole with the first word, unlike the names of measurements, for which a beginning
    /// is enough.
    /// </summary>
    public string Name { get; } = name;
    public string Words { get; } = words;
    public string Does { get; } = does;
}

/// Does what the command line says.
static class Commands
{
    internal static int Run(string[] words)
    {
        // Without a match Find returns a tuple of nulls, so the pattern on Method fails and the
        // words are taken as measurements.
        if (words.Length > 0 && All<CommandAttribute>().Find(one => one.Mark.Name == words[0]).Method is { } command)
        {
            // The outer brackets make the argument list, so the method gets one string[]. An
            // exception comes out as it was thrown, not wrapped in a TargetInvocationException.
            command.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [words[1..]], null);
            return 0;
        }
        var measurements = All<BenchmarkAttribute>();
        var unknown = Array.Find(words, word => !measurements.Exists(one => IsMeant(one.Mark, word)));
        if (unknown != null)
        {
            if (unknown != "help") Console.Error.WriteLine($"There is nothing named {unknown}.\n");
            Explain(measurements);
            return unknown == "help" ? 0 : 2;
        }
        Benchmarks.PrintHead();
        // The loop goes over the measurements, not the words, so a method that two words mean
        // still runs once.
        foreach (var (mark, method) in measurements)
            if (words.Length == 0 || Array.Exists(words, word => IsMeant(mark, word)))
                method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, null, null);
        return 0;
    }

    static bool IsMeant(BenchmarkAttribute mark, string word) => mark.Name.StartsWith(word, StringComparison.Ordinal);

    static void Explain(List<(BenchmarkAttribute Mark, MethodInfo Method)> measurements)
    {
        Console.Error.WriteLine("Measurements, by their names or the beginnings of these; without a name, all of them:");
        foreach (var group in measurements.Select(static one => one.Mark.Name).Order().Chunk(6))
            Console.Error.WriteLine($"  {string.Join(", ", group)}");
        Console.Error.WriteLine("\nOther programs:");
        foreach (var (mark, _) in All<CommandAttribute>().OrderBy(static one => one.Mark.Name))
            if (mark.Does != "") Console.Error.WriteLine($"  {mark.Name + " " + mark.Words,-40} {mark.Does}");
    }

    /// <summary>
    /// A method with several marks of the type T appears once for each of them, which gives a
    /// command its further names.
    /// </summary>
    static List<(T Mark, MethodInfo Method)> All<T>() where T : Attribute =>
    [
        .. from type in typeof(Commands).Assembly.GetTypes()
           from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           from mark in method.GetCustomAttributes<T>()
           select (mark, method),
    ];
}
