namespace Lavafall;

/// A hint that nobody needs at the first try: its object shows only once the player has begun this level anew.
public sealed class AfterLoss : GameComponent
{
    [Designer] IntVariable timeRetryLevel;
    /// The hint would come too early before this one has been pulled, and so many seconds after it.
    [Designer] PinNormal? pin;
    [Designer] float seconds;

    protected override void OnCreated()
    {
        if (timeRetryLevel.Value == 0) SceneObject.SetActive(false);
        else if (pin != null)
        {
            // It stays on, so that whoever puts it away before its time does so for good.
            var size = Transform.LocalScale;
            Transform.LocalScale = Vector3.Zero;
            pin.ActionClick += _ => After(seconds, () => Transform.LocalScale = size);
        }
    }
}
