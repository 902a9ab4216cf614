namespace Orvane.SceneFlow;

/// When the popup of a won or lost level opens, to stand before its backdrop.
public abstract class ChangeOrderRenderEndGame : ChangeOrderRender
{
    [Designer] ScriptableEventNoParam showWinPopupEvent, showLosePopupEvent;

    protected override void OnStarted() => Listen(showWinPopupEvent, showLosePopupEvent, ChangeOrder);
}

public sealed class ChangeOrderRenderCharacterEndGame : ChangeOrderRenderEndGame;
public sealed class ChangeOrderRenderSpriteRenderEndGame : ChangeOrderRenderEndGame;
public sealed class ChangeOrderFxEndGame : ChangeOrderRenderEndGame;
