namespace Orvane.SceneFlow;

/// Put beside a UIElementShowHideTransition, it decides whether the element may come in.
public abstract class UIPreventSlideTransition : GameComponent
{
    public abstract bool isPrevent();
}
