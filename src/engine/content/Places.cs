namespace Lavafall.Engine;

/// Decides what kind of place an object of a template gets. The designers' fields of that kind are lower-case keys
/// of the object itself.
static class Places
{
    internal static Transform New(ContentNode node, Transform? parent) => new();

    internal static bool HasField(Transform place, string key) =>
        Array.Exists(DesignerFields.Of(place.GetType()), field => field.Name == key);
}
