namespace Lavafall;

/// Lies over a board while something is explained there. The tap that puts the explanation away reaches nothing behind it,
/// however long the finger stays down.
public sealed class TapToContinue : GameComponent
{
    [Designer] Image pane;

    float endsAt = float.PositiveInfinity;

    public event Action? Tapped;

    /// All has come, and a tap puts it away.
    internal bool IsClickable { get; private set; }

    bool IsLeaving => !float.IsPositiveInfinity(endsAt);

    public void Cover() => pane.CatchesPointer = true;

    public void AwaitTap() => IsClickable = !IsLeaving;

    /// Its object is gone after so many seconds, and when the finger is up.
    public void Leave(float seconds)
    {
        IsClickable = false;
        endsAt = Time.Now + seconds;
    }

    protected override void Tick()
    {
        if (IsClickable && Pointer.WentDown) Tapped?.Invoke();
        if (!IsLeaving || Pointer.IsHeld) return;
        pane.CatchesPointer = false;
        if (Time.Now >= endsAt) SceneObject.Destroy();
    }
}
