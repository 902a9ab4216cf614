using Orvane.UI;

namespace Orvane;

/// The window of a dialog: as many buttons as there are answers with a text.
public class DialogWindow : GameComponent
{
    const float PopTime = 0.2f;

    [Designer] Transform panel;
    [Designer] Text title;
    [Designer] Text message;

    /// The last one stands out; a single answer uses it.
    [Designer] Button[] buttons;

    /// Covers the rest of the screen.
    [Designer] Button outside;

    /// Pops up, also while the game's time stands still.
    protected override void OnEnabled()
    {
        Tween.StopAll(panel);
        panel.SetScale(0);
        outside.SceneObject.SetActive(false);
        outside.SceneObject.Come();
        Tween.Scale(panel, 1, new(PopTime) { Ease = Ease.OutBack, Unscaled = true });
    }

    internal void Show(MobileDialog dialog, (string Text, Action Answer)[] answers)
    {
        title.Value = dialog.title;
        message.Value = dialog.message;
        if (dialog.touchOutSide) outside.OnClick.Add(dialog.Dismiss);
        answers = Array.FindAll(answers, static answer => answer.Text != "");
        var unused = buttons.Length - answers.Length;
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].SceneObject.SetActive(i >= unused);
            if (i < unused) continue;
            var (text, answer) = answers[i - unused];
            buttons[i].SceneObject.GetComponentInChildren<Text>()!.Value = text;
            buttons[i].OnClick.Add(answer);
        }
    }
}
