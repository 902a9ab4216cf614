/*
 * Turns one content node into a value of the type that a field, list item or dictionary entry has.
 * Read picks the way by type, and the order of its tests matters, since the first that fits wins.
 * Lists, dictionaries and records call Read again for what they hold and lengthen the trail
 * meanwhile, so that a message names the exact place. Most readers tell a mistake and return null
 * instead of throwing, so one pass can gather several mistakes.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// The kinds of value that a field can have, from a number to a dictionary of records.
sealed partial class FieldReader
{
    /// The value in the field's own type; null after a mistake, which has been told.
    object? Read(Type type, ContentNode node, object? old)
    {
        // An int? field is read as an int; Set has already dealt with a null in the file.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (SimpleValues.IsOne(type)) return ReadSimple(type, node);
        if (type == typeof(Sprite)) return ReadSprite(node);
        if (typeof(BoundCalls).IsAssignableFrom(type)) return ReadCalls(type, node);
        // A dictionary class that has designers' fields of its own goes on to be filled as a
        // record.
        if (typeof(IDictionary).IsAssignableFrom(type) && DesignerFields.Of(type).Length == 0)
            return ReadMap(type, node);
        if (Collections.ItemOf(type) is { } item) return ReadList(type, item, node);
        if (IsReference(type)) return ReadReference(type, node);
        // A text for a class without such a parser goes on to Fill, which may take it as the value
        // of the record's single needed field.
        if (node.Kind == NodeKind.Text && Parser(type) is { } parse) return ReadParsed(parse, node);

        // An object that the field already holds is filled in place, so fields that the file
        // leaves out keep their values. A struct arrives here as a boxed copy, so the caller must
        // store what is returned.
        var record = old ?? Activator.CreateInstance(type, nonPublic: true)!;
        Fill(record, node);
        return record;
    }

    object? ReadSimple(Type type, ContentNode node)
    {
        if (type != typeof(string) && node.Kind == NodeKind.Text && node.Text.StartsWith('@'))
        {
            if (loader.Load(node) is not { } named) return null;
            // The types must match without conversion: an asset that holds an int does not fit a
            // float field here, and the node then goes on to the ordinary reading below.
            if (named is DataAsset asset and INamedValue { Value: { } shared } && type.IsInstanceOfType(shared))
            {
                Note(asset, node);
                return shared;
            }
        }
        var value = SimpleValues.Read(type, node, out var expected);
        if (value == null) Tell(node, $"{node} is not {expected}");
        return value;
    }

    /// A picture by its name below content/art.
    Sprite? ReadSprite(ContentNode node)
    {
        if (node.Kind == NodeKind.Text)
            try { return loader.Art.Sprite(node.Text); }
            catch (Exception failure) when (failure is KeyNotFoundException or IOException)
            {
                Tell(node, failure.Message);
                return null;
            }
            catch (ContentException failure)
            {
                // This failure brings its own messages, so it is passed on whole, without the
                // trail.
                loader.Tell(failure);
                return null;
            }
        Tell(node, $"{node} stands where the name of a picture is needed");
        return null;
    }

    /// A single value that is no field.
    internal object? Read<T>(ContentNode node, string key)
    {
        // The key also makes the trail non-empty, which lets Fill accept the short form of a
        // record.
        trail.Add((key, -1));
        var value = Read(typeof(T), node, null);
        trail.RemoveAt(trail.Count - 1);
        return value;
    }

    /// Classes that can be made from a text say so in the standard way (IParsable).
    static MethodInfo? Parser(Type type) =>
        Array.Exists(type.GetInterfaces(),
            face => face.IsGenericType && face.GetGenericTypeDefinition() == typeof(IParsable<>))
            ? type.GetMethod("Parse", [typeof(string), typeof(IFormatProvider)]) : null;

    /// <summary>
    /// Without DoNotWrapExceptions a FormatException would come wrapped in a
    /// TargetInvocationException and miss the catch. The invariant culture makes a text mean the
    /// same on every machine.
    /// </summary>
    object? ReadParsed(MethodInfo parse, ContentNode node)
    {
        try
        {
            object[] arguments = [node.Text, CultureInfo.InvariantCulture];
            return parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
        catch (FormatException failure)
        {
            Tell(node, failure.Message);
            return null;
        }
    }

    /// <summary>
    /// Values of these types are looked up by name, not built from the node.
    /// </summary>
    static bool IsReference(Type type) =>
        type.IsInterface || type == typeof(object) || typeof(EngineObject).IsAssignableFrom(type);

    object? ReadReference(Type type, ContentNode node)
    {
        if (node.Kind != NodeKind.Text)
        {
            Tell(node, $"{node} stands where the name of {Kind(type)} is needed");
            return null;
        }
        var target = node.Text.StartsWith('@') ? loader.Load(node) : FindInScene(node, node.Text);
        return target == null ? null : As(type, target, node);
    }

    /// <summary>
    /// A scene object can stand for one of its components: if it doesn't fit the field itself, the
    /// first component in its list that fits is taken.
    /// </summary>
    object? As(Type type, EngineObject target, ContentNode node)
    {
        var found = type.IsInstanceOfType(target) ? target
            : (target as SceneObject)?.ComponentList.Find(type.IsInstanceOfType);
        if (found == null) Tell(node, $"{node} is a {Describe(target)}; the field needs {Kind(type)}");
        if (found is DataAsset asset) Note(asset, node);
        return found;
    }

    static string Describe(EngineObject target) => target is not SceneObject node ? target.GetType().Name
        : $"scene object with {string.Join(", ", node.ComponentList.ConvertAll(part => part.GetType().Name))}";

    internal SceneObject? FindInScene(ContentNode node, string path)
    {
        if (at is null)
            Tell(node, $"an asset can't refer to an object in a scene ({node}); \"@name\" is a file or asset");
        else if (ScenePath.Find(at, path) is { } found) return found;
        else Tell(node, $"there is no object \"{path}\" here{NearestName.Hint(path, ScenePath.NamesAround(at))}");
        return null;
    }

    object? ReadList(Type type, Type item, ContentNode node)
    {
        // A bare name means a whole group of objects; a text with "@" is not taken this way and is
        // told as a mistake below.
        if (node.Kind == NodeKind.Text && IsReference(item) && !node.Text.StartsWith('@'))
            return ReadAllOf(type, item, node);
        if (node.Kind != NodeKind.List)
        {
            Tell(node, $"{node} stands where a list is needed");
            return null;
        }
        var items = Array.CreateInstance(item, node.Items.Count);
        for (var i = 0; i < items.Length; i++)
        {
            trail.Add(("", i));
            // A null or unreadable item leaves its place at the default, so later items keep their
            // index: with a bad second item of three, the result is first, default, third.
            if (node.Items[i].Kind != NodeKind.Null && Read(item, node.Items[i], null) is { } value)
                items.SetValue(value, i);
            trail.RemoveAt(trail.Count - 1);
        }
        return Collections.Make(type, items);
    }

    /// One name where a list is needed: all the copies of that object.
    object? ReadAllOf(Type type, Type item, ContentNode node)
    {
        if (FindInScene(node, node.Text) is not { } first) return null;
        // The copies are the siblings with the same name, in the order of the parent's children.
        // An object without a parent stands alone.
        var same = first.Transform.Parent?.ChildList.FindAll(child => child.Name == first.Name) ?? [first.Transform];
        var items = Array.CreateInstance(item, same.Count);
        for (var i = 0; i < items.Length; i++) items.SetValue(As(item, same[i].SceneObject, node), i);
        return Collections.Make(type, items);
    }

    /// <summary>
    /// The dictionary is always a new one, so entries that the field held before are not kept.
    /// </summary>
    object? ReadMap(Type type, ContentNode node)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        var kinds = MapKinds(type);
        if (node.Kind != NodeKind.Map) Tell(node, $"{node} stands where an object with names and values is needed");
        foreach (var (name, value) in node.Members)
        {
            trail.Add((name, -1));
            // An entry whose key can't be read is left out. One whose value can't be read keeps
            // its key, with null.
            if (Read(kinds[0], KeyNode(kinds[0], name, value), null) is { } key)
                map[key] = value.Kind == NodeKind.Null ? null : Read(kinds[1], value, null);
            trail.RemoveAt(trail.Count - 1);
        }
        return map;
    }

    /// <summary>
    /// Names in a file are texts, but a primitive key such as an int is read from a number node, so
    /// "3" is rewrapped as one. File and line come from the value, so that a message points to the
    /// entry.
    /// </summary>
    static ContentNode KeyNode(Type type, string name, ContentNode value) =>
        new(type.IsPrimitive ? NodeKind.Number : NodeKind.Text, value.File, value.Line) { Text = name };

    /// <summary>
    /// A class derived from Dictionary&lt;string, int&gt; has no type arguments itself, so its base
    /// classes are searched for the first with two.
    /// </summary>
    static Type[] MapKinds(Type type)
    {
        for (var level = type; level != null; level = level.BaseType)
            if (level.IsGenericType && level.GetGenericArguments() is { Length: 2 } kinds) return kinds;
        return [typeof(object), typeof(object)];
    }

    /// <summary>
    /// A single call may stand without a list around it. Calls that can't be read are left out, and
    /// the result is never null.
    /// </summary>
    object ReadCalls(Type type, ContentNode node)
    {
        var calls = (BoundCalls)Activator.CreateInstance(type)!;
        foreach (var one in node.Kind == NodeKind.List ? node.Items : [node])
            if (new CallReader(this, loader, calls.ValueType).Read(one) is { } call) calls.Add(call);
        return calls;
    }
}
