namespace Orvane.SceneFlow;

/// What features hang into home: makes it from their templates and finds room for the buttons. Those that open in more
/// than a few levels aren't seen yet.
public class HomeFeatures : GameComponent
{
    /// Of the buttons at the sides: from the middle of the screen, and from one to the next. Above them is room for a bar: they
    /// keep their places when it comes.
    const float SideX = 428, TopY = 560, Step = 210;

    const int LevelsAhead = 2;

    /// The tabs from the left, and the buttons of each side from the top.
    [Designer] readonly SceneObject[] features = [];

    [Designer] IntVariable levelCurrentIndex;
    [Designer] UIRect buttons;
    [Designer] UIRect tabs;

    public List<HomeEntry> Entries { get; } = [];
    public List<HomeTab> Tabs { get; } = [];

    protected override void OnCreated()
    {
        foreach (var template in features)
        {
            var feature = template.Copy(template.GetComponent<HomeTab>() != null ? tabs : buttons);
            feature.Name = template.Name;
            if (feature.GetComponent<HomeEntry>() is { } entry)
            {
                Entries.Add(entry);
                if (entry is HomeButton && entry.Level > CommonUtil.LevelNumber(levelCurrentIndex) + LevelsAhead) feature.SetActive(false);
            }
            if (feature.GetComponent<HomeTab>() is { } tab) Tabs.Add(tab);
        }
    }

    public HomeEntry? Find(string template) => Entries.Find(entry => entry.Target == template);

    /// After they have started: by then, those that have nothing to offer now have hidden themselves. They may come back below the
    /// others.
    public void PutInPlace()
    {
        PutBelowEachOther(At(HomeSide.Left), -SideX);
        PutBelowEachOther(At(HomeSide.Right), SideX);
    }

    List<HomeEntry> At(HomeSide side)
    {
        var all = Entries.FindAll(entry => entry is HomeButton button && button.Side == side);
        return [.. all.FindAll(entry => entry.SceneObject.ActiveSelf), .. all.FindAll(entry => !entry.SceneObject.ActiveSelf)];
    }

    static void PutBelowEachOther(List<HomeEntry> column, float x)
    {
        var y = TopY;
        foreach (var entry in column)
        {
            ((UIRect)entry.Transform).AnchoredPosition = new(x, y);
            y -= Step;
        }
    }
}
