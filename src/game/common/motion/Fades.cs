namespace Lavafall;

/// How a thing comes and goes that no cloud and no blast covers: nobody believes that it is there, or gone, at once.
static class Fades
{
    const float Seconds = 0.25f;

    /// It is switched on, and touches others, at once.
    internal static void FadeIn(this SceneObject thing)
    {
        thing.SetActive(true);
        foreach (var part in thing.GetComponentsInChildren<Renderer>())
        {
            var alpha = part.Alpha;
            part.Alpha = 0;
            Tween.Alpha(part, alpha, Seconds);
        }
    }

    /// With all that it shows. Then it is switched off.
    internal static void FadeAway(this SceneObject thing)
    {
        foreach (var part in thing.GetComponentsInChildren<Renderer>()) Tween.Alpha(part, 0, Seconds);
        Tween.Delay(Seconds, () => thing.SetActive(false), thing);
    }

    /// To nothing. Then it is switched off.
    internal static Tween ShrinkAway(this SceneObject thing, TweenOptions how) =>
        Tween.Scale(thing.Transform, 0, how).OnComplete(() => thing.SetActive(false));
}
