namespace Lavafall.Engine;

/// The pointer callbacks of components.
[Flags]
enum PointerHook
{
    None = 0,
    Enter = 1,
    Press = 2,
    Drag = 4,
    DragEnd = 8,
    Release = 16,
    Leave = 32,
    Click = 64,
    AnyTouch = Enter | Press | Release | Leave | Click,
}

/// Which callbacks a class has, so that a touch goes to the nearest object that answers it.
static class PointerHooks
{
    /// In the order of `PointerHook`.
    static readonly HookTable hooks = new(
        nameof(Component.OnPointerEnter), nameof(Component.OnPointerPress), nameof(Component.OnPointerDrag),
        nameof(Component.OnPointerDragEnd), nameof(Component.OnPointerRelease), nameof(Component.OnPointerLeave),
        nameof(Component.OnPointerClick));

    /// Of all components of the object that are switched on.
    internal static PointerHook Of(SceneObject node)
    {
        var answered = 0;
        foreach (var component in node.ComponentList)
            if (component.IsActiveAndEnabled) answered |= hooks.Of(component.GetType());
        return (PointerHook)answered;
    }

    internal static void Call(Component component, PointerHook hook, PointerEvent pointer)
    {
        switch (hook)
        {
            case PointerHook.Enter: component.OnPointerEnter(pointer); break;
            case PointerHook.Press: component.OnPointerPress(pointer); break;
            case PointerHook.Drag: component.OnPointerDrag(pointer); break;
            case PointerHook.DragEnd: component.OnPointerDragEnd(pointer); break;
            case PointerHook.Release: component.OnPointerRelease(pointer); break;
            case PointerHook.Leave: component.OnPointerLeave(pointer); break;
            case PointerHook.Click: component.OnPointerClick(pointer); break;
        }
    }
}
