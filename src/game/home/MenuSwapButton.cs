/*
 * Init remembers how the tab looks at rest, wires the tap and sets the first look, so it has to
 * come before the other calls. Every later change goes through Show, which works out the whole
 * look from those remembered values.
 */
namespace Orvane.SceneFlow;

/// The look of a tab: the chosen one is wider and higher than the others, with a larger picture and name.
public class MenuSwapButton : GameComponent
{
    [Designer] Image bg;
    [Designer] Button buttonClick;
    [Designer] UIRect icon;
    [Designer] Text textDetail;

    /// Of its letters, on the chosen tab and on the others.
    [Designer] float sizeClicked = 44, sizeUnclicked = 42;
    [Designer] float clickedButtonScale = 1.2f, clickedButtonMoveY = 10, clickeBackgoundScaleY = 1.4f;

    readonly List<Tween> tweens = [];
    /// <summary>
    /// Show measures from these and not from the current look, so repeated choices don't add up.
    /// </summary>
    Vector2 defaultButtonPosition;
    Vector3 defaultButtonScale;
    float defaultBackGroundHeight;

    UIRect Background => (UIRect)bg.Transform;

    /// <summary>
    /// Call it once: a second call would take the current look for the one at rest and add the
    /// action again.
    /// </summary>
    public void Init(Action actionClick, float width, Sprite backgroundSprite, bool isClicked)
    {
        (defaultButtonPosition, defaultButtonScale) = (icon.AnchoredPosition, icon.LocalScale);
        defaultBackGroundHeight = Background.SizeDelta.Y;
        buttonClick.OnClick.Add(actionClick);
        Show(isClicked, 0, width, backgroundSprite);
    }

    public void SetVisualClick(float timeTransition, float width, Sprite backgroundSprite) =>
        Show(true, timeTransition, width, backgroundSprite);

    public void SetVisualUnclick(float timeTransition, float width, Sprite backgroundSprite) =>
        Show(false, timeTransition, width, backgroundSprite);

    public void EnableButton(bool isEnable) => buttonClick.Interactable = isEnable;

    void Show(bool isClicked, float seconds, float width, Sprite backgroundSprite)
    {
        // A change may come while the last still runs; two tweens would then pull at the same
        // size.
        CommonUtil.StopAllTweens(tweens);
        tweens.Clear();
        // The width comes ready from the caller; only the height grows here, with the default
        // factor from 100 to 140.
        var size = new Vector2(width, defaultBackGroundHeight * (isClicked ? clickeBackgoundScaleY : 1));
        var scale = defaultButtonScale * (isClicked ? clickedButtonScale : 1);
        bg.Sprite = backgroundSprite;
        textDetail.FontSize = isClicked ? sizeClicked : sizeUnclicked;
        icon.AnchoredPosition = defaultButtonPosition + new Vector2(0, isClicked ? clickedButtonMoveY : 0);
        // Only size and scale glide. Zero seconds, as from Init, sets them at once.
        if (seconds > 0)
        {
            tweens.Add(Tween.SizeDelta(Background, size, new(seconds)));
            tweens.Add(Tween.Scale(icon, scale, new(seconds)));
        }
        else (Background.SizeDelta, icon.LocalScale) = (size, scale);
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);
}
