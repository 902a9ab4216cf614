namespace Orvane.UI;

/// The recycled list of the game: rows of any size, one after the other. A row is measured when it first appears;
/// until then it counts as the average, so a jump over thousands of rows costs nothing.
public class RecyclerView : RecyclerViewBase
{
    RowSize[] sizes = [];
    float measuredSum;
    int measuredCount;
    StackLayout? rowLayout;

    public override StackLayout RowLayout => rowLayout ??= ScrollView!.Content.GetComponent<StackLayout>()
        ?? throw new InvalidOperationException($"{Name}: the content of a list needs a horizontal or vertical layout.");

    float Average => measuredCount == 0 ? 0 : measuredSum / measuredCount;

    protected override float CalculateBeforeInvisibleAreaSize(float viewportPosMin, out int cellCount)
    {
        if (sizes.Length < DataCount) Array.Resize(ref sizes, DataCount);
        if (measuredCount == 0 && DataCount > 0) CreateCell(0);
        float size = BeforePadding;
        for (cellCount = 0; cellCount < DataCount; cellCount++)
        {
            ref var row = ref sizes[cellCount];
            if (row.Size == 0) row.Size = Average;           // and so it stays: the rows below must not shift
            var next = size + row.Size + RowLayout.Spacing;
            if (next >= viewportPosMin) break;
            size = next;
        }
        return size;
    }

    protected override float CalculateAfterInvisibleAreaSize(int startDataIndex)
    {
        float size = AfterPadding;
        for (var i = startDataIndex; i < DataCount; i++)
            size += (sizes[i].Size == 0 ? Average : sizes[i].Size) + RowLayout.Spacing;
        return size;
    }

    protected override float GetCellSize(int dataIndex) => sizes[dataIndex].Size;

    protected override UIRect CreateCell(int dataIndex)
    {
        var row = base.CreateCell(dataIndex);
        if (row.GetComponent<ILayoutElement>() == null)
            throw new InvalidOperationException("RecyclerView cells must have the ILayoutElement.");
        var size = RowLayout.LengthOf(row);
        if (!sizes[dataIndex].IsMeasured) measuredCount++;
        else measuredSum -= sizes[dataIndex].Size;
        measuredSum += size;
        sizes[dataIndex] = new(size, true);
        return row;
    }

    protected override void Cleanup()
    {
        base.Cleanup();
        Array.Clear(sizes);
        (measuredSum, measuredCount) = (0, 0);
    }

    record struct RowSize(float Size, bool IsMeasured);
}
