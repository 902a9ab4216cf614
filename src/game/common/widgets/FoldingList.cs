namespace Orvane.UI;

/// A button under which a list unfolds, and folds up again. Lay the list over `folding_list`. Only the rows that are in
/// sight exist. It moves also while a level behind it is paused.
public class FoldingList : GameComponent, IRecyclerViewCellProvider, IRecyclerViewDataProvider
{
    const float FoldTime = 0.5f, ArrowTime = 0.3f;

    [Designer] UIRect list, arrow;
    [Designer] GameObjectPool rowPool;
    [Designer] float foldedHeight = 74, unfoldedHeight = 460;

    readonly List<Tween> foldTweens = [];
    IReadOnlyList<CellModel> rows = [];
    RecyclerView recyclerView;

    public bool IsUnfolded { get; private set; }

    /// Raised when it begins to move, and when it has come to rest.
    public event Action? Moves, Rests;

    protected override void OnCreated()
    {
        recyclerView = list.SceneObject.GetComponentInChildren<RecyclerView>(includeInactive: true)!;
        list.SceneObject.SetActive(false);
        Need<Button>().OnClick.Add(() => Fold(isOut: !IsUnfolded));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        CommonUtil.StopAllTweens(foldTweens);
        rowPool.CleanPool();
    }

    /// Also while it is unfolded.
    public void Fill(IReadOnlyList<CellModel> models)
    {
        rows = models;
        (recyclerView.CellProvider, recyclerView.DataProvider, recyclerView.DataCount) = (this, this, rows.Count);
        if (IsUnfolded) recyclerView.Reload();
    }

    /// Another row has been chosen.
    public void RefreshData() => recyclerView.RefreshData();

    public void FoldUp()
    {
        if (IsUnfolded) Fold(isOut: false);
    }

    void Fold(bool isOut)
    {
        IsUnfolded = isOut;
        if (isOut && !list.SceneObject.ActiveSelf)
        {
            list.SceneObject.SetActive(true);
            list.SizeDelta = list.SizeDelta with { Y = foldedHeight };
        }
        CommonUtil.StopAllTweens(foldTweens);
        foldTweens.Clear();
        foldTweens.Add(Tween.LocalRotation(arrow, new(0, 0, isOut ? 90 : 0), new(ArrowTime) { Unscaled = true }));
        foldTweens.Add(Tween.SizeDelta(list, list.SizeDelta with { Y = isOut ? unfoldedHeight : foldedHeight },
            new(FoldTime) { Unscaled = true }).OnComplete(Rest));
        if (isOut) recyclerView.Reload();
        Moves?.Invoke();
    }

    void Rest()
    {
        list.SceneObject.SetActive(IsUnfolded);
        Rests?.Invoke();
    }

    SceneObject IRecyclerViewCellProvider.GetCell(int dataIndex) => rowPool.Request();
    void IRecyclerViewCellProvider.ReleaseCell(SceneObject cell) => rowPool.Return(cell);

    void IRecyclerViewDataProvider.SetupCell(int dataIndex, SceneObject cell) =>
        cell.GetComponent<ICell>()!.Setup(rows[dataIndex]);
}
