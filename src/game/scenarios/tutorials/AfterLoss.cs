namespace Lavafall;

/// A hint that few need at the first try: its object shows only once the player has begun this level anew, or when he has never
/// done what it shows.
public sealed class AfterLoss : GameComponent
{
    [Designer] IntVariable timeRetryLevel;
    [Designer] BoolVariable? isKnown;
    /// The hint would come too early before this one has been moved, if one is named, and so many seconds after that or
    /// after the beginning.
    [Designer] Pin? pin;
    [Designer] float seconds;

    Vector3 size;
    bool isWaiting;

    protected override void OnCreated()
    {
        if (timeRetryLevel.Value == 0 && isKnown is not { Value: false }) SceneObject.SetActive(false);
        else if (pin != null || seconds > 0)
        {
            // It stays on, so that whoever puts it away before its time does so for good.
            (size, isWaiting) = (Transform.LocalScale, true);
            Transform.LocalScale = Vector3.Zero;
        }
    }

    protected override void Tick()
    {
        if (!isWaiting || pin is { IsMove: false }) return;
        isWaiting = false;
        // It leads nobody on where all is lost.
        After(seconds, () => { if (!Spectacle.IsCauseLost) Transform.LocalScale = size; });
    }
}
