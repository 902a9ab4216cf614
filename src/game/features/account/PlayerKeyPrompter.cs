using Lavafall.Engine;
using Orvane.Services;
using Orvane.UI;

namespace Orvane.SignIn;

/// Opens the platform's prompt over whatever is on the screen.
public class PlayerKeyPrompter : GameComponent
{
    [Designer] string popup = "PlayerKeyPopup";

    protected override void WhenStarted() => PlayerKeyPrompt.Ask = Ask;
    protected override void WhenDestroyed() => PlayerKeyPrompt.Ask = null;

    async Task<string?> Ask()
    {
        PlayerKeyView? view = null;
        await PopupContainer.Find("PersistentPopupContainer")!
            .PushWhenFree<PlayerKeyPopup>(popup, shown => view = shown.View);
        return view == null ? null : await view.Answer;
    }
}
