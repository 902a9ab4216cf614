namespace Lavafall.Engine;

/// Reads layers.json: the names of the layers in their order, each with the layers it meets, or "all".
/// Two layers meet when both of them allow it.
static class LayersFile
{
    internal static void Read(ContentLoader loader)
    {
        Layers.Reset();
        if (loader.Files.ReadSpecial("layers") is not { } file) return;
        if (file.Members.Count > 32) loader.Tell(file, "", $"there are {file.Members.Count} layers; 32 are possible");
        for (var i = 0; i < Math.Min(32, file.Members.Count); i++) Layers.Define(i, file.Members[i].Key);
        for (var i = 0; i < Math.Min(32, file.Members.Count); i++) ReadMeetings(loader, i, file.Members[i].Value);
    }

    static void ReadMeetings(ContentLoader loader, int layer, ContentNode node)
    {
        if (node is { Kind: NodeKind.Text, Text: "all" }) return;
        if (node.Kind == NodeKind.List && SimpleValues.Read(typeof(LayerMask), node, out _) is LayerMask met)
        {
            for (var other = 0; other < 32; other++)
                if (!met.Contains(other)) Layers.KeepApart(layer, other);
        }
        else loader.Tell(node, Layers.Name(layer), $"{node} must be \"all\" or a list of layers; there is "
                                                  + string.Join(", ", Layers.Known()));
    }
}
