namespace Lavafall.Engine;

/// The widget that gets the keys. Tab goes from one to the next, Space and Enter press it.
/// Escape closes what is on top.
sealed class Focus
{
    readonly List<Widget> stops = [];

    internal Widget? Current { get; private set; }

    bool isShown;

    /// The player steers with keys: show where the focus is. Not over a popup that has covered it.
    internal bool IsShown => isShown && Current is { } widget && CanBeReached(widget);

    internal void Press(Key key, KeyModifiers with)
    {
        if (Current is { IsInteractable: true } user && user.TakeKey(key, with)) return;
        switch (key)
        {
            case Key.Tab:
                Step((with & KeyModifiers.Shift) != 0 ? -1 : 1);
                break;
            case Key.Space or Key.Enter when Current is { IsInteractable: true } focused && CanBeReached(focused):
                focused.PressByKey();
                break;
            case Key.Escape:
                Escape();
                break;
        }
    }

    internal void Type(string text)
    {
        if (Current is { IsInteractable: true } writer) writer.TakeText(text);
    }

    internal void Set(Widget? widget, bool shown = false)
    {
        isShown = shown;
        if (ReferenceEquals(Current, widget)) return;
        var before = Current.Alive();
        Current = widget;
        before?.SetFocused(false);
        if (ReferenceEquals(Current, widget)) widget?.SetFocused(true);
    }

    internal void Leave(Widget widget)
    {
        if (ReferenceEquals(Current, widget)) Set(null);
    }

    /// A touch elsewhere ends the focus.
    internal void LeaveUnless(SceneObject? touched)
    {
        if (Current is not null && !ReferenceEquals(Current.SceneObject, touched)) Set(null);
    }

    void Step(int way)
    {
        FindStops();
        if (stops.Count == 0) return;
        var at = Current == null ? -1 : stops.IndexOf(Current);
        var next = at < 0 ? way > 0 ? 0 : stops.Count - 1 : (at + way + stops.Count) % stops.Count;
        Set(stops[next], shown: true);
    }

    void Escape()
    {
        FindStops();
        for (var i = stops.Count - 1; i >= 0; i--)
            if (stops[i] is Button { AnswersEscape: true } way)
            {
                way.PressByKey();
                return;
            }
        Keyboard.AskToLeave();
    }

    /// All widgets that a finger could reach now, in drawing order.
    void FindStops()
    {
        stops.Clear();
        foreach (var item in Runtime.Current.Canvases.Shown().Items)
            if (item.Rect.SceneObject.GetComponentInParent<Widget>() is { TakesFocus: true } widget
                && !stops.Contains(widget)) stops.Add(widget);
        stops.RemoveAll(static widget => !CanBeReached(widget));
    }

    static bool CanBeReached(Widget widget)
    {
        var top = Runtime.Current.Input.Route.FindGraphic(Canvas.ToScreen(widget.Center));
        for (var node = top?.Transform; node != null; node = node.Parent)
            if (ReferenceEquals(node.SceneObject, widget.SceneObject)) return true;
        return false;
    }
}
