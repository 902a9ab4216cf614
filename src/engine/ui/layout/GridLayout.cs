/*
 * Measuring and arranging both gather the items afresh and derive rows and extents from the same
 * column count, so the preferred height depends on the rectangle's present width when no count is
 * set.
 */
namespace Lavafall.Engine;

/// Places children in rows of equal cells, from the left top corner.
public sealed class GridLayout : LayoutGroup
{
    [Designer] Vector2 cell = new(100);
    [Designer] Vector2 spacing;
    [Designer] int columns;

    public Vector2 Cell { get => cell; set => this.SetAndLayOut(ref cell, value); }

    /// 0: as many as find room.
    public int Columns { get => columns; set => this.SetAndLayOut(ref columns, value); }

    /// <summary>
    /// One spacing is added because n cells have n - 1 gaps: width 320, cell 100 and spacing 10
    /// give 330.01 / 110, so 3. The 0.01 keeps rounding errors from losing a column that just fits.
    /// </summary>
    int ColumnsNow => columns > 0 ? columns
        : Math.Max(1, (int)((Rect.Size.X - Padding.Along(0) + spacing.X + 0.01f) / (cell.X + spacing.X)));

    private protected override float Preferred(int axis)
    {
        FindItems();
        var count = axis == 0 ? Math.Min(Items.Count, ColumnsNow) : Rows(Items.Count);
        return Padding.Along(axis) + Extent(axis, count);
    }

    internal override void Arrange()
    {
        FindItems();
        var across = ColumnsNow;
        Vector2 start = default;
        for (var axis = 0; axis < 2; axis++)
        {
            var content = Extent(axis, axis == 0 ? Math.Min(Items.Count, across) : Rows(Items.Count));
            // Alignment shifts the block as a whole; a last row that is not full still starts at
            // the left.
            start[axis] = Padding.Before(axis) + (Rect.Size[axis] - Padding.Along(axis) - content) * Lead(axis);
        }
        for (var i = 0; i < Items.Count; i++)
            Items[i].PlaceFromTop(start + new Vector2(i % across, i / across) * (cell + spacing), cell);
    }

    int Rows(int count) => (count + ColumnsNow - 1) / ColumnsNow;
    float Extent(int axis, int count) => count == 0 ? 0 : count * cell[axis] + (count - 1) * spacing[axis];
}
