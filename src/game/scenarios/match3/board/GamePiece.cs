namespace Orvane.Match3;

/// A gem on the stage. It tells its board where the finger is, and goes where the board lets it fall.
public sealed class GamePiece : GameComponent
{
    const float ChosenScale = 1.2f, ChosenTime = 0.08f;
    const float BeckonScale = 0.95f, BeckonTime = 0.35f;

    /// A gem that the player holds, or that shakes its head, is before the others, their settings and the frame.
    const int Before = 10;

    /// The edge of the frame: there new gems are small enough to be hidden.
    const float EdgeAbove = 0.75f, ScaleInEdge = 0.4f;

    /// A gem that is only remembered is small, and behind whoever stands there.
    const int Behind = 7;
    const float RememberedScale = 0.75f, RememberedAlpha = 0.6f;

    /// While others are spoken of.
    const float PaleAlpha = 0.35f;

    const float ShakeTime = 0.5f, ShakeAngle = 18;
    const int HeadShakes = 2;

    [Designer] int score;
    /// Shown while the player has chosen it.
    [Designer] SceneObject? glow;
    /// Shown while it shakes its head.
    [Designer] SceneObject? refusal;
    /// Shown around it when it is only remembered.
    [Designer] SceneObject? memory;

    GameGrid board;
    SpriteRenderer[] pictures;
    Tween move, lift;
    bool isBefore;

    public int Score => score;
    public int X { get; private set; }
    public int Y { get; private set; }
    public PieceType Type { get; private set; }
    public ColorPiece? ColorComponent { get; private set; }
    internal Gem Gem => new(Type, ColorComponent?.Color ?? ColorType.Any);

    internal void Init(GameGrid board, int x, int y, Gem gem)
    {
        (this.board, X, Y, Type) = (board, x, y, gem.Type);
        ColorComponent = GetComponent<ColorPiece>();
        if (gem.IsColored) ColorComponent.Alive()?.SetColor(gem.Color);
        pictures = [.. SceneObject.GetComponentsInChildren<SpriteRenderer>(true)];
    }

    void StandBefore(bool isBefore)
    {
        if (isBefore == this.isBefore) return;
        this.isBefore = isBefore;
        foreach (var picture in pictures) picture.SortingOrder += isBefore ? Before : -Before;
    }

    /// Belongs there from now on, and arrives after a time.
    internal void Move(int newX, int newY, float time)
    {
        (X, Y) = (newX, newY);
        move.Stop();
        move = Tween.Position(Transform, board.GetWorldPosition(newX, newY), (time, Ease.Linear));
    }

    /// From under the frame into the row below it.
    internal void Enter(float time)
    {
        Transform.Position += new Vector3(0, EdgeAbove * Transform.WorldScale.Y, 0);
        Transform.LocalScale = new(ScaleInEdge);
        Move(X, Y, time);
        lift = Tween.Scale(Transform, 1, time);
    }

    /// The way to a place where it can't stay: it shakes its head, and goes back.
    internal void Lean(int x, int y, float time)
    {
        move.Stop();
        StandBefore(true);
        move = Tween.Position(Transform, board.GetWorldPosition(x, y), (time, Ease.Linear)).OnComplete(() =>
        {
            Move(X, Y, time);
            refusal.Alive()?.SetActive(true);
            ShakeHead().OnComplete(() =>
            {
                StandBefore(false);
                refusal.Alive()?.SetActive(false);
            });
        });
    }

    internal Tween ShakeHead() => Tween.Custom(0, HeadShakes, (ShakeTime, Ease.Linear),
        now => Transform.LocalEulerAngles = new(0, 0, ShakeAngle * MathF.Sin(now * MathF.Tau)), this);

    internal void SetChosen(bool isChosen)
    {
        StandBefore(isChosen);
        glow.Alive()?.SetActive(isChosen);
        lift.Stop();
        lift = Tween.Scale(Transform, isChosen ? ChosenScale : 1, ChosenTime);
    }

    /// It shines and throbs until it isn't chosen any more.
    internal void Beckon()
    {
        SetChosen(true);
        lift.Stop();
        Transform.LocalScale = new(BeckonScale);
        lift = Tween.Scale(Transform, ChosenScale, new(BeckonTime) { Ease = Ease.InOutSine, Cycles = -1, CycleMode = CycleMode.Yoyo });
    }

    internal void SetPale(bool isPale)
    {
        foreach (var picture in pictures) picture.Alpha = isPale ? PaleAlpha : 1;
    }

    /// It has gone, and is only shown once more.
    internal void Fade()
    {
        if (GetComponent<Collider>() is { } touch) touch.Enabled = false;
        foreach (var picture in pictures)
        {
            picture.SortingOrder -= Behind;
            picture.Color = picture.Color with { A = picture.Color.A * RememberedAlpha };
        }
        memory.Alive()?.SetActive(true);
        Transform.LocalScale = new(RememberedScale);
    }

    /// Shrinks, and comes back in another colour.
    internal void Recolor(ColorType color, float time)
    {
        lift.Stop();
        lift = Tween.Scale(Transform, 0, time / 2).OnComplete(() =>
        {
            ColorComponent.Alive()?.SetColor(color);
            lift = Tween.Scale(Transform, 1, (time / 2, Ease.OutBack));
        });
    }

    protected override void OnPointerPress(PointerEvent pointer) => board.PressPiece(this);

    /// A gem that slides under a resting finger is no choice.
    protected override void OnPointerEnter(PointerEvent pointer)
    {
        if (Pointer.WentDown || pointer.Delta != default) board.EnterPiece(this);
    }

    protected override void OnDestroyed()
    {
        move.Stop();
        lift.Stop();
    }
}
