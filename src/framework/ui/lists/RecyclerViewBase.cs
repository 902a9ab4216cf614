namespace Orvane.UI;

/// A long list that has objects only for the rows on the screen. Put it beside a scroll view whose content has a row
/// layout; the padding of that layout stands for all rows that aren't there.
/// The owner sets both providers and the count, then calls Reload. The rows follow each move of the scroll view.
public abstract class RecyclerViewBase : GameComponent
{
    [Designer] ScrollDirection scrollDirection;
    [Designer] int beforePadding, afterPadding;

    /// The rows that are there, by data index.
    readonly SortedList<int, UIRect> rows = [];

    public ScrollView? ScrollView { get; set; }
    public ScrollDirection ScrollDirection { get => scrollDirection; set => scrollDirection = value; }
    public IRecyclerViewCellProvider? CellProvider { get; set; }
    public IRecyclerViewDataProvider? DataProvider { get; set; }
    public int DataCount { get; set; }

    /// Free room at both ends: that of the layout, and what the template adds.
    public int BeforePadding { get => beforePadding; set => beforePadding = value; }
    public int AfterPadding { get => afterPadding; set => afterPadding = value; }

    public abstract StackLayout RowLayout { get; }
    protected int Axis => scrollDirection == ScrollDirection.Horizontal ? 0 : 1;

    protected override void OnCreated()
    {
        ScrollView ??= GetComponent<ScrollView>()
            ?? throw new InvalidOperationException($"{Name}: a {GetType().Name} needs a ScrollView beside it.");
        var own = RowLayout.Padding;
        beforePadding += Axis == 0 ? own.Left : own.Top;
        afterPadding += Axis == 0 ? own.Right : own.Bottom;
    }

    protected override void OnEnabled()
    {
        ScrollView!.OnChanged.Add(UpdateContents);
        UpdateContents();
    }

    protected override void OnDisabled() => ScrollView.Alive()?.OnChanged.Remove(UpdateContents);

    /// After the data has changed as a whole.
    public void Reload()
    {
        Cleanup();
        UpdateContents();
    }

    /// Fills the rows on the screen again; their sizes stay.
    public void RefreshData()
    {
        for (var i = 0; i < rows.Count; i++) DataProvider!.SetupCell(rows.Keys[i], rows.Values[i].SceneObject);
    }

    public void RefreshDataAt(int dataIndex)
    {
        if (GetCellIfExists(dataIndex) is { } row) DataProvider!.SetupCell(dataIndex, row);
    }

    /// Null for a row outside the screen.
    public SceneObject? GetCellIfExists(int dataIndex) => rows.GetValueOrDefault(dataIndex)?.SceneObject;

    /// From 0, the first row, to 1, the last one.
    public void SetNormalizedPosition(float normalizedPosition)
    {
        if (Axis == 0) ScrollView!.HorizontalNormalizedPosition = normalizedPosition;
        else ScrollView!.VerticalNormalizedPosition = 1 - normalizedPosition;
    }

    /// Brings the rows that the player should see now, and gives back the others.
    public void UpdateContents()
    {
        if (CellProvider == null || DataProvider == null || !IsActiveAndEnabled) return;
        var place = ScrollView!.Content.AnchoredPosition;
        var from = Axis == 0 ? -place.X : place.Y;
        var to = from + ((UIRect)Transform).Size[Axis];

        var before = CalculateBeforeInvisibleAreaSize(from, out var first);
        var (end, extent) = (first, before);
        while (end < DataCount && (end == first || extent <= to))
        {
            if (!rows.ContainsKey(end)) CreateCell(end);
            extent += GetCellSize(end++) + RowLayout.Spacing;
        }
        ReleaseOutside(first, end);
        ApplyInvisibleAreaSize((int)before, (int)CalculateAfterInvisibleAreaSize(end));
    }

    /// The room of everything above the window, and how many rows that is.
    protected abstract float CalculateBeforeInvisibleAreaSize(float viewportPosMin, out int cellCount);
    protected abstract float CalculateAfterInvisibleAreaSize(int startDataIndex);
    protected abstract float GetCellSize(int dataIndex);

    protected virtual UIRect CreateCell(int dataIndex)
    {
        var cell = CellProvider!.GetCell(dataIndex);
        var row = (UIRect)cell.Transform;
        rows.Add(dataIndex, row);
        row.SetParent(ScrollView!.Content, keepWorldPlace: false);
        row.SiblingIndex = rows.IndexOfKey(dataIndex);
        (row.LocalPosition, row.LocalScale) = (Vector3.Zero, Vector3.One);
        DataProvider!.SetupCell(dataIndex, cell);
        return row;
    }

    protected virtual void Cleanup() => ReleaseOutside(0, 0);

    void ReleaseOutside(int first, int end)
    {
        for (var i = 0; i < rows.Count;)
        {
            if (rows.Keys[i] >= first && rows.Keys[i] < end)
            {
                i++;
                continue;
            }
            var row = rows.Values[i];
            rows.RemoveAt(i);
            CellProvider!.ReleaseCell(row.SceneObject);
        }
    }

    void ApplyInvisibleAreaSize(int before, int after)
    {
        var own = RowLayout.Padding;
        RowLayout.Padding = Axis == 0 ? new(before, after, own.Top, own.Bottom) : new(own.Left, own.Right, before, after);
        var size = ScrollView!.Content.Size;
        size[Axis] = Axis == 0 ? RowLayout.PreferredWidth : RowLayout.PreferredHeight;
        ScrollView.Content.Size = size;                     // now, so that the owner can scroll at once
    }
}

public enum ScrollDirection { Vertical = 0, Horizontal = 1 }
