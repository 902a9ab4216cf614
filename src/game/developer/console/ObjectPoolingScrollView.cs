namespace Orvane.SceneFlow;

/// A list of any number of lines with a few rows, which always stand where the window is. A line's row is its number
/// modulo the rows, so that a row stays with its line while it can be seen.
public class ObjectPoolingScrollView : GameComponent
{
    const int Remembered = 1000;

    /// A copy for each row; its first child has the text.
    [Designer] UIRect row;
    [Designer] UIRect viewArea;
    [Designer] ScrollView scrollRect;

    /// Rows enough for the window, and one more.
    [Designer] int poolSize;
    [Designer] float gap;

    /// The last lines, of which the oldest gives way.
    readonly List<string> lines = [];
    (UIRect Place, Text Text)[] rows = [];
    bool isChanged;

    public UIRect ViewArea => viewArea;

    /// What is logged now comes from the list itself.
    internal bool IsDrawing { get; private set; }

    float Pitch => row.Size.Y + gap;

    protected override void OnCreated()
    {
        rows = new (UIRect, Text)[poolSize];
        for (var i = 0; i < poolSize; i++)
        {
            var copy = row.SceneObject.Copy(scrollRect.Content);
            copy.Name = $"Item {i}";
            rows[i] = ((UIRect)copy.Transform, copy.GetComponentInChildren<Text>(includeInactive: true)!);
        }
        row.SceneObject.SetActive(false);
        scrollRect.OnChanged.Add(Draw);
    }

    public void AddItem(string text)
    {
        if (lines.Count == Remembered) lines.RemoveAt(0);
        lines.Add(text);
        isChanged = true;
    }

    protected override void LateTick()
    {
        if (isChanged && viewArea.SceneObject.ActiveInHierarchy) Draw();
    }

    /// Also in the step in which the list has moved: thrown fast, it would show a gap.
    void Draw()
    {
        IsDrawing = true;
        try { ShowRows(); }
        finally { IsDrawing = false; }
    }

    void ShowRows()
    {
        isChanged = false;
        scrollRect.Content.Size = scrollRect.Content.Size with { Y = lines.Count * Pitch };
        var first = Math.Max((int)(scrollRect.Content.AnchoredPosition.Y / Pitch), 0);
        for (var line = first; line < first + poolSize; line++)
        {
            var (place, text) = rows[line % poolSize];
            place.SceneObject.SetActive(line < lines.Count);
            if (line >= lines.Count) continue;
            place.AnchoredPosition = place.AnchoredPosition with { Y = -line * Pitch };
            text.Value = lines[line];
        }
    }
}
