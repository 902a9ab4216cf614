using System.Collections;

namespace Orvane;

/// Waits to yield inside a routine, or to start on their own.
public static class Routine
{
    public static IEnumerator WaitForFrames(int frameCount)
    {
        for (; frameCount > 0; frameCount--) yield return null;
    }

    public static IEnumerator WaitFor(float seconds) => WaitFor(seconds, TimeMode.Normal);
    public static IEnumerator WaitForUnscaled(float seconds) => WaitFor(seconds, TimeMode.Unscaled);

    static IEnumerator WaitFor(float seconds, TimeMode mode)
    {
        for (var waited = 0.0; waited < seconds; waited += App.DeltaTime(mode)) yield return null;
    }
}
