namespace Orvane.UI;

/// Tells the player something over whatever is there. Touches go through it: the next one, wherever it lands, does what it
/// means there and takes this away.
public abstract class UntilTouched : GameComponent
{
    [Designer] protected CanvasGroup group;

    /// Without a touch it goes by itself after so many seconds.
    [Designer] protected float secondsToStay = float.PositiveInfinity;

    /// Who looks at it reads nothing behind it, and nothing opens there.
    [Designer] bool hidesAll;

    [PerGame] static readonly List<UntilTouched> shown = [];

    /// Whoever hasn't been asked waits for his turn.
    public static bool IsShown => shown.Count > 0;

    internal static bool IsAllHidden => shown.Exists(static one => one.hidesAll);

    protected override void OnCreated() => shown.Add(this);
    protected override void OnDestroyed() => shown.Remove(this);

    protected override void Tick()
    {
        secondsToStay -= Time.Delta;
        if (Pointer.WentDown && !IsOwnButton(Pointer.InterfaceAt(Pointer.Position)) || secondsToStay <= 0) Go();
    }

    protected virtual float FadeTime => 0.25f;

    /// A touch there has its own meaning.
    protected virtual bool IsOwnButton(SceneObject? touched) => false;

    protected void Go()
    {
        if (!Enabled) return;
        Enabled = false;
        Tween.Custom(group.Alpha, 0, FadeTime, alpha => group.Alpha = alpha, group).OnComplete(SceneObject.Destroy);
        Leave();
    }

    protected virtual void Leave() { }
}
