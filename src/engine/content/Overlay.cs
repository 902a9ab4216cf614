namespace Lavafall.Engine;

/// Lays one object of a content file over another: objects merge, everything else replaces, null removes.
/// Levels, variants and popups are all made like this.
sealed class Overlay(Func<ContentNode, ContentNode> rootOf)
{
    /// What a file says about itself is not handed on to those that use it.
    static readonly string[] ownKeys = ["address", "oldName", "base"];
    readonly List<ContentNode> chain = [];

    /// An object or asset with everything that it takes over from other files.
    internal ContentNode Flatten(ContentNode node)
    {
        if (node.Kind != NodeKind.Map) return node;
        List<KeyValuePair<string, ContentNode>> own = [.. node.Members];
        var at = own.FindIndex(member => member.Key == "children");
        if (at >= 0 && own[at].Value is { Kind: NodeKind.Map } children)
        {
            List<KeyValuePair<string, ContentNode>> all = [.. children.Members];
            for (var i = 0; i < all.Count; i++) all[i] = new(all[i].Key, Flatten(all[i].Value));
            own[at] = new("children", children.With(all));
        }
        var use = own.FindIndex(member => member.Key == "use");
        if (use < 0) return node.With(own);

        var below = Used(own[use].Value);
        own.RemoveAt(use);
        return LayObject(below, node.With(own), isWhole: true);
    }

    ContentNode Used(ContentNode name)
    {
        var root = rootOf(name);
        if (chain.Contains(root))
            throw name.Mistake("use", $"{name} leads back to itself");
        chain.Add(root);
        var flat = Flatten(root);
        chain.RemoveAt(chain.Count - 1);
        return flat.With(new List<KeyValuePair<string, ContentNode>>(flat.Members)
            .FindAll(member => Array.IndexOf(ownKeys, member.Key) < 0));
    }

    static ContentNode LayObject(ContentNode below, ContentNode over, bool isWhole = false) =>
        Merge(below, over, isWhole, (key, old, value) =>
            key == "children" ? Merge(old, value, false, (_, oldChild, child) =>
                child.Kind == NodeKind.Null ? null : child.IsWhole ? child : LayObject(oldChild, child))
            : ContentTypes.IsClassKey(key) && value.Kind == NodeKind.Null ? null
            : LayValue(old, value));

    /// Inside a component null is a value: it empties the field.
    static ContentNode LayValue(ContentNode below, ContentNode over) =>
        Merge(below, over, false, (_, old, value) => LayValue(old, value));

    static ContentNode Merge(ContentNode below, ContentNode over, bool isWhole,
        Func<string, ContentNode, ContentNode, ContentNode?> lay)
    {
        if (below.Kind != NodeKind.Map || over.Kind != NodeKind.Map) return over;
        List<KeyValuePair<string, ContentNode>> merged = [.. below.Members];
        foreach (var (key, value) in over.Members)
        {
            var at = merged.FindIndex(member => member.Key == key);
            if (at < 0) merged.Add(new(key, value));
            else if (lay(key, merged[at].Value, value) is { } laid) merged[at] = new(key, laid);
            else merged.RemoveAt(at);
        }
        return over.With(merged, isWhole);
    }
}
