namespace Lavafall.Engine;

/// Something shared under content/: a channel, a variable, a cue, a table. One object, whoever refers to it.
/// Its identifier is its name there, and the key under which its state is saved.
public abstract class DataAsset : EngineObject
{
    public string Id { get; internal set; } = "";

    /// The name it had before, under which its state may still be saved.
    public string? OldId { get; internal set; }

    /// The key by which code loads it, when it has one.
    public string? Address { get; internal set; }
    public override string Name { get => Id; set => Id = value; }

    /// Reads now what its first use would have to wait for. On any thread, and perhaps before there is a game.
    protected internal virtual void ReadAhead(string contentFolder) { }

    /// After its fields are set, before anybody uses it.
    protected internal virtual void WhenLoaded() { }

    /// The game ends.
    protected internal virtual void WhenUnloaded() { }

    /// Another asset with the same fields and the same identifier.
    public T Copy<T>() where T : DataAsset => Runtime.Current.Content.Copy((T)this);

    /// Adds a line for each subscriber that has been destroyed without leaving. Tests fail on them.
    protected internal virtual void AddStaleSubscribers(List<string> stale) { }
}
