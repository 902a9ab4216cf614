namespace Orvane.Match3;

/// Holds the gems of a wall, so that one sees why none of them falls. It stands until the last is gone.
public sealed class GemLattice : GameComponent
{
    const float SecondsToVanish = 0.4f;

    [Designer] GameGrid grid;
    /// For each cell.
    [Designer] SceneObject cell;

    readonly List<SceneObject> cells = [];

    protected override void OnStarted()
    {
        for (var x = 0; x < grid.Board.Columns; x++)
            for (var y = 0; y < grid.Board.Rows; y++)
            {
                var made = cell.Copy(Transform);
                made.Transform.Position = grid.GetWorldPosition(x, y);
                cells.Add(made);
            }
        grid.PieceCleared += OnCleared;
    }

    void OnCleared(GamePiece piece)
    {
        for (var x = 0; x < grid.Board.Columns; x++)
            for (var y = 0; y < grid.Board.Rows; y++)
                if (grid.Board[x, y].IsClearable) return;
        foreach (var one in cells)
            Tween.Scale(one.Transform, 0, (SecondsToVanish, Ease.InBack)).OnComplete(one.Destroy);
    }
}
