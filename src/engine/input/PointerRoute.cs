namespace Lavafall.Engine;

/// Finds who is touched: the top widget of the interface, else the top collider of the board.
sealed class PointerRoute
{
    /// Who gets presses, and who gets drags; the nearest objects that answer them.
    internal readonly record struct Hit(SceneObject? Target, SceneObject? DragTarget);

    internal Hit Find(Vector2 screen)
    {
        if (FindGraphic(screen) is { } graphic)
            return new(Nearest(graphic.Transform, PointerHook.AnyTouch), Nearest(graphic.Transform, PointerHook.Drag));
        var board = FindCollider(screen);
        return new(board, board);
    }

    /// The top graphic that can be touched there, when the interface listens at all.
    internal Graphic? FindGraphic(Vector2 screen)
    {
        if (!InterfaceInput.IsOn) return null;
        var world = Canvas.ToWorld(screen);
        var shown = Runtime.Current.Canvases.Shown().Items;
        for (var i = shown.Length - 1; i >= 0; i--)
        {
            ref readonly var item = ref shown[i];
            if (item.CatchesPointer && item.Part is Graphic { CatchesPointer: true } graphic
                && item.Rect.Contains(world) && (item.Mask is null || item.Mask.Shows(world)))
                return graphic;
        }
        return null;
    }

    /// Who follows a finger that sets off this way: a list that runs down leaves a pull to the side to the pages
    /// that it lies on. When nobody else wants it, the drag stays where it began.
    internal static SceneObject FindPulled(SceneObject touched, Vector2 way)
    {
        for (var target = touched; target != null;
             target = target.Transform.Parent is { } above ? Nearest(above, PointerHook.Drag) : null)
            if (target.GetComponent<IGrabbed>() is not { } grabbed || grabbed.Follows(way)) return target;
        return touched;
    }

    internal void Wheel(Vector2 screen, Vector2 lines)
    {
        for (var node = FindGraphic(screen)?.Transform; node != null; node = node.Parent)
            if (node.GetComponent<IWheeled>() is Component { IsActiveAndEnabled: true } wheeled)
            {
                ((IWheeled)wheeled).Turned(lines);
                return;
            }
    }

    /// Tells all components of the object that are switched on; one that fails stops no other.
    internal void Call(SceneObject? target, PointerHook hook, PointerEvent pointer)
    {
        if (target == null) return;
        var components = target.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.IsActiveAndEnabled) continue;
            try { PointerHooks.Call(component, hook, pointer); }
            catch (Exception failure) { Log.Failure(failure, component, $"the pointer's {hook}"); }
        }
    }

    /// The board's part of the search.
    internal static SceneObject? FindCollider(Vector2 screen) =>
        Physics.OverlapPoint(Camera.TouchToWorld(screen), LayerMask.Everything)?.SceneObject;

    static SceneObject? Nearest(Transform from, PointerHook hooks)
    {
        for (var node = from; node != null; node = node.Parent)
            if ((PointerHooks.Of(node.SceneObject) & hooks) != 0) return node.SceneObject;
        return null;
    }
}

/// Moves when the wheel turns over it.
interface IWheeled
{
    void Turned(Vector2 lines);
}
