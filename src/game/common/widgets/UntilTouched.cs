namespace Orvane.UI;

/// Tells the player something over whatever is there. Touches go through it: the next one, wherever it lands, does what it
/// means there and takes this away.
public abstract class UntilTouched : GameComponent
{
    const float FadeTime = 0.25f;

    [Designer] protected CanvasGroup group;

    protected override void Tick()
    {
        if (!Pointer.WentDown) return;
        Enabled = false;
        Tween.Custom(group.Alpha, 0, FadeTime, alpha => group.Alpha = alpha, group).OnComplete(SceneObject.Destroy);
        Leave();
    }

    protected virtual void Leave() { }
}
