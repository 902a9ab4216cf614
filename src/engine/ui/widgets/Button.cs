namespace Lavafall.Engine;

/// Can be clicked. Look, sound and motion belong to others.
public class Button : Widget
{
    [Designer] readonly BoundCalls onClick = new();
    [Designer] bool answersEscape;

    /// Raised by a tap, by Space or Enter, or by the Escape key.
    public BoundCalls OnClick => onClick;

    /// The Escape key taps it when nothing lies over it: the way out of a popup.
    public bool AnswersEscape { get => answersEscape; set => answersEscape = value; }

    protected internal override void OnPointerClick(PointerEvent pointer) => Click();

    /// Raises the click, if the button can be used.
    public void Click()
    {
        if (IsInteractable) onClick.Invoke();
    }
}
