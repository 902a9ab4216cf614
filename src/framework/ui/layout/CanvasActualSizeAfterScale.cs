namespace Orvane.SceneFlow;

/// Tells the sizes of the popups' canvas and of the safe area, once the canvas has been laid out.
public class CanvasActualSizeAfterScale : GameComponent
{
    [Designer] UIRect popupCanvas;
    [Designer] Vector2Variable actualPopupCanvasSize;
    [Designer] Vector2Variable actualSafeAreaSize;

    protected override void OnCreated() => After(0.3f, Measure);

    void Measure()
    {
        actualPopupCanvasSize.Value = popupCanvas.Size;
        actualSafeAreaSize.Value = Screen.SafeArea.Size * popupCanvas.Size / new Vector2(Screen.Width, Screen.Height);
    }
}
