namespace Orvane.UI;

/// Holds the curtain between two scenes: shut for as long as the scene changes, and a moment longer.
public class SceneTransitionView : View
{
    /// So long it stays at least, in real time.
    [Designer] float fadeDuration = 0.5f;
    [Designer] Curtain curtain;

    public bool IsShut => curtain.IsShut;

    public override Task Initialize() => Task.CompletedTask;

    public void Setup(bool isOpen)
    {
        curtain.Close();
        Open().Forget();
    }

    async Task Open()
    {
        await Frames.UnscaledSeconds(fadeDuration);
        await Frames.Until(() => this == null || !SceneLoader.IsChanging);
        if (this == null) return;
        curtain.Open();
        // While other popups come or go, it has to wait for its turn.
        await Frames.Until(() => this == null || curtain.IsAway && PopupHelper.Close(Transform, playAnimation: false) != null);
    }
}
