/*
 * Sets the designers' fields of an object from a map node and sees to those that the file leaves
 * out. Fill hands each field to Set, Set calls Read for the value, and Read comes back to Fill for
 * nested records. They share the trail: whoever adds a step must remove it, or later messages name
 * a wrong place.
 */
using System.Text;

namespace Lavafall.Engine;

/// Fills the designers' fields of one component or asset from a content file.
sealed partial class FieldReader(
    ContentLoader loader, string owner, SceneObject? at = null, bool mayBeIncomplete = false)
{
    /// The fields and list places that lead to the value being read; for messages.
    readonly List<(string Field, int Item)> trail = [];

    internal void Fill(object target, ContentNode node)
    {
        var fields = DesignerFields.Of(target.GetType());
        if (node.Kind != NodeKind.Map)
        {
            // A record that needs only one field can be written as that field's value: a curve is the list of its points.
            var needed = fields.Length == 1 ? fields : Array.FindAll(fields, field => field.IsRequired);
            // The short form holds only inside a field, where the trail is not empty; a whole
            // component or asset must be a map. A lone field is taken even if it is optional.
            if (needed.Length == 1 && trail.Count > 0) Set(target, needed[0], node, node);
            else Tell(node, $"{node} stands where an object is needed");
            return;
        }
        // Files that write "keys" and "values" out are read as they stand.
        if (fields is [{ Name: "keys" } keys, { Name: "values" }] && node["keys"] == null)
            node = Pairs(keys.Type, node);
        // Absent fields go through Set too, for that is where the default wiring is tried.
        foreach (var field in fields) Set(target, field, node[field.Name], node);
        foreach (var (key, value) in node.Members)
            if (!Array.Exists(fields, field => field.Name == key) && !(target is Component && key == "enabled"))
                Tell(value, $"{target.GetType().Name} has no field \"{key}\""
                            + NearestName.Hint(key, Array.ConvertAll(fields, field => field.Name)));
        // Nested records have been read by now, so the hook finds the fields complete. The finder
        // comes after it and sees what the hook made of them.
        RunHook(target, node);
        if (target is IFindsMistakes finder) loader.Filled?.Invoke(finder, node, Where());
    }

    /// A dictionary that keeps its entries in two lists can be written like any other: { "gold": 3, "silver": 2 }.
    static ContentNode Pairs(Type keysType, ContentNode node)
    {
        // { "gold": 3, "silver": 2 } becomes keys ["gold", "silver"] and values [3, 2]; equal
        // positions belong together.
        var (keys, values) = (new List<ContentNode>(), new List<ContentNode>());
        foreach (var (name, value) in node.Members)
        {
            keys.Add(KeyNode(Collections.ItemOf(keysType)!, name, value));
            values.Add(value);
        }
        return node.With([new("keys", new(NodeKind.List, node.File, node.Line) { Items = keys }),
            new("values", new(NodeKind.List, node.File, node.Line) { Items = values })]);
    }

    void RunHook(object target, ContentNode node)
    {
        try { (target as IFieldHooks)?.AfterFieldsLoaded(); }
        catch (Exception failure) { Tell(node, $"{target.GetType().Name} can't use its fields: {failure.Message}"); }
    }

    void Set(object target, DesignerField field, ContentNode? value, ContentNode owningNode)
    {
        trail.Add((field.Name, -1));
        if (value is { Kind: not NodeKind.Null })
        {
            // After a mistake the field keeps its old value.
            if (Read(field.Type, value, field.GetValue(target)) is { } read) field.SetValue(target, read);
        }
        else if (!field.IsRequired)
        {
            // A written null clears an optional field; a missing one leaves the value that the
            // class gave it.
            if (value != null) field.SetValue(target, null);
        }
        else if (field.GetValue(target) == null)
        {
            if (loader.Wiring.Find(target.GetType(), field) is { } asset)
            {
                field.SetValue(target, asset);
                Note(asset, owningNode);
            }
            else if (!mayBeIncomplete) Tell(owningNode, $"is not set; it needs {Kind(field.Type)}");
        }
        trail.RemoveAt(trail.Count - 1);
    }

    internal void Note(DataAsset asset, ContentNode node) => loader.Held?.Invoke(asset, node, Where());

    internal void Tell(ContentNode node, string text) => loader.Tell(node, Where(), text);

    /// <summary>
    /// With owner "Spawner" and the steps waves, item 2, speed, this gives
    /// "Spawner.waves[2].speed".
    /// </summary>
    string Where()
    {
        var text = new StringBuilder(owner);
        foreach (var (field, item) in trail)
            if (item < 0) text.Append('.').Append(field);
            else text.Append('[').Append(item).Append(']');
        return text.ToString();
    }

    /// <summary>
    /// The name of a generic type ends in a backtick and a count, which is cut off: List`1 becomes
    /// "a List".
    /// </summary>
    static string Kind(Type type) => type == typeof(SceneObject) ? "a scene object"
        : "a " + (type.IsGenericType ? type.Name[..type.Name.IndexOf('`')] : type.Name);
}
