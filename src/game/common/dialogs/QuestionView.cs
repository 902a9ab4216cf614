namespace Orvane.UI;

public class QuestionPopup : Popup<QuestionView>;

/// A question to be answered with yes or no.
public class QuestionView : View
{
    [Designer] LocaleTextComponent localeMessage, localeYes;
    [Designer] Button buttonYes, buttonNo;
    Action? _actionYes, _actionNo;

    public override Task Initialize()
    {
        buttonYes.OnClick.Add(OnButtonYesPressed);
        buttonNo.OnClick.Add(OnButtonNoPressed);
        return Task.CompletedTask;
    }

    /// `args` take the places of {0}, {1} and so on.
    public void SetMessage(LocaleText message, params string[] args)
    {
        localeMessage.Show(message, args);
    }

    public void SetLocaleButtonYes(LocaleText label) => localeYes.Variable = label;

    /// The answer's one is called once, when the question is gone.
    public void SetAction(Action? yes, Action? no) => (_actionYes, _actionNo) = (yes, no);

    public void OnButtonYesPressed() => Answer(() => C.CallActionClean(ref _actionYes));
    public void OnButtonNoPressed() => Answer(() => C.CallActionClean(ref _actionNo));

    void Answer(Action answer)
    {
        PlaySoundClose();
        ClosePopup(answer);
    }
}
