using System.Reflection;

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
    const BindingFlags everyMethod = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public;
    static readonly Dictionary<Type, PointerHook> known = [];

    static readonly (PointerHook Hook, string Method)[] methods =
    [
        (PointerHook.Enter, nameof(Component.WhenPointerEnter)),
        (PointerHook.Press, nameof(Component.WhenPointerPress)),
        (PointerHook.Drag, nameof(Component.WhenPointerDrag)),
        (PointerHook.DragEnd, nameof(Component.WhenPointerDragEnd)),
        (PointerHook.Release, nameof(Component.WhenPointerRelease)),
        (PointerHook.Leave, nameof(Component.WhenPointerLeave)),
        (PointerHook.Click, nameof(Component.WhenPointerClick)),
    ];

    /// Of all components of the object that are switched on.
    internal static PointerHook Of(SceneObject node)
    {
        var hooks = PointerHook.None;
        foreach (var component in node.ComponentList)
            if (component.IsActiveAndEnabled) hooks |= Of(component.GetType());
        return hooks;
    }

    static PointerHook Of(Type type)
    {
        if (known.TryGetValue(type, out var hooks)) return hooks;
        foreach (var (hook, method) in methods)
            if (type.GetMethod(method, everyMethod)!.DeclaringType != typeof(Component)) hooks |= hook;
        return known[type] = hooks;
    }

    internal static void Call(Component component, PointerHook hook, PointerEvent pointer)
    {
        switch (hook)
        {
            case PointerHook.Enter: component.WhenPointerEnter(pointer); break;
            case PointerHook.Press: component.WhenPointerPress(pointer); break;
            case PointerHook.Drag: component.WhenPointerDrag(pointer); break;
            case PointerHook.DragEnd: component.WhenPointerDragEnd(pointer); break;
            case PointerHook.Release: component.WhenPointerRelease(pointer); break;
            case PointerHook.Leave: component.WhenPointerLeave(pointer); break;
            case PointerHook.Click: component.WhenPointerClick(pointer); break;
        }
    }
}
