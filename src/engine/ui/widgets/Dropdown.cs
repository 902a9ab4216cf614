/*
 * Shows the chosen option in a label and lets the player pick another from a list. Open lays a
 * curtain over the interface, lifts the list above it and copies the row template for the options;
 * Close undoes all of that. The curtain also serves as the open state. A choice by row or key goes
 * through Value, which raises OnChanged, while SetSilently only stores and shows it.
 */
namespace Lavafall.Engine;

/// One of several texts, chosen from a list that opens over everything else. The row is a template inside the list.
public sealed class Dropdown : Widget
{
    [Designer] readonly List<string> options = [];
    [Designer] int value;
    [Designer] Text label;
    [Designer] UIRect list;
    [Designer] Button row;
    [Designer] readonly BoundCalls<int> onChanged = new();

    readonly List<Button> rows = [];
    SceneObject? curtain;

    public BoundCalls<int> OnChanged => onChanged;
    public bool IsOpen => curtain != null;

    /// Fill it before the list is opened.
    public IList<string> Options => options;

    public int Value
    {
        get => value;
        set
        {
            // An unchanged value returns before the range check: setting 0 where it is 0 passes
            // even without options, while SetSilently(0) then throws.
            if (this.value == value) return;
            SetSilently(value);
            onChanged.Invoke(value);
        }
    }

    public void SetSilently(int index)
    {
        if (index < 0 || index >= options.Count)
            throw new ArgumentOutOfRangeException(nameof(index), index, $"{Name} has {options.Count} options.");
        value = index;
        Show();
    }

    protected internal override void OnEnabled()
    {
        row.SceneObject.SetActive(false);
        list.SceneObject.SetActive(false);
        Show();
    }

    protected internal override void OnDisabled()
    {
        Close();
        base.OnDisabled();
    }

    protected internal override void OnPointerClick(PointerEvent pointer)
    {
        if (!IsInteractable) return;
        if (IsOpen) Close();
        else Open();
    }

    internal override bool TakeKey(Key key, KeyModifiers with)
    {
        // While the list is closed, Escape, Enter and Space aren't taken. Up and Down work either
        // way, and at the first or last option they are taken but change nothing. Without options,
        // Clamp would get -1 as its upper bound and throw, hence the count.
        if (IsOpen && key is Key.Escape or Key.Enter or Key.Space) Close();
        else if (key is Key.Up or Key.Down && options.Count > 0)
            Value = Math.Clamp(value + (key == Key.Up ? -1 : 1), 0, options.Count - 1);
        else return false;
        return true;
    }

    public void Open()
    {
        if (IsOpen) return;
        curtain = MakeCurtain();
        list.SceneObject.SetActive(true);
        // One above the curtain's 100, or the curtain would lie over the rows.
        Lift(list.SceneObject, 101);
        for (var i = 0; i < options.Count; i++) rows.Add(MakeRow(i));
    }

    public void Close()
    {
        if (!IsOpen) return;
        curtain.Alive()?.Destroy();
        curtain = null;
        foreach (var one in rows) one.SceneObject.Destroy();
        rows.Clear();
        // Lift adds a new Canvas at the next opening, so this one has to go.
        list.SceneObject.GetComponent<Canvas>().Alive()?.Destroy();
        list.SceneObject.SetActive(false);
    }

    Button MakeRow(int index)
    {
        var copy = row.SceneObject.Copy(row.Transform.Parent).GetComponent<Button>()!;
        // The copy comes from a template that OnEnabled switched off, so inactive objects must be
        // searched as well.
        copy.SceneObject.GetComponentInChildren<Text>(includeInactive: true)!.Value = options[index];
        copy.OnClick.Add(() =>
        {
            // Closing first means that listeners of OnChanged find the list shut and may open it
            // again.
            Close();
            Value = index;
        });
        copy.SceneObject.SetActive(true);
        return copy;
    }

    /// Over the whole screen, so that a touch beside the list closes it and does nothing else.
    SceneObject MakeCurtain()
    {
        // Climbs to the outermost interface rectangle, so that the curtain isn't confined to the
        // dropdown's own parent.
        var root = Transform;
        while (root.Parent is UIRect above) root = above;
        var cover = new SceneObject("curtain", root);
        ((UIRect)cover.Transform).Fill();
        cover.AddComponent<Image>().Color = Color.Clear;
        var button = cover.AddComponent<Button>();
        button.AnswersEscape = true;
        button.OnClick.Add(Close);
        Lift(cover, 100);
        return cover;
    }

    static void Lift(SceneObject what, int order)
    {
        var canvas = what.AddComponent<Canvas>();
        (canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, Canvas.OverlayLayer, order);
    }

    /// <summary>
    /// Without options, or when they have become fewer than the value needs, the label is empty.
    /// </summary>
    void Show() => label.Value = value < options.Count ? options[value] : "";
}
