namespace Orvane.UI;

/// A badge that beats like a heart, so that the player looks at it.
public class NotiIconScale : Scale
{
    /// From the beginning.
    public void PlayScale() => PlayScale(true);
}
