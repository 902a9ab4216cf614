namespace Orvane.UI;

/// Lets the safe-area component of its object follow the screen: it is turned, or shared with another program.
public class RuntimeSafeAreaUpdater : CacheGameComponent<ISafeAreaUpdatable>
{
    Rect applied;

    protected override void OnStarted() => Apply();

    protected override void Tick()
    {
        if (applied != Screen.SafeArea) Apply();
    }

    void Apply()
    {
        applied = Screen.SafeArea;
        component.UpdateRect();
    }
}
