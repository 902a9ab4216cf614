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
        place.LocalPosition = place.LocalPosition with { Y = Above * canvasSize.Y };
    }

    protected override void OnDestroyed()
    {
        CommonUtil.StopAllTweens(tweens);
        ChooseLevel4Controller.showGuideText -= Show;
        ChooseLevel4Controller.hideGuideText -= Hide;
    }

    public void Show(int index)
    {
        guideText.Variable = listLocaleTexts[index];
        UIUtil.SlideHorizontal(guideText, tweens, canvasSize, SlideSeconds, Direction.Left);
    }

    public void Hide() => UIUtil.SlideOutHorizontal(guideText, tweens, canvasSize, SlideSeconds, Direction.Left).Forget();
}
