namespace Orvane.ExTag;

/// The questions of Tag, asked of any object. One without tags has none, and can't be given any.
public static class TagExtensions
{
    public static ReadOnlyList<StringConstant>? GetTags(this SceneObject go) => Tag.GetTags(go);

    public static bool HasTag(this SceneObject go, string tag) => Tag.GetTagsForGameObject(go)?.HasTag(tag) ?? false;
    public static bool HasTag(this SceneObject go, StringConstant tag) => go.HasTag(tag.Value);

    public static bool HasAnyTag(this SceneObject go, List<string> tags) => tags.Exists(tag => go.HasTag(tag));
    public static bool HasAnyTag(this SceneObject go, List<StringConstant> stringConstants) =>
        stringConstants.Exists(tag => go.HasTag(tag));

    public static void AddTag(this SceneObject go, StringConstant tag) => Tag.GetTagsForGameObject(go)?.AddTag(tag);
    public static void RemoveTag(this SceneObject go, string tag) => Tag.GetTagsForGameObject(go)?.RemoveTag(tag);
}
