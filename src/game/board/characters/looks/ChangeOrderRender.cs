namespace Orvane.SceneFlow;

/// Gives pictures another sorting order at one moment of a level.
public abstract class ChangeOrderRender : GameComponent
{
    [Designer] List<OrderRenderer> renderers = [];

    public void ChangeOrder()
    {
        foreach (var one in renderers) one.renderer.SortingOrder = one.order;
    }
}

/// A picture and the sorting order that it gets.
public class OrderRenderer
{
    [Designer] public Renderer renderer;
    [Designer] public int order;
}

/// When its character has died.
public sealed class ChangeOrderRenderCharacterWhenLose : ChangeOrderRender;

/// When the popup of a won or lost level opens, to stand before its backdrop.
public abstract class ChangeOrderRenderEndGame : ChangeOrderRender
{
    [Designer] ScriptableEventNoParam showWinPopupEvent;
    [Designer] ScriptableEventNoParam showLosePopupEvent;

    protected override void OnStarted()
    {
        Listen(showWinPopupEvent, ChangeOrder);
        Listen(showLosePopupEvent, ChangeOrder);
    }
}

public sealed class ChangeOrderRenderCharacterEndGame : ChangeOrderRenderEndGame;
public sealed class ChangeOrderRenderSpriteRenderEndGame : ChangeOrderRenderEndGame;
public sealed class ChangeOrderFxEndGame : ChangeOrderRenderEndGame;
