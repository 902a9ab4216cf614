namespace Orvane.Match3;

/// Holds the gems of a wall, so that one sees why none of them falls. What is empty goes: whatever comes falls through there.
public sealed class GemLattice : GameComponent
{
    const float SecondsToVanish = 0.4f;

    [Designer] GameGrid grid;
    /// For each cell.
    [Designer] SceneObject cell;

    readonly List<(int X, int Y, SceneObject Look)> cells = [];

    protected override void OnStarted()
    {
        for (var x = 0; x < grid.Board.Columns; x++)
            for (var y = 0; y < grid.Board.Rows; y++)
            {
                if (grid.Board[x, y].IsEmpty) continue;
                var made = cell.Copy(Transform);
                made.Transform.Position = grid.GetWorldPosition(x, y);
                cells.Add((x, y, made));
            }
        grid.PieceBurst += OnBurst;
    }

    void OnBurst(GamePiece piece)
    {
        var at = cells.FindIndex(held => held.X == piece.X && held.Y == piece.Y);
        if (at < 0 || !grid.Board[piece.X, piece.Y].IsEmpty) return;
        var one = cells[at].Look;
        Tween.Scale(one.Transform, 0, (SecondsToVanish, Ease.InBack)).OnComplete(one.Destroy);
        cells.RemoveAt(at);
    }
}
