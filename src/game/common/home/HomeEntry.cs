using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// A way from the home screen to a feature: a button or a tab. `scenes/menu.json` lists them; home makes them and
/// knows nothing else of the feature.
public abstract class HomeEntry : GameComponent
{
    /// Its name in the statistics; without one, visits are not counted.
    [Designer] string feature = "";

    /// The first one is the highest, or the leftmost.
    [Designer] int place;

    public string Feature => feature;
    public int Place => place;

    /// The template that it shows.
    public abstract string Target { get; }

    /// The player has reached its level.
    public bool IsOpen => Need<Button>().Interactable;

    /// The first level at which it can be open.
    public int Level => GetComponent<ILevelLock>()?.LevelUnlock ?? 1;
}

/// Keeps an entry locked until the player has reached a level.
public interface ILevelLock
{
    int LevelUnlock { get; }
}
