namespace Orvane.SceneFlow;

/// A way from the home screen to a feature: a button or a tab. `scenes/menu.json` lists them in the order in which they
/// hang there; home makes them and knows nothing else of the feature.
public abstract class HomeEntry : GameComponent
{
    /// Whoever has gone on for so many levels knows it.
    const int LevelsToTell = 5;

    /// Its name in the statistics; without one, visits are not counted.
    [Designer] string feature = "";

    public string Feature => feature;

    /// The template that it shows.
    public abstract string Target { get; }

    /// The player has reached its level.
    public virtual bool IsOpen => Need<Button>().Interactable;

    string KnownKey => $"is_told_open_{SceneObject.Name}";

    /// The player has been there, or has heard of it: nobody has to tell him that it is new.
    public virtual bool IsKnown => Data.Load(KnownKey, false);

    /// A few levels ago at most, and nobody has told him.
    public bool IsNewAt(int level) => level - Level < LevelsToTell && IsOpen && !IsKnown;

    public void NoteKnown() => Data.Save(KnownKey, true);

    /// The first level at which it can be open.
    public virtual int Level => GetComponent<ILevelLock>()?.LevelUnlock ?? 1;

    /// As the player knows it.
    public Sprite? Picture => Transform.Find("icon")?.GetComponent<Image>()?.Sprite;
    public string Title => (Transform.Find("name") ?? Transform.Find("label"))?.GetComponent<LocaleTextComponent>()?.Variable?.Value ?? "";
}

/// Keeps an entry locked until the player has reached a level.
public interface ILevelLock
{
    int LevelUnlock { get; }
}
