namespace Lavafall;

/// A level without a board: a picture has been torn into square tiles, and each tap turns one of them. When all are
/// upright, they close up, and a panel shows what the player has found. It can only be lost where one of them has to be last.
public sealed class LevelSpecial : LevelComponent, IFieldHooks
{
    const float ScreenWidth = Screen.Width / Screen.UnitsPerWorldUnit, PartOfScreen = 0.8f;
    const float SecondsUntilTorn = 2.2f, SecondsToTear = 0.8f, Gap = 1.05f, MergedSize = 0.7f, SecondsToLeave = 0.2f, SecondsToSeeLoss = 1.6f;

    [Designer] ScriptableEventNoParam showNewCluePopupEvent;
    [Designer] Button buttonGotIt;
    [Designer] Sprite originalSprite;
    [Designer] int numPiece = 9;
    /// Who turns a tile turns its neighbour on the left as well.
    [Designer] bool turnsNeighbour;
    /// How often each tile has to be turned until it is upright, along the rows; without them chance decides.
    [Designer] int[] turnsToUpright = [];
    /// The level is lost when this tile is upright before all others are; counted as above, -1 for none.
    [Designer] int lastTile = -1;
    [Designer] LossChannel loseLevelEvent;
    [Designer] ScriptableEventNoParam OnLoseLevelEvent;
    [Designer] SceneObject piecePrefab;
    [Designer] Transform pieceContainer;
    /// Closes up with them.
    [Designer] Transform? frame;
    [Designer] float delayWinTime = 0.7f;
    [Designer] float rotateDuration = 0.3f;
    [Designer] float mergeDuration = 0.8f;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio? soundTurn;
    [Designer] ScriptableEventNoParam hideUIEvent;
    [Designer] ScriptableEventLoadLevel eventLoadLevel;
    [Designer] IntVariable levelIndexVariable;
    [Designer] LevelVictory levelVictory;
    [Designer] int coins;
    [Designer] Text textCoins;
    [Designer] OwedRewards owedRewards;
    [Designer] ScriptableEventVfxMagnet fxCoinSpawnEvent;
    [Designer] WayHome wayHome;

    PictureTile[] pieces = [];
    bool isAbleToClick, isSolved, isLost;
    OwedReward? owedCoins;

    int Columns => (int)MathF.Sqrt(numPiece);

    /// The next to turn, for who plays a recorded solution: from the right, since those on the left may turn along, and the
    /// row with the last tile at the end. A poor player begins with that tile.
    public SceneObject? NextPiece(bool poorly = false) => isSolved || isLost ? null : poorly ? pieces[lastTile].Piece
        : (Array.FindLast(pieces, tile => !tile.IsUpright && Array.IndexOf(pieces, tile) / Columns != lastTile / Columns)
            ?? Array.FindLast(pieces, static tile => !tile.IsUpright))?.Piece;

    /// Taps count: the picture is torn, and no tile is turning.
    public bool CanTurn => isAbleToClick;

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (numPiece < 1 || Columns * Columns != numPiece)
            throw new ArgumentException($"numPiece is {numPiece}; a square grid has 1, 4, 9, 16 or more tiles");
        if (turnsToUpright.Length != 0 && turnsToUpright.Length != numPiece)
            throw new ArgumentException($"turnsToUpright has {turnsToUpright.Length} numbers for {numPiece} tiles");
        if (lastTile >= numPiece) throw new ArgumentException($"lastTile is {lastTile}; the last of {numPiece} tiles is {numPiece - 1}");
    }

    protected override void OnCreated()
    {
        var view = originalSprite.View;
        var side = Math.Min(view.Width, view.Height);
        var corner = view.Center - new Vector2(side) / 2;
        var tile = side / Columns;
        var spacing = ScreenWidth * PartOfScreen / Columns;
        pieces = new PictureTile[numPiece];
        for (var i = 0; i < numPiece; i++)
        {
            var area = new Rect(corner.X + i % Columns * tile, corner.Y + (Columns - 1 - i / Columns) * tile, tile, tile);
            pieces[i] = new(piecePrefab.Copy(pieceContainer), originalSprite.Cut($"{i}", area, new(0.5f)), i, Columns,
                turnsToUpright.Length == 0 ? null : turnsToUpright[i]);
            pieces[i].Place(spacing);
        }
        After(SecondsUntilTorn, () =>
        {
            foreach (var piece in pieces) piece.Tear(Gap * spacing, SecondsToTear);
            After(SecondsToTear, () => isAbleToClick = true);
        });
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        buttonGotIt.OnClick.Add(GetNewClue);
        textCoins.Value = $"{coins}";
    }

    protected override void Tick()
    {
        if (!isAbleToClick || !Pointer.WentDown || Pointer.IsOverInterface) return;
        var point = Camera.Main!.ScreenToWorld(Pointer.Position);
        if (Array.Find(pieces, piece => piece.Covers(point)) is { } touched) Turn(touched);
    }

    public override void OnLoseLevel() => After(SecondsToSeeLoss, () =>
    {
        round.Settle();
        OnLoseLevelEvent.Raise();
    });

    public void GetNewClue()
    {
        buttonGotIt.Interactable = false;
        if (owedCoins != null && owedRewards.Grant(owedCoins)) fxCoinSpawnEvent.Raise(Vector2.Zero, coins);
        After(SecondsToLeave, () => wayHome.Go(() => { }).Forget());
    }

    void Turn(PictureTile piece)
    {
        isAbleToClick = false;
        sfxPlayEvent.Play(soundTurn);
        var turn = piece.Turn(rotateDuration);
        if (turnsNeighbour && NeighbourOf(piece) is { } neighbour) neighbour.Turn(rotateDuration);
        if (Array.TrueForAll(pieces, static tile => tile.IsUpright)) Solve();
        else if (lastTile < 0 || !pieces[lastTile].IsUpright) turn.OnComplete(() => isAbleToClick = true);
        else
        {
            isLost = true;
            turn.OnComplete(() => loseLevelEvent.Raise(ELossReason.DeadEnd, pieces[lastTile].Piece));
        }
    }

    PictureTile? NeighbourOf(PictureTile piece) =>
        Array.IndexOf(pieces, piece) is var place && place % Columns != 0 ? pieces[place - 1] : null;

    void Solve()
    {
        isSolved = true;
        hideUIEvent.Raise();
        EventDispatcher.Dispatch(EventDispatcherName.OnHideLevelType);
        // After a try that began anew meanwhile, he stands on the next level already.
        if (currentLevelIndex == levelIndexVariable.Value)
        {
            levelVictory.Count();
            owedRewards.Owe(owedCoins = new(ETypeResource.Coin, coins, "reward", "level_claim_coin"));
            eventLoadLevel.Load(levelIndexVariable.Value).Forget();
        }
        After(delayWinTime, MergePieces);
    }

    void MergePieces()
    {
        var spacing = MergedSize * pieces[0].Width;
        Tween last = default;
        foreach (var piece in pieces) last = piece.Shrink(MergedSize, spacing, mergeDuration);
        if (frame != null) Tween.Scale(frame, MergedSize, mergeDuration);
        last.OnComplete(() =>
        {
            showNewCluePopupEvent.Raise();
            round.Takes(RoundStep.Win);
        });
    }
}
