namespace Lavafall;

/// Lies over a board while something is explained there. The tap that puts the explanation away reaches nothing behind it,
/// however long the finger stays down.
public sealed class TapToContinue : GameComponent
{
    /// Whoever taps just as it comes has meant something else.
    const float SecondsToNotice = 0.35f;

    [Designer] Image pane;

    float noticedAt = float.PositiveInfinity, endsAt = float.PositiveInfinity;

    public event Action? Tapped;

    /// A tap puts it away, also while it still comes.
    internal bool IsClickable => !IsLeaving && Time.Now >= noticedAt;

    bool IsLeaving => !float.IsPositiveInfinity(endsAt);

    public void Cover()
    {
        pane.CatchesPointer = true;
        noticedAt = Time.Now + SecondsToNotice;
    }

    /// Its object is gone after so many seconds, and when the finger is up.
    public void Leave(float seconds) => endsAt = Time.Now + seconds;

    protected override void Tick()
    {
        if (IsClickable && Pointer.WentDown) Tapped?.Invoke();
        if (!IsLeaving || Pointer.IsHeld) return;
        pane.CatchesPointer = false;
        if (Time.Now >= endsAt) SceneObject.Destroy();
    }
}
