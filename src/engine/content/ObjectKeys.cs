/*
 * Reads the object-level keys of a template node into a SceneObject and its transform.
 * TemplateBuilder calls `Read` for each member that isn't a class key, then `ReadSize` when the
 * node has a size. The answer of `Read` says whether the key is known, not whether its value was
 * good: a value that can't be read still gives true.
 */
namespace Lavafall.Engine;

/// The lower-case keys of an object in a template: what belongs to it and not to a component.
readonly struct ObjectKeys(SceneObject target, FieldReader reader)
{
    internal static readonly string[] All =
        ["use", "at", "turn", "scale", "layer", "tag", "active", "copies", "children", .. Places.RectKeys];

    /// False when there is no such key.
    internal bool Read(string key, ContentNode node)
    {
        var place = target.Transform;
        switch (key)
        {
            case "at":
                if (reader.Read<Vector3>(node, key) is Vector3 at) Places.Put(place, at);
                return true;
            case "turn" when node.Kind == NodeKind.Number:
                if (reader.Read<float>(node, key) is float turn) place.LocalEulerAngles = new(0, 0, turn);
                return true;
            case "turn":
                if (reader.Read<Vector3>(node, key) is Vector3 angles) place.LocalEulerAngles = angles;
                return true;
            case "scale" when node.Kind == NodeKind.Number:
                if (reader.Read<float>(node, key) is float size) place.LocalScale = new(size, size, 1);
                return true;
            case "scale":
                // A list of two numbers reads as a Vector3 with Z 0, which would flatten the
                // object; [2, 3] becomes (2, 3, 1).
                if (reader.Read<Vector3>(node, key) is Vector3 scale)
                    place.LocalScale = node.Items.Count == 2 ? scale with { Z = 1 } : scale;
                return true;
            case "tag":
                target.Tag = reader.Read<string>(node, key) as string ?? target.Tag;
                return true;
            case "active":
                // Anything but a readable false makes the object active.
                target.SetActiveWhileAsleep(reader.Read<bool>(node, key) is not false);
                return true;
            case "layer":
                ReadLayer(node);
                return true;
            case "anchors" when place is UIRect rect:
                if (!Places.SetAnchors(rect, node))
                    reader.Tell(node, $"anchors: {node} must be [x, y] or [left, bottom, right, top]");
                return true;
            case "pivot" when place is UIRect rect:
                if (reader.Read<Vector2>(node, key) is Vector2 pivot) rect.Pivot = pivot;
                return true;
            default:
                // Known keys that are not read here: the builder takes up `size`, `copies` and
                // `children` itself.
                return key is "size" or "use" or "copies" or "children";
        }
    }

    /// <summary>
    /// Must come after `Read` has seen `anchors`, since setting those zeroes SizeDelta along a
    /// stretched axis. The cast holds because Places.New makes a UIRect for a node with a `size`.
    /// </summary>
    internal void ReadSize(ContentNode node)
    {
        if (reader.Read<Vector2>(node, "size") is Vector2 size) ((UIRect)target.Transform).SizeDelta = size;
    }

    void ReadLayer(ContentNode node)
    {
        if (Layers.Index(node.Text) is >= 0 and var layer) target.Layer = layer;
        else reader.Tell(node, $"there is no layer {node}{NearestName.Hint(node.Text, Layers.Known())}");
    }
}
