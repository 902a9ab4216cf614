using Lavafall.Online;

namespace Orvane.UI;

public class PlayerKeyPopup : Popup<PlayerKeyView>;

/// The platform's own prompt. Who is new here gets a key and keeps it; who has played elsewhere gives the one from there.
public class PlayerKeyView : View
{
    [Designer] SceneObject newHere, playedElsewhere;
    [Designer] Text textKey;
    [Designer] Button buttonCopy, buttonKeep, buttonElsewhere, buttonBack, buttonUse;
    [Designer] InputField inputKey;
    readonly TaskCompletionSource<string?> answer = new();
    readonly string newKey = Secret.NewPlayerKey();

    /// Null when the player has given none.
    public Task<string?> Answer => answer.Task;

    public override Task Initialize()
    {
        textKey.Value = KeyLines.Of(newKey);
        buttonCopy.OnClick.Add(() => Clipboard.Text = newKey);
        buttonKeep.OnClick.Add(() => Take(newKey));
        buttonElsewhere.OnClick.Add(() => Show(isNew: false));
        buttonBack.OnClick.Add(() => Show(isNew: true));
        buttonUse.OnClick.Add(() => Take(Secret.ReadPlayerKey(inputKey.Text)!));
        inputKey.OnChanged.Add(_ => ShowWhetherValid());
        Show(isNew: true);
        return Task.CompletedTask;
    }

    protected override void OnDestroyed() => answer.TrySetResult(null);

    void Show(bool isNew)
    {
        newHere.SetActive(isNew);
        playedElsewhere.SetActive(!isNew);
        if (!isNew) inputKey.Activate();
        ShowWhetherValid();
    }

    void ShowWhetherValid() => buttonUse.Interactable = Secret.ReadPlayerKey(inputKey.Text) != null;

    void Take(string key)
    {
        PlaySoundClose();
        ClosePopup(() => answer.TrySetResult(key));
    }
}
