using Extension = Orvane.SceneFlow.Extension;

namespace Lavafall;

/// One of the cards on the jester's table. It turns, flies and vanishes as the CardController says, and tells it when the
/// player touches it.
public sealed class CardJokerItem : GameComponent
{
    const float SecondsToDeal = 0.6f, Aside = 0.5f;

    /// On the card's own object, so that a touch finds the card where it is seen.
    [Designer] SpriteRenderer render;
    [Designer] ParticleSystem smokeFx;
    [Designer] float secondsUntilDealt = 2;

    Sprite backsignSprite;
    Sprite? defaultSprite;
    Vector3 defaultScale;
    Transform cardTransform;
    Action<CardJokerItem>? actionClick;
    bool isBackSign, canClick;
    /// It lies open on the table, and nobody has shuffled yet.
    bool isShown;

    public bool IsJokerCard { get; private set; }

    protected override void OnCreated()
    {
        cardTransform = render.Transform;
        defaultScale = cardTransform.LocalScale;
        smokeFx.SceneObject.SetActive(false);
    }

    protected override void OnStarted() => After(secondsUntilDealt, () => Appear(SecondsToDeal));

    protected override void OnPointerPress(PointerEvent pointer)
    {
        if (canClick) actionClick?.Invoke(this);
        else if (isShown) Tween.ShakePosition(cardTransform, new(0.16f, 0.08f, 0), 0.35f);
    }

    /// Nobody sees it yet.
    public void Init(Sprite sprite, Sprite backsignSprite, Action<CardJokerItem> actionClick)
    {
        (defaultSprite, this.backsignSprite, this.actionClick) = (sprite, backsignSprite, actionClick);
        render.Sprite = sprite;
        render.Color = Color.White with { A = 0 };
        canClick = false;
    }

    public void SetIsJokerCard() => IsJokerCard = true;
    public void SetCanClick(bool canClick) => this.canClick = canClick;

    public void Appear(float timeAppear)
    {
        isShown = true;
        render.Color = Color.White with { A = 0 };
        Tween.Color(render, Color.White, timeAppear);
        Puff();
    }

    public void Disappear()
    {
        render.Color = Color.White with { A = 0 };
        Puff();
    }

    /// Into a pocket.
    public void Vanish(float seconds) =>
        Tween.Scale(cardTransform, 0, (seconds, Ease.InBack)).OnComplete(() => SceneObject.SetActive(false));

    /// A whole turn takes twice the time.
    public void Flip(float timeFlip)
    {
        isShown = false;
        cardTransform.LocalScale = defaultScale;
        Tween.ScaleX(cardTransform, 0, timeFlip).OnComplete(() =>
        {
            isBackSign = !isBackSign;
            render.Sprite = isBackSign ? backsignSprite : defaultSprite;
            Tween.ScaleX(cardTransform, defaultScale.X, timeFlip);
        });
    }

    /// `direction` is the side to which it makes room.
    public void ScaleObject(int direction, float scaleValue, float timeScale)
    {
        Tween.Scale(cardTransform, scaleValue, timeScale);
        defaultScale = new(scaleValue);
        if (direction != 0) Tween.PositionX(cardTransform, Transform.Position.X + direction * Aside, timeScale);
    }

    public void SwapToPosition(Vector3 endPos, bool isUp, float swapOffset, float timeSwap)
    {
        var start = cardTransform.Position with { Z = 0 };
        var bend = start + new Vector3(0, isUp ? swapOffset : -swapOffset, 0);
        Tween.Custom(0, 1, timeSwap, way =>
        {
            cardTransform.Position = Extension.QuadraticLerp(start, bend, endPos with { Z = 0 }, way);
            Spectacle.Tell(ESight.Harmless, cardTransform.Position2D);
        }, this);
    }

    /// Into somebody's hand, whom it follows from then on.
    public void MoveToTransform(Transform transform, float offset, float timeMove, float scale,
        Action? ActionMoveComplete)
    {
        Transform.SetParent(transform);
        var (start, size) = (cardTransform.LocalPosition, cardTransform.LocalScale.X);
        var bend = start + new Vector3(0, offset, 0);
        Tween.Custom(0, 1, timeMove, way =>
        {
            cardTransform.LocalPosition = Extension.QuadraticLerp(start, bend, Vector3.Zero, way);
            cardTransform.LocalScale = new(float.Lerp(size, scale, way));
        }, this).OnComplete(() => ActionMoveComplete?.Invoke());
    }

    void Puff()
    {
        smokeFx.SceneObject.SetActive(true);
        smokeFx.Play();
    }
}
