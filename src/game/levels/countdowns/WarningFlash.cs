namespace Orvane.LevelSystem;

/// The edges of the screen flash twice at the start of a level, as a warning.
public sealed class VignetteFullScreenEffect : GameComponent
{
    const int Times = 2;

    [Designer] Image dangerVignetteImage;

    Tween tween;

    protected override void OnStarted() => tween = WarningFlash.Play(dangerVignetteImage, Times);

    protected override void OnDestroyed() => tween.Stop();
}

static class WarningFlash
{
    /// Each time takes two seconds. Afterwards the picture is gone.
    internal static Tween Play(Image edges, int times)
    {
        edges.Color = edges.Color with { A = 0 };
        edges.SceneObject.SetActive(true);
        return Tween.Alpha(edges, 1, new(1) { Cycles = 2 * times, CycleMode = CycleMode.Yoyo })
            .OnComplete(() => edges.SceneObject.SetActive(false));
    }
}
