namespace Orvane.UI;

/// The curtain that hides a change of scenes. Whoever changes the scene pushes it before.
public class SceneTransitionPopup : Popup<SceneTransitionView>
{
    const string Key = "SceneTransitionPopup";

    static PopupContainer? Container => PopupContainer.Find("PersistentPopupContainer");

    /// Also while it opens.
    public static bool IsThere => Container?.Popups.ContainsKey(Key) == true;

    /// Done when nothing of the old scene can be seen.
    public static async Task Cover(bool isOpen = false)
    {
        if (Container is not { } container) return;
        await Frames.Until(() => !container.IsInTransition);
        if (IsThere) return;           // it hides this change, too
        SceneTransitionView? curtain = null;
        await container.Push<SceneTransitionPopup>(Key, playAnimation: false, Key, onLoad: (_, popup) =>
        {
            curtain = popup.view;
            curtain.Setup(isOpen);
        }).Task;
        await Frames.Until(() => curtain == null || curtain.IsShut);
    }
}
