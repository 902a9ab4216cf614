namespace Lavafall.Engine;

/// Everything under content/, by name: templates ("pieces/pin", or "pin" when that is clear) and shared assets.
/// A name may also be the address that a file gives itself.
public static class Content
{
    static ContentStore Store => Runtime.Current.Content;

    /// The sleeping original; copy it, don't change it.
    public static SceneObject Template(string name) => Store.Template(name);

    /// Null when there is no template of this name.
    public static SceneObject? TryTemplate(string name) => Store.TryTemplate(name);

    /// A copy of a template, named "X(Clone)", in the active scene or below a parent.
    public static SceneObject Make(string template, Transform? parent = null) => Store.Template(template).Copy(parent);

    /// Whether there is a file for it; nothing is loaded.
    public static bool Has(string name) => Store.Has(name);

    /// Whether a template, or anything in it, is made from this other one. Its file is read, but nothing is made.
    public static bool IsMadeWith(string template, string part) => Store.IsMadeWith(template, part);

    public static T Asset<T>(string name) where T : DataAsset => Store.Asset<T>(name);

    /// Null when there is no asset of this name.
    public static T? TryAsset<T>(string name) where T : DataAsset => Store.TryAsset<T>(name);

    /// A picture by its name below art/, for what is no field of a template.
    public static Drawing.Sprite Sprite(string name) => Runtime.Current.Art.Sprite(name);

    /// Every asset of this type that has been loaded so far.
    public static List<T> LoadedAssets<T>() where T : class => Store.LoadedAssets<T>();

    /// Loads in the background of the game: the handle is done in a later step, with the result or the error.
    /// At once: it is done now, and its pictures follow.
    public static ContentHandle<SceneObject> LoadTemplate(string name, bool atOnce = false) =>
        new(name, Store.Template, Store.Release, atOnce);
    public static ContentHandle<T> LoadAsset<T>(string name) where T : DataAsset => new(name, Store.Asset<T>, _ => { });

    /// Nobody has to wait for what the game makes while it starts.
    public static bool IsReady => Store.IsReady;

    /// Finds the classes that files may name. Otherwise the first file that is loaded has to wait for it.
    public static void FindClasses() => ContentTypes.ReadNewAssemblies();

    /// The classes of our assemblies that can be made and are a `T`.
    public static List<Type> ClassesOf<T>() => new List<Type>(ContentTypes.All()).FindAll(typeof(T).IsAssignableFrom);

    /// Loads every file and returns every mistake.
    public static IReadOnlyList<ContentMistake> CheckAll(string folder) => new ContentCheck(folder).Mistakes;

    /// Every field in all content that holds this asset: who raises a channel, who listens.
    public static IReadOnlyList<string> Describe(string folder, string asset) =>
        new ContentCheck(folder).Holders(asset);
}
