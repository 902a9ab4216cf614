namespace Orvane.SceneFlow;

/// One kind of thing that the next wins bring, such as chests. `content/screens/ahead/assets.json` lists all kinds.
public abstract class Prospects : DataAsset
{
    /// The nearest first. Some never end.
    public abstract IEnumerable<Prospect> Ahead { get; }
}

/// `Level` is the number of the level that brings it, as the player counts.
public record Prospect(int Level, Sprite Picture, string Name, string Words);
