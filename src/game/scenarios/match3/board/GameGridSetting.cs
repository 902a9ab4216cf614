namespace Orvane.Match3;

/// How the board of a level begins: its size, colours and items. When the level starts, it lays them out.
public sealed class GameGridSetting : GameComponent, IFieldHooks
{
    [Designer] int xDim;
    [Designer] int yDim;
    /// A wall: nothing falls, and nothing new comes.
    [Designer] bool isModeNoFill;
    /// What of a wall is to go (x), to go if it is an arrow or a bubble (o), has to stay (#) or may do either (.): "... xxx xxx".
    /// Without it, all has to go.
    [Designer] string? wish;
    /// Row by row from the top; `bench -- gems roll` fills it.
    [Designer] MatchMatrix matrixCollors;
    /// Items keep coming, as copies of the first: one for every `distanceItem` rows that it has sunk.
    [Designer] bool isMultiItem;
    [Designer] int distanceItem = 5;
    /// Below the board: no more come than it wants.
    [Designer] SackCart? cart;
    [Designer] List<MatchItem> itemPieces = [];
    [Designer] List<SpecialPiece> specialPieces = [];
    [Designer] ColorType[] colorTypes = [];
    [Designer] float fillTime;
    [Designer] GameGrid gameGrid;

    public float FillTime => fillTime;

    public GemPlan Plan => new()
    {
        Columns = xDim, Rows = yDim, Colors = colorTypes, IsWall = isModeNoFill, Wish = wish,
        Matrix = Array.ConvertAll(matrixCollors.arrays, static row => (IReadOnlyList<int>)row.cells),
        Items = itemPieces.ConvertAll(static item => item.New()),
        Specials = specialPieces.ConvertAll(static piece => ((int)piece.place.X, (int)piece.place.Y, piece.type)),
        HasMoreItems = isMultiItem, RowsBetweenItems = distanceItem, MostItems = cart?.SacksToWin ?? int.MaxValue,
    };

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (xDim == 0 && matrixCollors is null) return;         // a base, which leaves the board to its levels
        Plan.Check();
        if (fillTime <= 0) throw new ArgumentException($"fillTime is {fillTime}; a gem needs some time to fall");
    }

    protected override void OnStarted()
    {
        gameGrid.Init(Plan, itemPieces.ConvertAll(static item => item.groupPiecePrefab), fillTime);
        gameGrid.StartFill();
    }
}

public sealed class MatchMatrix
{
    [Designer] internal MatchArray[] arrays;
}

public sealed class MatchArray
{
    [Designer] internal int[] cells;
}

/// `InitPosition` is the lower left cell.
public sealed class MatchItem
{
    [Designer] internal Vector2 InitPosition;
    [Designer] internal SceneObject groupPiecePrefab;

    internal GemItem New() => groupPiecePrefab.GetComponent<GroupPiece>() is { } item
        ? new((int)InitPosition.X, (int)InitPosition.Y, item.SizeX, item.SizeY, item.IsHeavy)
        : throw new ArgumentException($"{groupPiecePrefab.Name} has no GroupPiece; it can't lie in a board of gems");
}

/// A row, column or rainbow gem, or a bubble, where a plain gem would lie.
public sealed class SpecialPiece
{
    [Designer] internal Vector2 place;
    [Designer] internal PieceType type;
}
