namespace Lavafall;

/// The line that tells which thing to tap next. It comes from the left and goes back there.
public sealed class PickItemLevelUIController : GameComponent
{
    const float SlideSeconds = 0.5f, WidthOfCanvas = 0.8f, HeightOfCanvas = 0.2f, Above = 0.25f;

    [Designer] UIRect canvas;
    [Designer] LocaleTextComponent guideText;
    [Designer] List<LocaleText> listLocaleTexts = [];

    readonly List<Tween> tweens = [];
    Vector2 canvasSize;
    Vector3 rest;

    protected override void OnCreated()
    {
        ChooseLevel4Controller.showGuideText += Show;
        ChooseLevel4Controller.hideGuideText += Hide;
        guideText.SceneObject.SetActive(false);
    }

    /// By now the interface has its size.
    protected override void OnStarted()
    {
        canvasSize = canvas.Rect.Size;
        var place = (UIRect)guideText.Transform;
        place.SizeDelta = canvasSize * new Vector2(WidthOfCanvas, HeightOfCanvas);
        place.LocalPosition = rest = place.LocalPosition with { Y = Above * canvasSize.Y };
    }

    protected override void OnDestroyed()
    {
        CommonUtil.StopAllTweens(tweens);
        ChooseLevel4Controller.showGuideText -= Show;
        ChooseLevel4Controller.hideGuideText -= Hide;
    }

    public void Show(int index)
    {
        CommonUtil.StopAllTweens(tweens);
        // Who taps early has sent the last one back from halfway.
        guideText.Transform.LocalPosition = rest;
        guideText.Variable = listLocaleTexts[index];
        UIUtil.SlideHorizontal(guideText, tweens, canvasSize, SlideSeconds, Direction.Left);
    }

    public void Hide()
    {
        CommonUtil.StopAllTweens(tweens);
        UIUtil.SlideOutHorizontal(guideText, tweens, canvasSize, SlideSeconds, Direction.Left).Forget();
    }
}
