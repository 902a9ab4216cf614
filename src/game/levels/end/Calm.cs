namespace Orvane.LevelSystem;

/// For windows that open by themselves: who still hammers at a rock doesn't mean the button that comes to lie under his finger.
/// A single tap that came too early counts a moment later, as `UIButton` remembers it.
static class Calm
{
    const float Seconds = 0.2f;

    /// Its buttons can be used when nobody has touched anything for a moment.
    internal static IEnumerator Await(CanvasGroup window)
    {
        window.Interactable = false;
        try
        {
            for (var calm = 0f; calm < Seconds; calm = Pointer.WentDown ? 0 : calm + Time.UnscaledDelta) yield return null;
        }
        finally { window.Interactable = true; }           // also when the next level has begun
    }
}
