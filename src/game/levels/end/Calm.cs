namespace Orvane.LevelSystem;

/// For windows that open by themselves. Who has just hammered at a rock, or taps his way to the next level, doesn't mean the
/// button that comes to lie under his finger.
static class Calm
{
    const float Seconds = 0.35f;

    /// Until a button counts that shows an ad: nobody gets one for a pin that he was about to pull.
    internal const float BeforeAd = 1;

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
