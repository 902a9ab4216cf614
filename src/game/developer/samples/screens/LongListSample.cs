/*
 * The list asks this component for rows and for their content. Rows come from a pool and go back
 * to it, and a knight is made from his index only when a cell is set up, so no ten thousand models
 * are kept.
 */
using System.Globalization;

namespace Lavafall.SampleScenes;

/// Ten thousand knights in a list that has objects only for those on the screen.
public class LongListSample : GameComponent, IRecyclerViewCellProvider, IRecyclerViewDataProvider
{
    const int Count = 10_000;
    static readonly string[] names = ["Arthur", "Guinevere", "Lancelot", "Percival", "Galahad", "Gawain", "Tristan", "Isolde"];

    [Designer] RecyclerView list;
    [Designer] GameObjectPool rows;
    [Designer] Button first, last;

    protected override void OnStarted()
    {
        (list.CellProvider, list.DataProvider, list.DataCount) = (this, this, Count);
        list.Reload();
        first.OnClick.Add(() => list.SetNormalizedPosition(0));
        last.OnClick.Add(() => list.SetNormalizedPosition(1));
    }

    /// <summary>
    /// The index doesn't matter here, since SetupCell fills the row.
    /// </summary>
    public SceneObject GetCell(int dataIndex) => rows.Request();
    public void ReleaseCell(SceneObject cell) => rows.Return(cell);

    /// <summary>
    /// Index 9 gives rank 10, the name at 9 % 8 = 1, Guinevere, and the score 9,991.
    /// </summary>
    public void SetupCell(int dataIndex, SceneObject cell) =>
        cell.GetComponent<KnightCell>()!.Setup(new Knight(dataIndex + 1, names[dataIndex % names.Length], Count - dataIndex));
}

public sealed class Knight(int rank, string name, int score) : CellModel
{
    public int Rank { get; } = rank;
    public string Name { get; } = name;
    public int Score { get; } = score;
}

/// One row of the list. The first three have medals.
public class KnightCell : Cell<Knight>
{
    [Designer] Image medal;
    [Designer] Text rank, knight, score;
    [Designer] Sprite[] medals;

    /// <summary>
    /// A pooled row may have shown another knight before, so medal and rank are both switched each
    /// time, on or off.
    /// </summary>
    protected override void SetModel(Knight model)
    {
        // The number of medal sprites sets the limit; ranks count from 1, the array from 0.
        var hasMedal = model.Rank <= medals.Length;
        medal.SceneObject.SetActive(hasMedal);
        rank.SceneObject.SetActive(!hasMedal);
        if (hasMedal) medal.Sprite = medals[model.Rank - 1];
        else rank.Value = Number(model.Rank);
        (knight.Value, score.Value) = (model.Name, Number(model.Score));
    }

    static string Number(int value) => value.ToString("N0", CultureInfo.InvariantCulture);
}
