using Lavafall.Engine;

namespace Orvane.LevelSystem;

/// The edges of the screen flash twice at the start of a level, as a warning.
public sealed class VignetteFullScreenEffect : EngineComponent
{
    const int ThereAndBackTwice = 4;

    [Designer] Image dangerVignetteImage;

    Tween tween;

    protected override void WhenStarted()
    {
        dangerVignetteImage.Color = dangerVignetteImage.Color with { A = 0 };
        dangerVignetteImage.SceneObject.SetActive(true);
        tween = Tween.Alpha(dangerVignetteImage, 1, new(1) { Cycles = ThereAndBackTwice, CycleMode = CycleMode.Yoyo })
            .OnComplete(() => dangerVignetteImage.SceneObject.SetActive(false));
    }

    protected override void WhenDestroyed() => tween.Stop();
}
