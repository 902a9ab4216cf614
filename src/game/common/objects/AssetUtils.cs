using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// What has been loaded so far.
public static class AssetUtils
{
    /// Only the designers' tools write assets.
    public static void SetDirty(EngineObject asset) { }

    public static List<T> FindAllAssets<T>() where T : DataAsset => Content.LoadedAssets<T>();

    /// In all scenes, also on inactive objects.
    public static List<T> FindAllAssetComponents<T>() where T : class =>
        Runtime.Current.Scenes.FindAll<T>(includeInactive: true);
}
