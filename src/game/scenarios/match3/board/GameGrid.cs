namespace Orvane.Match3;

/// A board of gems on the stage. GemBoard has the rules; this shows in steps what it decides, takes the finger
/// (GameGrid.Touch.cs), and tells the swap that was wrong (GameGrid.Mistake.cs). Its object's place is half a cell to the
/// right of and below the middle of the cells.
public sealed partial class GameGrid : GameComponent, IGemStage, IFieldHooks
{
    const float DealTime = 0.6f, TimeToRead = 2;

    /// Between two bursts. An arrow jolts the picture.
    const float StepOfChain = 0.055f, SecondsOfJolt = 0.2f;
    const int GemsToNote = 4;
    static readonly Vector2 jolt = new(0.05f, 0.07f);

    [Designer] PieceTemplate[] piecePrefabs = [];
    [Designer] SceneObject backgroundPrefab;
    /// The player has begun: from now on leaving costs a life.
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    /// After each swap that counts.
    [Designer] ScriptableEventNoParam? checkingAfterDestroyAnyMatch3;
    /// Darker while presses do nothing.
    [Designer] SpriteRenderer? frame;
    /// Says that no match was left, when all gems change.
    [Designer] SceneObject? newGems;
    /// Says what makes a match; it calls for attention when somebody swaps in vain, and tells of the first slip.
    [Designer] SceneObject? rule;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] Audio soundSwap;
    [Designer] Audio soundSwapWrong;
    [Designer] Audio soundDeal;
    /// One for each round of a cascade; the last one stays.
    [Designer] Audio[] soundsClear = [];
    [Designer] ScriptableEventAudio sfxPlayEvent;

    readonly Dictionary<GemItem, GroupPiece> itemPieces = [];
    GamePiece?[,] pieces;
    SceneObject[,] backgrounds;
    IReadOnlyList<SceneObject> itemPrefabs = [];
    /// Taken, and still to burst.
    readonly List<GamePiece> going = [];
    float fillTime, lastBurst;
    int round;

    public GemBoard Board { get; private set; }

    /// Something falls, or is about to.
    public bool IsFilling { get; private set; }

    /// The level has ended, or the goal of the board.
    public bool IsOver { get; private set; }

    public event Action? Swapped;
    /// It counts as gone. In a chain it bursts a little later.
    public event Action<GamePiece>? PieceCleared, PieceBurst;

    void IFieldHooks.AfterFieldsLoaded()
    {
        foreach (var type in Enum.GetValues<PieceType>())
            if (new Gem(type).IsClearable && Find(type) is null)
                throw new ArgumentException($"piecePrefabs has no template for {type}");
    }

    public void Init(GemPlan plan, IReadOnlyList<SceneObject> itemPrefabs, float fillTime)
    {
        (this.itemPrefabs, this.fillTime) = (itemPrefabs, fillTime);
        Board = new(plan, static count => Dice.Range(0, count), this);
        pieces = new GamePiece?[Board.Columns, Board.Rows];
        backgrounds = new SceneObject[Board.Columns, Board.Rows];
        for (var y = 0; y < Board.Rows; y++)
            for (var x = 0; x < Board.Columns; x++)
            {
                if (Board.IsWall && Board[x, y].IsEmpty) continue;          // no wall was ever there
                backgrounds[x, y] = Place(backgroundPrefab, x, y);
                if (Board[x, y].IsClearable) pieces[x, y] = New(x, y, Board[x, y]);
            }
        for (var i = 0; i < Board.Items.Count; i++) New(Board.Items[i], itemPrefabs[i]);
    }

    /// The middle of a cell.
    public Vector3 GetWorldPosition(int x, int y)
    {
        var (scale, place) = (Transform.LocalScale.X, Transform.Position);
        return new(scale * (place.X - Board.Columns / 2f + x), scale * (place.Y + Board.Rows / 2f - y), 0);
    }

    public GamePiece? PieceAt(int x, int y) => pieces[x, y].Alive();

    /// The level has ended: nothing can be swapped any more.
    public void GameOver()
    {
        IsOver = true;
        Drop();
    }

    /// Lets everything fall until it rests. Whatever is cleared while it falls, falls with it.
    public void StartFill()
    {
        if (!IsFilling) StartRoutine(Fill());
    }

    protected override void OnCreated() => Listen(winLevelEvent, loseLevelEvent, GameOver);

    IEnumerator Fill()
    {
        IsFilling = true;
        Darken(true);
        while (true)
        {
            while (Time.Now < lastBurst) yield return null;
            while (!Board.IsWall)
            {
                yield return Wait.Seconds(fillTime);
                while (FillStep()) yield return Wait.Seconds(fillTime);
                if (!ClearMatches()) break;
            }
            if (IsOver) break;
            if (Board.IsWall)
            {
                var left = Board.WantsSomething ? GemSolver.LeftOver(Board) : [];
                if (left.Count > 0 || !Board.WantsSomething && !Board.HasSwap()) yield return EndSpoilt(left);
                break;
            }
            if (Board.HasSwap()) break;
            if (!Board.DealAnew())
            {
                EndWithoutMove(null);
                break;
            }
            sfxPlayEvent.Play(soundDeal);
            if (newGems != null)
            {
                newGems.SetActive(true);
                After(TimeToRead, () => newGems.SetActive(false));
            }
            yield return Wait.Seconds(DealTime);
        }
        (IsFilling, round, state) = (false, 0, GameState.None);
        Darken(false);
    }

    bool FillStep()
    {
        var isMoving = Board.FillStep();
        LetGo();
        return isMoving;
    }

    bool ClearMatches()
    {
        if (!Board.ClearAllValidMatches()) return false;
        LetGo();
        PlayClear();
        return true;
    }

    void PlayClear()
    {
        if (soundsClear.Length > 0) sfxPlayEvent.Play(soundsClear[Math.Min(round++, soundsClear.Length - 1)]);
    }

    void LetGo()
    {
        foreach (var piece in going) Burst(piece);
        going.Clear();
    }

    /// One thing sets off the next. On a wall, where nothing falls after them, gems burst one after the other, and each few of them a
    /// note higher.
    void LetGo(GamePiece one, GamePiece other)
    {
        var isChain = going.Exists(static piece => GemChain.IsFuse(piece.Type));
        var steps = isChain ? GemChain.Steps(going, (one.X, one.Y), (other.X, other.Y)) : null;
        for (var i = 0; i < going.Count; i++)
        {
            var (piece, seconds) = (going[i], (steps?[i] ?? (Board.IsWall ? i : 0)) * StepOfChain);
            var isHeard = isChain ? GemChain.IsFuse(piece.Type) : i % GemsToNote == 0;
            if (seconds == 0) Burst(piece);
            else After(seconds, () => BurstInChain(piece, isHeard));
            lastBurst = MathF.Max(lastBurst, Time.Now + seconds);
        }
        going.Clear();
    }

    void BurstInChain(GamePiece piece, bool isHeard)
    {
        Burst(piece);
        if (isHeard) PlayClear();
        if (GemChain.IsFuse(piece.Type)) Camera.Main?.Shake(jolt, SecondsOfJolt);
    }

    void Burst(GamePiece piece)
    {
        if (Board.IsWall) backgrounds[piece.X, piece.Y].Destroy();
        piece.GetComponent<ClearablePiece>()?.Clear();
        PieceBurst?.Invoke(piece);
    }

    /// What a gem of this kind is worth.
    public int ScoreOf(PieceType type) => Find(type)?.GetComponent<GamePiece>()?.Score ?? 0;

    SceneObject? Find(PieceType type) => Array.Find(piecePrefabs, pair => pair.type == type)?.prefab;

    GamePiece New(int x, int y, Gem gem)
    {
        var piece = Place(Find(gem.Type)!, x, y).GetComponent<GamePiece>()!;
        piece.Init(this, x, y, gem);
        return piece;
    }

    void New(GemItem item, SceneObject prefab) =>
        itemPieces[item] = Place(prefab, item.X, item.Y).GetComponent<GroupPiece>()!;

    SceneObject Place(SceneObject prefab, int x, int y)
    {
        var made = prefab.Copy(Transform);
        made.Transform.Position = GetWorldPosition(x, y);
        return made;
    }

    void IGemStage.Exchange(int x, int y, int otherX, int otherY)
    {
        (pieces[x, y], pieces[otherX, otherY]) = (pieces[otherX, otherY], pieces[x, y]);
        pieces[x, y]!.Move(x, y, fillTime);
        pieces[otherX, otherY]!.Move(otherX, otherY, fillTime);
    }

    void IGemStage.Move(int x, int y, int newX, int newY)
    {
        (pieces[newX, newY], pieces[x, y]) = (pieces[x, y], null);
        pieces[newX, newY]!.Move(newX, newY, fillTime);
    }

    void IGemStage.Clear(int x, int y)
    {
        var piece = pieces[x, y]!;
        pieces[x, y] = null;
        taken.Add((x, y, piece.Gem));
        if (piece == chosen) Drop();
        going.Add(piece);
        PieceCleared?.Invoke(piece);
    }

    void IGemStage.Enter(int x)
    {
        pieces[x, 0] = New(x, 0, Board[x, 0]);
        pieces[x, 0]!.Enter(fillTime);
    }

    void IGemStage.Recolor(int x, int y) => pieces[x, y]!.Recolor(Board[x, y].Color, DealTime);

    void IGemStage.Enter(GemItem item) => New(item, itemPrefabs[0]);
    void IGemStage.Sink(GemItem item) => itemPieces[item].Move(GetWorldPosition(item.X, item.Y), fillTime);

    void IGemStage.Release(GemItem item)
    {
        itemPieces.Remove(item, out var piece);
        piece!.MoveOut(Transform.Parent!);
    }

    sealed class PieceTemplate
    {
        [Designer] internal PieceType type;
        [Designer] internal SceneObject prefab;
    }
}
