namespace Orvane.SceneFlow;

/// What the home scene does for the features that hang in it. Popups and pages are known by the name of their template.
/// Elsewhere, in a level, there is no home, and wishes come to nothing.
public class Home : DataAsset
{
    public IHomeScene? Scene { get; set; }

    /// The player looks at home, and nothing lies over it or is about to.
    public bool IsCalm => Scene is { IsCalm: true };

    /// Leads into the next level, or to the shop for lives. `startType` tells the statistics what led there.
    public void Play(string startType) => Scene?.Play(startType);

    /// Goes to the page, or opens the popup as its button does. While a popup is open it waits until that has closed.
    public void Show(string template) => Scene?.Show(template);

    /// The greeting has led him elsewhere: what else it had for him waits until he is back.
    public void GreetAtReturn() => Scene?.GreetAtReturn();

    /// The player has been there, however he came.
    public void NoteKnown(string template) => Scene?.Find(template)?.NoteKnown();

    /// Whether it hangs at home and the player has reached its level.
    public bool IsOpen(string template) => Scene?.Find(template) is { IsOpen: true };

    /// The level at which it opens; nothing when it doesn't hang at home.
    public int? LevelOf(string template) => Scene?.Find(template)?.Level;
}

public interface IHomeScene
{
    bool IsCalm { get; }
    void Play(string startType);
    void Show(string template);
    void GreetAtReturn();

    /// The buttons and tabs that hang there.
    List<HomeEntry> Entries { get; }

    /// The one that leads there.
    HomeEntry? Find(string template);
}
