/*
 * Turns a content node into a BoundCall, or into null when the node can't be read as one. Read
 * checks the node's form, FindTarget looks up the asset or the scene part that the name means, and
 * BoundCall.Find joins target, operation and argument. Mistakes go to the FieldReader or the
 * loader instead of being thrown, so reading goes on behind a bad call.
 */
using System.Globalization;

namespace Lavafall.Engine;

/// Reads a bound operation: "object:Component.Operation", "@asset.Operation", or {"call": ..., "with": 5}.
readonly ref struct CallReader(FieldReader fields, ContentLoader loader, Type? value)
{
    internal BoundCall? Read(ContentNode node)
    {
        var name = node.Kind == NodeKind.Map ? node["call"] : node;
        if (name is not { Kind: NodeKind.Text } || node.Kind == NodeKind.Map && !HasOnlyKnownKeys(node))
        {
            fields.Tell(node, $"{node} is no call; write \"object:Component.Operation\" "
                              + "or { \"call\": ..., \"with\": ... }");
            return null;
        }
        if (FindTarget(name, out var operation) is not { } target) return null;
        // The short text form has no members, so node["with"] is null there and the call gets no
        // argument.
        var call = BoundCall.Find(target, operation, Argument(node["with"]), value, out var problem);
        if (call == null) fields.Tell(name, problem);
        else if (target is DataAsset asset) fields.Note(asset, name);
        return call;
    }

    static bool HasOnlyKnownKeys(ContentNode node)
    {
        foreach (var (key, value) in node.Members)
            if (key != "call" && (key != "with" || value.Kind is NodeKind.Map or NodeKind.List)) return false;
        return true;
    }

    EngineObject? FindTarget(ContentNode name, out string operation)
    {
        if (name.Text.StartsWith('@') && name.Text.LastIndexOf('.') is > 0 and var dot)
        {
            operation = name.Text[(dot + 1)..];
            return loader.Load(new ContentNode(NodeKind.Text, name.File, name.Line) { Text = name.Text[..dot] });
        }
        (var path, var component, operation) = BoundCall.Split(name.Text);
        if (operation == "")
        {
            fields.Tell(name, $"{name} is no call; write \"object:Component.Operation\"");
            return null;
        }
        if (fields.FindInScene(name, path) is not { } place) return null;
        var part = BoundCall.FindPart(place, component);
        if (part is null)
            fields.Tell(name, $"\"{path}\" has no {component}"
                              + NearestName.Hint(component, place.ComponentList.ConvertAll(one => one.GetType().Name)));
        return part;
    }

    /// <summary>
    /// Maps and lists don't get here, as HasOnlyKnownKeys refuses them. A number becomes a double:
    /// 5 arrives as 5.0.
    /// </summary>
    static object? Argument(ContentNode? with) => with?.Kind switch
    {
        NodeKind.Text => with.Text,
        NodeKind.Truth => with.Truth,
        NodeKind.Number => double.Parse(with.Text, CultureInfo.InvariantCulture),
        _ => null,
    };
}
