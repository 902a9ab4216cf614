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
