namespace Lavafall;

/// The treasure chest, the goal of many levels: the king opens it. Among its gold lies a piece of the picture story, or
/// more gold when the story is complete. Lava destroys it, and a blast breaks it, and the level is lost
/// with it.
public sealed class ChestPuzzleItem : Target, IFluid, IThing, IBomber
{
    const float PieceInChest = 0.7f, PieceShown = 2, TimeToVanish = 0.5f;
    const float SecondsToSlip = 0.3f;
    const int BehindChest = 18;
    const string LidIsOpen = "open";

    [Designer] SkeletalAnimation skeChestNormal;
    [Designer] SkeletalAnimation skeChestCoin;
    [Designer] string animOpen = "open", animShut = "idle";
    /// The story's piece, which rises out of the chest to the middle of the screen.
    [Designer] SpriteRenderer render;
    [Designer] float scaleTime = 1;
    [Designer] float transitionTime = 1.5f;
    [Designer] Transform center;
    [Designer] int coinsInsteadOfPiece = 200;
    /// What the level pays beside a piece; 0 for as much as any other.
    [Designer] int coinsWithPiece;
    [Designer] ParticleSystem fxGold;
    [Designer] ParticleSystem fxGlow;
    [Designer] Audio soundGold;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] BoolVariable isChestPuzzleInLevel;
    [Designer] IntVariable coinBonusWinValue;
    [Designer] PuzzleContainer puzzleContainer;
    [Designer] Round round;
    /// Its boards and coins, when a blast has broken it.
    [Designer] SceneObject rubble;
    /// Lies in this chest until the player has it; in others lies any that he lacks.
    [Designer] PuzzleUnitData? lastPiece;

    SkeletalAnimation skeChest;
    PuzzleUnitData? puzzleUnitData;
    Tween flight;
    TrackEntry? opening;

    public override SceneObject GameObj => center.SceneObject;
    Kind IThing.Is => Kind.Chest;
    public EBallType GetFluidType() => EBallType.LevelTargetItem;
    public void HandleOnCollision(SceneObject other) { }

    public void Explode(SceneObject bomb)
    {
        Rubble.Leave(rubble, Transform, bomb);
        Explode();
    }

    /// The king has won it. When something takes that back, it stays shut.
    public void Collect()
    {
        if (opening != null) return;
        if (puzzleUnitData != null) puzzleContainer.Preview(puzzleUnitData, this);
        ClearLid();
        opening = skeChest.AnimationState!.SetAnimation(0, animOpen, false);
        opening.EventRaised += (_, name) =>
        {
            if (name == LidIsOpen) ThrowGold();
        };
        opening.Completed += _ => ShowPiece();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        render.SceneObject.SetActive(false);
        if (lastPiece is { IsUnlock: false }) puzzleUnitData = lastPiece;
        else if (!puzzleContainer.IsFull) puzzleUnitData = puzzleContainer.UnitPrepareUnlockData;
        var isStoryComplete = puzzleUnitData == null;
        coinBonusWinValue.Value = isStoryComplete ? coinsInsteadOfPiece : coinsWithPiece;
        skeChestCoin.SceneObject.SetActive(isStoryComplete);
        skeChestNormal.SceneObject.SetActive(!isStoryComplete);
        skeChest = isStoryComplete ? skeChestCoin : skeChestNormal;
        if (puzzleUnitData != null)
        {
            isChestPuzzleInLevel.Value = true;
            render.Sprite = puzzleUnitData.SpriteCollect;
        }
        Listen(loseLevelEvent, OnLoseLevel);
    }

    protected override void OnDestroyed()
    {
        isChestPuzzleInLevel.Value = false;
        coinBonusWinValue.Value = 0;
        flight.Stop();
    }

    /// A stone that lies on it slips down behind it, and hurts nobody any more.
    void ClearLid()
    {
        var chest = Need<Collider>().Bounds;
        var load = new List<Collider>();
        Physics.OverlapCircle(new(chest.Center.X, chest.Max.Y), chest.Width / 2, Layers.Mask("Stone", "Ball"), load);
        foreach (var one in load)
            if (one.Body is { } stone && one.SceneObject.Tag == "Rock" && one.Bounds is var size && size.Center.Y > chest.Max.Y && size.Width < chest.Width)
            {
                stone.Simulated = false;
                foreach (var look in stone.SceneObject.GetComponentsInChildren<SpriteRenderer>()) look.SortingOrder = BehindChest;
                Tween.Position(stone.Transform, new(chest.Center.X, chest.Min.Y + size.Height / 2, 0), (SecondsToSlip, Ease.InQuad));
            }
    }

    void ThrowGold()
    {
        fxGlow.Play();
        fxGold.Play();
        skeChest.IsUnlit = fxGold.IsUnlit = true;
        sfxPlayEvent.Raise(soundGold);
    }

    void ShowPiece()
    {
        if (puzzleUnitData == null || round.IsLost) return;
        var piece = render.Transform;
        piece.LocalScale = Vector3.Zero;
        render.SceneObject.SetActive(true);
        flight = Sequence.Create()
            .Chain(Tween.Scale(piece, PieceInChest, scaleTime))
            .Chain(Tween.Scale(piece, PieceShown, transitionTime))
            .Group(Tween.Position(piece, Vector3.Zero, transitionTime))
            .Chain(Tween.Scale(piece, 0, TimeToVanish));
    }

    void OnLoseLevel()
    {
        flight.Stop();
        if (opening is { IsComplete: false }) skeChest.AnimationState!.SetAnimation(0, animShut, true);
    }
}
