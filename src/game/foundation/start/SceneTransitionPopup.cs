using Lavafall.Engine;

namespace Orvane.UI;

/// The curtain that hides a change of scenes. Whoever changes the scene pushes it before.
public class SceneTransitionPopup : Popup<SceneTransitionView>
{
    const string Key = "SceneTransitionPopup";

    /// Done when nothing of the old scene can be seen.
    public static async Task Cover(bool isOpen = false)
    {
        if (PopupContainer.Find("PersistentPopupContainer") is not { } container) return;
        await container.Push<SceneTransitionPopup>(Key, playAnimation: false, Key,
            onLoad: (_, popup) => popup.view.Setup(isOpen)).Task;
    }
}

/// It opens by itself after a moment.
public class SceneTransitionView : View
{
    [Designer] readonly float fadeDuration = 0.5f;

    public override Task Initialize() => Task.CompletedTask;

    public void Setup(bool isOpen) => App.Delay(fadeDuration, () => Close().Forget());

    /// While other popups come or go, it has to wait for its turn.
    async Task Close()
    {
        await Frames.Until(() => this == null || PopupHelper.Close(Transform, playAnimation: false) != null);
    }
}
