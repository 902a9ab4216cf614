namespace Orvane.SceneFlow;

/// On boards where rooms are furnished the element never comes.
public class UIPreventSlideTransitionDecor : UIPreventSlideTransition
{
    public override bool isPrevent() => true;
}
