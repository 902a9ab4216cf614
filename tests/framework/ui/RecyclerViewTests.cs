/*
 * Scrolls a RecyclerView and checks which rows exist, where they lie and how many were built. The
 * test class is itself both providers: the list asks GetCell for a row, SetupCell fills and sizes
 * it, and ReleaseCell puts it on the spare stack for the next request. The shown list follows the
 * data indexes in the order they were asked for, and Fill and ScrollTo run two frames so that the
 * view can catch up.
 */
using Lavafall.Engine;
using Orvane.UI;

namespace Lavafall.Framework.Tests.Interface;

public sealed class RecyclerViewTests : IDisposable, IRecyclerViewCellProvider, IRecyclerViewDataProvider
{
    readonly TestGame game = new(("list", """
        { "Canvas": {}, "children": { "list": { "size": [300, 500], "Image": {},
          "ScrollView": { "content": "content" }, "RecyclerView": {},
          "children": { "content": { "anchors": [0, 1, 1, 1], "pivot": [0.5, 1], "size": [0, 100],
            "VerticalLayout": { "spacing": 10 } } } } } }
        """), ("row", """{ "size": [300, 100], "LayoutElement": {}, "Named": {} }"""));
    readonly RecyclerView list;
    readonly Stack<SceneObject> spare = new();
    readonly List<int> shown = [];
    int made;
    Func<int, float> heightOf = _ => 100;

    public RecyclerViewTests()
    {
        Content.Make("list");
        list = game.Runtime.Scenes.FindFirst<RecyclerView>()!;
        (list.CellProvider, list.DataProvider) = (this, this);
    }

    public void Dispose()
    {
        // The errors are checked after the game has ended, so those raised while it shuts down
        // fail the test too.
        game.Dispose();
        Assert.Empty(game.Errors);
    }

    SceneObject IRecyclerViewCellProvider.GetCell(int dataIndex)
    {
        shown.Add(dataIndex);
        if (!spare.TryPop(out var row))
        {
            made++;
            row = Content.Make("row");
        }
        row.SetActive(true);
        return row;
    }

    void IRecyclerViewCellProvider.ReleaseCell(SceneObject cell)
    {
        // The row itself tells its index, so SetupCell must have run on it since GetCell;
        // otherwise the entry of an earlier use would be removed.
        shown.Remove(cell.GetComponent<Named>()!.Index);
        cell.SetActive(false);
        spare.Push(cell);
    }

    void IRecyclerViewDataProvider.SetupCell(int dataIndex, SceneObject cell)
    {
        cell.GetComponent<Named>()!.Setup(new NamedModel(dataIndex));
        ((UIRect)cell.Transform).SizeDelta = new(300, heightOf(dataIndex));
    }

    void Fill(int count)
    {
        list.DataCount = count;
        list.Reload();
        game.Frames(2);
    }

    void ScrollTo(float y)
    {
        list.ScrollView!.Content.AnchoredPosition = new(0, y);
        game.Frames(2);
    }

    [Fact]
    public void Only_the_rows_in_the_window_are_there()
    {
        Fill(100);
        // A row takes 110 with its spacing. In a window of 500, row 4 starts at 440 and is partly
        // seen, while row 5 would start at 550.
        Assert.Equal([0, 1, 2, 3, 4], shown);
        ScrollTo(1000);
        // The window now spans 1000 to 1500: row 9 covers 990 to 1090 and row 13 starts at 1430.
        // The padding of 9 * 110 = 990 stands in for the rows left out above.
        Assert.Equal([9, 10, 11, 12, 13], shown);
        Assert.Equal(990, list.RowLayout.Padding.Top);
        Assert.Equal(100 * 110 - 10, list.ScrollView!.Content.Size.Y);
        Assert.Equal(-990 - 50, list.GetCellIfExists(9)!.Transform.LocalPosition.Y, 0.1f);
        Assert.Null(list.GetCellIfExists(8));

        Fill(0);
        Assert.Empty(shown);
    }

    /// Dragging the bar of a long list must not build all that it passes.
    [Fact]
    public void A_jump_to_the_end_needs_only_the_last_rows()
    {
        Fill(10_000);
        list.SetNormalizedPosition(1);
        game.Frames(2);
        Assert.Equal(9999, shown[^1]);
        // The window needs five rows, and a few more may be made on the way, but not the thousands
        // in between.
        Assert.InRange(made, 5, 12);
        list.SetNormalizedPosition(0);
        game.Frames(2);
        Assert.Equal(0, shown[0]);
    }

    [Fact]
    public void Rows_of_all_sizes_lie_where_they_belong_when_the_list_is_scrolled_back()
    {
        // Heights run from 60 to 180 and repeat after seven rows, so positions can't come from one
        // row height.
        heightOf = index => 60 + index % 7 * 20;
        Fill(300);
        for (var y = 0; y < 3000; y += 90) ScrollTo(y);
        for (var y = 3000; y >= 0; y -= 90) ScrollTo(y);
        ScrollTo(0);
        Assert.Equal(0, list.RowLayout.Padding.Top);
        // Row 0 is 60 high and its position is its middle, hence -30. Errors piled up on the way
        // back would show here.
        Assert.Equal(-30, list.GetCellIfExists(0)!.Transform.LocalPosition.Y, 0.1f);
    }

    [Fact]
    public void Rows_refuse_data_of_another_kind()
    {
        Fill(1);
        Assert.Throws<InvalidCastException>(() => list.GetCellIfExists(0)!.GetComponent<ICell>()!.Setup(new OtherModel()));
    }

    sealed class OtherModel : CellModel;
}

sealed class NamedModel(int index) : CellModel
{
    internal int Index { get; } = index;
}

sealed class Named : Cell<NamedModel>
{
    internal int Index { get; private set; }
    protected override void SetModel(NamedModel model) => Index = model.Index;
}
