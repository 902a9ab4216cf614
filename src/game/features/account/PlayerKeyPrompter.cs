/*
 * Fills the static PlayerKeyPrompt.Ask while this component lives. Ask pushes the key popup into
 * the persistent container and returns the answer of its view, or false if none was shown.
 */
namespace Orvane.SignIn;

/// Opens the platform's prompt over whatever is on the screen.
public class PlayerKeyPrompter : GameComponent
{
    [Designer] string popup = "PlayerKeyPopup";

    protected override void OnStarted() => PlayerKeyPrompt.Ask = Ask;
    protected override void OnDestroyed() => PlayerKeyPrompt.Ask = null;

    async Task<bool> Ask()
    {
        PlayerKeyView? view = null;
        await PopupContainer.Find("PersistentPopupContainer")!
            .PushWhenFree<PlayerKeyPopup>(popup, shown => view = shown.View);
        return view != null && await view.Answer;
    }
}
