/*
 * Lets the player edit one line of text. The text, caret and selection live in a TextEdit; the
 * label, caret and selection objects only picture them, and Show brings them up to date after an
 * edit or a move. Keys, typed text and the clipboard change the text through Change, which raises
 * OnChanged, while setting Text from code raises nothing. Losing the focus raises OnEndEdit.
 */
namespace Lavafall.Engine;

/// One line that the player can write: with a caret, a selection by finger or keys, and the clipboard.
/// The caret and the selection are objects of its template, beside the text.
public sealed class InputField : Widget
{
    /// <summary>
    /// Half a cycle: the caret is lit this long, then dark as long.
    /// </summary>
    const double BlinkSeconds = 0.53;

    [Designer] Text label;
    [Designer] SceneObject? placeholder;
    [Designer] UIRect? caret, selection;
    [Designer] int limit;

    /// Shows a dot for each letter.
    [Designer] bool isSecret;

    /// Letters that it doesn't take.
    [Designer] string refused = "";
    [Designer] readonly BoundCalls<string> onChanged = new(), onEndEdit = new();
    [Designer] readonly BoundCalls onSelected = new();

    readonly TextEdit edit = new();
    TextRuler? ruler;
    double blinkFrom;

    /// Each letter; the end of writing by Enter or a touch elsewhere; the start of writing.
    public BoundCalls<string> OnChanged => onChanged;
    public BoundCalls<string> OnEndEdit => onEndEdit;
    public BoundCalls OnSelected => onSelected;

    public string Text
    {
        get => edit.Text;
        set
        {
            // Text may be set before OnCreated has run, so the rules must be in place first.
            SetRules();
            edit.Set(value);
            Show();
        }
    }

    /// <summary>
    /// Both copies change together, since SetRules writes the field over the edit's limit again.
    /// </summary>
    public int Limit { get => limit; set => edit.Limit = limit = value; }

    /// Starts writing without a touch.
    public void Activate() => Runtime.Current.Input.Focus.Set(this);

    protected internal override void OnCreated()
    {
        SetRules();
        // The label's own text is only a start value; a text set earlier stays.
        if (edit.Text == "") edit.Set(label.Value);
    }

    void SetRules() => (edit.Limit, edit.Refused) = (limit, refused);

    protected internal override void OnEnabled() => Show();

    private protected override void WhenFocusChanged()
    {
        if (IsFocused) onSelected.Invoke();
        else
        {
            // Without select, this also lets go of the selection before the listeners hear of the
            // end.
            edit.MoveTo(edit.Text.Length);
            onEndEdit.Invoke(edit.Text);
        }
        Show();
    }

    protected internal override void OnPointerPress(PointerEvent pointer)
    {
        base.OnPointerPress(pointer);
        if (!IsInteractable) return;
        Activate();
        edit.MoveTo(PlaceAt(pointer));
        Show();
    }

    protected internal override void OnPointerDrag(PointerEvent pointer)
    {
        // A drag widens the selection from where the press put the caret, and counts only while
        // the field has the focus.
        if (!IsFocused) return;
        edit.MoveTo(PlaceAt(pointer), select: true);
        Show();
    }

    internal override void PressByKey() { }

    internal override void TakeText(string text) => Change(() => edit.Insert(text));

    internal override bool TakeKey(Key key, KeyModifiers with)
    {
        var select = (with & KeyModifiers.Shift) != 0;
        // Control goes first, so with it even the arrows and Backspace end up in TakeCommand,
        // which takes every key.
        if ((with & KeyModifiers.Control) != 0) return TakeCommand(key);
        switch (key)
        {
            case Key.Left: edit.Move(-1, select); break;
            case Key.Right: edit.Move(1, select); break;
            case Key.Home or Key.Up: edit.MoveTo(0, select); break;
            case Key.End or Key.Down: edit.MoveTo(edit.Text.Length, select); break;
            case Key.Backspace: Change(() => edit.Delete(-1)); break;
            case Key.Delete: Change(() => edit.Delete(1)); break;
            // Both keep what was written; Escape doesn't bring back the old text.
            case Key.Enter or Key.Escape: Runtime.Current.Input.Focus.Leave(this); break;
            // True marks the key as taken, so Tab alone is left to the caller.
            default: return key != Key.Tab;                  // letters come as text
        }
        Show();
        return true;
    }

    bool TakeCommand(Key key)
    {
        switch (key)
        {
            case Key.A: edit.SelectAll(); break;
            // A secret text can be neither copied nor cut. The key still counts as taken.
            case Key.C or Key.X when edit.Selected != "" && !isSecret:
                Clipboard.Text = edit.Selected;
                // Inserting nothing puts nothing in place of the selection, and OnChanged is
                // raised as for typing.
                if (key == Key.X) Change(() => edit.Insert(""));
                break;
            case Key.V: Change(() => edit.Insert(Clipboard.Text)); break;
        }
        Show();
        return true;
    }

    void Change(Action how)
    {
        var before = edit.Text;
        // The label is up to date before listeners run, and an edit without effect, such as
        // Backspace in an empty field, raises nothing.
        how();
        Show();
        if (edit.Text != before) onChanged.Invoke(edit.Text);
    }

    /// <summary>
    /// Measures what is shown, not the text itself, as dots and letters differ in width.
    /// </summary>
    int PlaceAt(PointerEvent pointer) =>
        Ruler.IndexAt(Shown, label.Rect.InverseTransformPoint(pointer.WorldPosition).X);

    /// <summary>
    /// One dot for each char, so that an index means the same place in both strings.
    /// </summary>
    string Shown => isSecret ? new('•', edit.Text.Length) : edit.Text;

    TextRuler Ruler => ruler ??= new(label);

    /// <summary>
    /// Asks the field, because the property would make a ruler just to dispose of it.
    /// </summary>
    protected internal override void OnDestroyed() => ruler?.Dispose();

    protected internal override void Tick()
    {
        if (IsFocused && caret != null) caret.SceneObject.SetActive(IsCaretLit);
    }

    /// <summary>
    /// With 0.53, the caret is dark 0.7 seconds after the last Show and lit again after 1.3, as 1.3
    /// % 1.06 is 0.24.
    /// </summary>
    bool IsCaretLit => (Runtime.Current.Clock.UnscaledNow - blinkFrom) % (2 * BlinkSeconds) < BlinkSeconds;

    void Show()
    {
        // Text alone would mean the property here, hence the longer name of the class.
        label.Value = Engine.Text.Plain(Shown);
        placeholder.Alive()?.SetActive(edit.Text == "");
        // Starts the blinking anew, so the caret is lit right after a key or touch.
        blinkFrom = Runtime.Current.Clock.UnscaledNow;
        // Must come before the calls of Place below: it may shift the label, and they count from
        // the label's position.
        KeepCaretInSight();
        if (caret != null)
        {
            caret.SceneObject.SetActive(IsFocused);
            caret.LocalPosition = caret.LocalPosition with { X = Place(edit.Caret) };
        }
        if (selection == null) return;
        var (start, end) = (Place(edit.SelectionStart), Place(edit.SelectionEnd));
        selection.SceneObject.SetActive(IsFocused && end > start);
        selection.Size = selection.Size with { X = end - start };
        // The position is that of the pivot. From 10 to 50 with pivot 0.5, the size is 40 and X is
        // 30.
        selection.LocalPosition = selection.LocalPosition with { X = start + selection.Pivot.X * (end - start) };
    }

    /// Of a letter's start, in the units of the label's parent.
    float Place(int index) => label.Rect.LocalPosition.X + Ruler.WidthTo(Shown, index);

    /// A text longer than its window is shifted; the label hangs at the window's left edge.
    void KeepCaretInSight()
    {
        if (label.Rect.Parent is not UIRect window) return;
        var place = label.Rect.AnchoredPosition;
        // The caret's distance from the window's left edge.
        var at = Place(edit.Caret) - window.Rect.X;
        var room = window.Size.X;
        // Shifts just as far as needed: in a window 200 wide, a caret at 230 moves the label 30 to
        // the left, and one at -15 moves it 15 to the right.
        if (at < 0) place.X -= at;
        else if (at > room) place.X -= at - room;
        // Once the whole text fits, for example after deleting, no shift may remain.
        if (Ruler.WidthTo(Shown, Shown.Length) <= room) place.X = 0;
        label.Rect.AnchoredPosition = place;
    }
}
