/*
 * Switches between a choice and an entry field, and changes the platform's key by Renew or by Use
 * with the typed text. Both go through Change, which blocks the view while it waits; on a failure
 * it tells the player and leaves the popup open for another try. Whoever opened the popup awaits
 * Answer: true after a change, false when the popup is destroyed before that.
 */
using Lavafall.Online;

namespace Orvane.UI;

public class PlayerKeyPopup : Popup<PlayerKeyView>;

/// Where the player takes a new key or gives that of another computer. The platform asks him for it, and in the settings
/// he can change it: the same screen with other words.
public class PlayerKeyView : View
{
    [Designer] SceneObject choice, entry, block;
    [Designer] Button buttonNew, buttonOther, buttonBack, buttonUse;
    [Designer] InputField inputKey;
    [Designer] string popupNotification = "NotificationPopup";
    [Designer] LocaleText localeUnknownKey, localeFailed;
    readonly TaskCompletionSource<bool> answer = new();

    /// False when he has left everything as it was.
    public Task<bool> Answer => answer.Task;

    string? Typed => Secret.ReadPlayerKey(inputKey.Text);

    public override Task Initialize()
    {
        buttonNew.OnClick.Add(() => Change(key => key.Renew()).Forget());
        buttonOther.OnClick.Add(() => Show(isEntry: true));
        buttonBack.OnClick.Add(() => Show(isEntry: false));
        // Typed is read anew at the press; the button is interactable only while it isn't null.
        buttonUse.OnClick.Add(() => Change(key => key.Use(Typed!)).Forget());
        inputKey.OnChanged.Add(_ => ShowWhetherValid());
        Show(isEntry: false);
        return Task.CompletedTask;
    }

    /// <summary>
    /// After a success the answer is already set and this does nothing; otherwise it frees whoever
    /// still waits.
    /// </summary>
    protected override void OnDestroyed() => answer.TrySetResult(false);

    void Show(bool isEntry)
    {
        choice.SetActive(!isEntry);
        entry.SetActive(isEntry);
        if (isEntry) inputKey.Activate();
        ShowWhetherValid();
    }

    void ShowWhetherValid() => buttonUse.Interactable = Typed != null;

    async Task Change(Func<IPlayerKey, Task> how)
    {
        block.Come();
        LocaleText? trouble = null;
        try { await how(OutsideServices.Platform.Key!); }
        catch (Exception failure) when (failure is OnlineException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The player's key stays as it is: {failure.Message}");
            trouble = failure is OnlineException { Failure: OnlineFailure.Missing } ? localeUnknownKey : localeFailed;
        }
        // The popup may have been destroyed during the await, and its block with it.
        if (this == null) return;
        block.Go();
        if (trouble != null)
        {
            await PopupContainer.Of(Transform)!.Tell(popupNotification, trouble);
            return;
        }
        PlaySoundClose();
        ClosePopup(() => answer.TrySetResult(true));
    }
}
