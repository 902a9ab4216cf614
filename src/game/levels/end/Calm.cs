namespace Orvane.LevelSystem;

/// For windows that open by themselves. Who has just hammered at a rock, or taps his way to the next level, doesn't mean the
/// button that comes to lie under his finger.
static class Calm
{
    const float Seconds = 0.35f;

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
