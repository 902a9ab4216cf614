/*
 * Turns a text such as "door:Gate.Open" into a method that can be called by reflection again and
 * again. The public Find splits the text, looks up the object and its component, and lets the
 * inner Find choose an overload, with Fit converting a fixed argument once. Names are therefore
 * checked when the call is found, where a mistake throws; a failure during Invoke is only logged.
 */
using System.Globalization;
using System.Reflection;

namespace Lavafall.Engine;

/// One public operation of a component, scene object or asset, found by its name.
public sealed record BoundCall
{
    readonly MethodInfo operation;
    /// <summary>
    /// Already of the parameter's type, as Fit returned it; null when the call has no argument of
    /// its own.
    /// </summary>
    readonly object? argument;
    readonly bool takesValue;

    BoundCall(EngineObject target, MethodInfo operation, object? argument, bool takesValue) =>
        (Target, this.operation, this.argument, this.takesValue) = (target, operation, argument, takesValue);

    /// <summary>
    /// Can be set on a copy, so that BoundCalls can point the same operation at the twin of its
    /// target.
    /// </summary>
    internal EngineObject Target { get; init; }
    internal string Operation => operation.Name;

    /// Finds "object:Component.Operation" from an object; without "object:" it is that object itself.
    /// The argument is a text, also the name of an enum's value, a number, true, false, or nothing. An unknown name is an error.
    public static BoundCall Find(SceneObject at, string call, object? argument = null)
    {
        var (path, component, operation) = Split(call);
        var target = ScenePath.Find(at, path)
            ?? throw new ArgumentException($"{at.Name}: there is no object \"{path}\" for the call \"{call}\".");
        var part = FindPart(target, component)
            ?? throw new ArgumentException($"{at.Name}: {target.Name} has no {component} for the call \"{call}\".");
        return Find(part, operation, argument, null, out var problem)
            ?? throw new ArgumentException($"{at.Name}: \"{call}\": {problem}.");
    }

    public void Invoke() => Invoke(null);

    internal void Invoke(object? value)
    {
        if (Target.IsDestroyed) return;
        try
        {
            // A value from the caller goes in only when the operation was chosen for it; otherwise
            // the fixed argument does, or nothing for an operation without parameters.
            object?[]? arguments = takesValue ? [value] : argument != null ? [argument] : null;
            // Without this flag the log would show reflection's wrapper instead of the operation's
            // own exception.
            var result = operation.Invoke(Target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
            // The task isn't awaited, so a failure inside it doesn't reach the catch below.
            if (result is Task task) task.Forget();
        }
        catch (Exception failure)
        {
            // Going no further than the log lets BoundCalls make the calls that follow.
            Log.Failure(failure, Target, operation.Name);
        }
    }

    internal static (string Path, string Component, string Operation) Split(string call)
    {
        var colon = call.IndexOf(':');
        var dot = call.LastIndexOf('.');
        // The last dot counts, so a component may be given with its namespace. "Gate.Open" gives
        // ".", "Gate" and "Open"; a call without a dot after the colon becomes all path, with
        // empty names.
        return dot <= colon ? (call, "", "")
            : (colon < 0 ? "." : call[..colon], call[(colon + 1)..dot], call[(dot + 1)..]);
    }

    /// The component with this class or base class; "SceneObject" is the object itself.
    internal static EngineObject? FindPart(SceneObject target, string name)
    {
        if (name == nameof(SceneObject)) return target;
        // The first component in the list that matches wins, and the search through its base
        // classes ends before Component itself.
        foreach (var component in target.ComponentList)
            for (var type = component.GetType(); type != typeof(Component); type = type.BaseType!)
                if (type.Name == name || type.FullName == name) return component;
        return null;
    }

    internal static BoundCall? Find(EngineObject target, string name, object? argument, Type? value, out string problem)
    {
        problem = "";
        var all = Array.FindAll(target.GetType().GetMethods(), method => !method.IsStatic && !method.IsGenericMethod
                                                                        && method.GetParameters().Length <= 1);
        // A property is found by its plain name through its setter: "Volume" also matches
        // set_Volume.
        var named = Array.FindAll(all, method => method.Name == name || method.Name == "set_" + name);
        if (argument != null)
        {
            // Among overloads, the first whose parameter the argument fits is taken.
            foreach (var method in named)
                if (method.GetParameters() is [var one] && Fit(argument, one.ParameterType) is { } fitting)
                    return new(target, method, fitting, false);
        }
        else
        {
            // An operation that takes the value goes before one without parameters, which still
            // serves when none does.
            if (value != null && Array.Find(named, method => method.GetParameters() is [var one]
                                                             && one.ParameterType.IsAssignableFrom(value)) is { } taker)
                return new(target, taker, null, true);
            if (Array.Find(named, method => method.GetParameters().Length == 0) is { } plain)
                return new(target, plain, null, false);
        }
        problem = named.Length == 0
            ? $"{target.GetType().Name} has no public operation \"{name}\""
              + NearestName.Hint(name, Array.ConvertAll(all, method => method.Name))
            : $"{target.GetType().Name}.{name} can't be called "
              + (argument == null ? "without an argument" : $"with {argument}");
        return null;
    }

    /// The argument as the operation wants it; null when it is of another kind.
    static object? Fit(object argument, Type type)
    {
        if (type == typeof(string)) return argument as string;
        if (type == typeof(bool)) return argument as bool?;
        if (type.IsEnum) return argument is string name && Enum.TryParse(type, name, out var value) ? value : null;
        if (argument is string or bool) return null;
        var number = Convert.ToDouble(argument, CultureInfo.InvariantCulture);
        if (type == typeof(float)) return (float)number;
        // An int takes whole numbers only: 3.0 becomes 3, while 2.5 doesn't fit.
        return type == typeof(int) && number == (int)number ? (int)number : null;
    }
}
