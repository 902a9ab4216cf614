namespace Lavafall.Engine;

/// Loads content files when they are first asked for and keeps what they make.
sealed class ContentStore(string folder)
{
    internal string Folder { get; } = folder;

    internal SceneObject Template(string name) => throw new NotImplementedException();
    internal T Asset<T>(string name) where T : DataAsset => throw new NotImplementedException();
    internal List<string> StaleSubscribers() => [];
    internal void UnloadAll() { }
}
