namespace Orvane.UI;

/// The data of one row.
public abstract class CellModel;

/// A row that can be filled with data.
public interface ICell
{
    void Setup(CellModel model);
}

/// A row for one kind of data. It is filled again and again as the list scrolls.
public abstract class Cell<T> : GameComponent, ICell where T : CellModel
{
    public virtual void Setup(CellModel model) => SetModel((T)model);

    protected abstract void SetModel(T model);
}
