namespace Lavafall.Engine;

/// Everything under content/, by name: templates ("pieces/pin", or "pin" when that is clear) and shared assets.
public static class Content
{
    static ContentStore Store => Runtime.Current.Content;

    /// The sleeping original; copy it, don't change it.
    public static SceneObject Template(string name) => Store.Template(name);

    /// A copy of a template, named "X(Clone)", in the active scene or below a parent.
    public static SceneObject Make(string template, Transform? parent = null) => Store.Template(template).Copy(parent);

    public static T Asset<T>(string name) where T : DataAsset => Store.Asset<T>(name);
}
