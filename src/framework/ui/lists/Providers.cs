namespace Orvane.UI;

/// Gives a list its row objects, new or used ones, and takes them back.
public interface IRecyclerViewCellProvider
{
    SceneObject GetCell(int dataIndex);
    void ReleaseCell(SceneObject cell);
}

/// Fills the rows of a list.
public interface IRecyclerViewDataProvider
{
    void SetupCell(int dataIndex, SceneObject cell);
}
