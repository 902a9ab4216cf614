namespace Lavafall.Engine;

/// What one finger does from its press to its release, told to whom it concerns:
/// enter, press - drag, leave, enter - release, click if it is still there, leave.
sealed class PointerGesture(Finger finger)
{
    /// Up to here a finger only trembles.
    const float DragThreshold = 14;

    readonly PointerEvent message = new() { Finger = finger.Id };
    SceneObject? under, pressed, dragged;
    bool dragging;

    /// The widget was switched off when it was pressed: no click follows, even if it is on by now. What only waits until its screen has
    /// come is clicked.
    bool pressedInVain;

    static PointerRoute Route => Runtime.Current.Input.Route;

    /// Answers with the pressed object.
    internal SceneObject? Press()
    {
        Tell(Vector2.Zero);
        var hit = Route.Find(finger.Position);
        dragged = hit.DragTarget;
        dragging = false;
        under = pressed = StopsSomething(dragged) ? null : hit.Target;
        pressedInVain = pressed?.GetComponent<Widget>() is { Interactable: false };
        Route.Call(under, PointerHook.Enter, message);
        Route.Call(pressed, PointerHook.Press, message);
        return pressed;
    }

    static bool StopsSomething(SceneObject? grabbed) =>
        grabbed?.GetComponent<IGrabbed>() is Component { IsActiveAndEnabled: true } one && ((IGrabbed)one).Grabbed();

    internal void Move(Vector2 way)
    {
        Tell(way);
        GoTo(Route.Find(finger.Position).Target);
        if (dragged == null) return;
        if (!dragging)
        {
            if (Vector2.Distance(finger.Position, finger.PressPosition) < DragThreshold) return;
            dragging = true;
            dragged = PointerRoute.FindPulled(dragged, finger.Position - finger.PressPosition);
            if (!ReferenceEquals(pressed, dragged)) LetGo();     // pulling a list is no click on its rows
        }
        Route.Call(dragged, PointerHook.Drag, message);
    }

    /// Things on the board move under a finger that rests: they are entered and left too.
    internal void Stay()
    {
        if (Route.FindGraphic(finger.Position) is not null) return;
        Tell(Vector2.Zero);
        GoTo(PointerRoute.FindCollider(finger.Position));
    }

    internal void Release(bool clicks)
    {
        Tell(Vector2.Zero);
        var clicked = clicks ? pressed : null;
        LetGo();
        if (clicked != null && ReferenceEquals(clicked, under) && !HasBecomeUsable(clicked))
            Route.Call(clicked, PointerHook.Click, message);
        if (dragging) Route.Call(dragged, PointerHook.DragEnd, message);
        GoTo(null);
        dragged = null;
    }

    bool HasBecomeUsable(SceneObject widget) =>
        pressedInVain && widget.GetComponent<Widget>() is { IsInteractable: true };

    void LetGo()
    {
        Route.Call(pressed, PointerHook.Release, message);
        pressed = null;
    }

    void GoTo(SceneObject? target)
    {
        if (ReferenceEquals(under, target)) return;
        Route.Call(under, PointerHook.Leave, message);
        under = target;
        Route.Call(under, PointerHook.Enter, message);
    }

    void Tell(Vector2 way)
    {
        message.ScreenPosition = finger.Position;
        message.PressPosition = finger.PressPosition;
        message.Delta = way;
    }
}

/// Learns that a finger has been put on it, or on something inside it: a drag may follow.
interface IGrabbed
{
    /// True when the finger has only stopped it: nothing inside is pressed.
    bool Grabbed();

    /// Whether it can follow a finger that sets off this way. If not, what it lies in gets the drag.
    bool Follows(Vector2 way);
}
