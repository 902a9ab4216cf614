namespace Lavafall.Engine;

/// The default wiring: which shared asset a field name stands for, when no template says so.
/// It fills only fields that must be set and whose type fits; "Class.field" goes before "field".
sealed class Wiring
{
    readonly ContentLoader loader;
    readonly Dictionary<string, ContentNode> assets = [];

    internal Wiring(ContentLoader loader)
    {
        this.loader = loader;
        foreach (var (field, asset) in loader.Files.ReadSpecial("wiring")?.Members ?? [])
            if (asset.Kind == NodeKind.Text && asset.Text.StartsWith('@')) assets.Add(field, asset);
            else loader.Tell(asset, field, $"must name an asset, as in \"@win_level\", not {asset}");
    }

    internal DataAsset? Find(Type owner, DesignerField field)
    {
        if (assets.Count == 0 || !typeof(DataAsset).IsAssignableFrom(field.Type)) return null;
        for (var type = owner; type != null; type = type.BaseType)
            if (assets.TryGetValue($"{type.Name}.{field.Name}", out var own)) return Fitting(own, field.Type);
        return assets.TryGetValue(field.Name, out var shared) ? Fitting(shared, field.Type) : null;
    }

    /// The name of the asset for a field that is listed here.
    internal string? AssetOf(string field) => assets.TryGetValue(field, out var name) ? name.Text[1..] : null;

    DataAsset? Fitting(ContentNode name, Type type) =>
        loader.Load(name) is DataAsset asset && type.IsInstanceOfType(asset) ? asset : null;

    /// Every entry must name an asset that exists and a field that it can fill.
    internal void Check()
    {
        foreach (var (key, name) in assets)
            if (loader.Load(name) is { } asset && !FillsSomething(key, asset))
                loader.Tell(name, key, $"no class has a field of this name that can hold {name}");
    }

    static bool FillsSomething(string key, EngineObject asset)
    {
        var (owner, field) = key.Split('.') is [var name, var member] ? (name, member) : (null, key);
        foreach (var type in ContentTypes.All())
            foreach (var own in DesignerFields.Of(type))
                if (own.Name == field && own.Type.IsInstanceOfType(asset)
                    && (owner == null || IsOrDerives(type, owner)))
                    return true;
        return false;
    }

    static bool IsOrDerives(Type? type, string name)
    {
        for (; type != null; type = type.BaseType)
            if (type.Name == name) return true;
        return false;
    }
}
