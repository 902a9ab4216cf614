namespace Orvane.Match3;

/// A gem on the stage. It tells its board where the finger is, and goes where the board lets it fall.
public sealed class GamePiece : GameComponent
{
    const float ChosenScale = 1.15f, ChosenTime = 0.1f;
    const float ShakeTime = 0.4f, ShakeAngle = 16;
    const int HeadShakes = 2;

    [Designer] int score;
    /// Shown while the player has chosen it.
    [Designer] SceneObject? glow;

    GameGrid board;
    Tween move, lift;

    public int Score => score;
    public int X { get; private set; }
    public int Y { get; private set; }
    public PieceType Type { get; private set; }
    public ColorPiece? ColorComponent { get; private set; }

    internal void Init(GameGrid board, int x, int y, Gem gem)
    {
        (this.board, X, Y, Type) = (board, x, y, gem.Type);
        ColorComponent = GetComponent<ColorPiece>();
        if (gem.IsColored) ColorComponent.Alive()?.SetColor(gem.Color);
    }

    /// Belongs there from now on, and arrives after a time.
    internal void Move(int newX, int newY, float time)
    {
        (X, Y) = (newX, newY);
        move.Stop();
        move = Tween.Position(Transform, board.GetWorldPosition(newX, newY), (time, Ease.Linear));
    }

    /// The way to a place where it can't stay: it shakes its head, and goes back.
    internal void Lean(int x, int y, float time)
    {
        move.Stop();
        move = Tween.Position(Transform, board.GetWorldPosition(x, y), (time, Ease.Linear)).OnComplete(() =>
        {
            Move(X, Y, time);
            Tween.Custom(0, HeadShakes, (ShakeTime, Ease.Linear), Turn, this);
        });

        void Turn(float now) => Transform.LocalEulerAngles = new(0, 0, ShakeAngle * MathF.Sin(now * MathF.Tau));
    }

    internal void SetChosen(bool isChosen)
    {
        glow.Alive()?.SetActive(isChosen);
        lift.Stop();
        lift = Tween.Scale(Transform, isChosen ? ChosenScale : 1, ChosenTime);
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
