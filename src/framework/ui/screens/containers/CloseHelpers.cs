using Orvane.UI;

namespace Orvane.SceneFlow;

// How a screen closes itself: it hands over its own transform, and the container that holds it does the rest.

public static class PopupHelper
{
    /// Null, and nothing happens, while popups come or go, and for one that has been closed already.
    public static AsyncProcessHandle? Close(Transform transform, bool playAnimation = true) =>
        PopupContainer.Of(transform) is { } container
            ? container.IsInTransition || !container.Holds(transform) ? null : container.Pop(playAnimation)
            : throw NoContainer(transform, nameof(PopupContainer));

    internal static InvalidOperationException NoContainer(Transform transform, string kind) =>
        new($"{transform.Name} can't be closed: it lies in no {kind}.");
}

public static class PageHelper
{
    /// While pages move, the handle tells that it was refused.
    public static AsyncProcessHandle Close(Transform transform, bool playAnimation = true) =>
        PageContainer.Of(transform)?.Pop(playAnimation)
        ?? throw PopupHelper.NoContainer(transform, nameof(PageContainer));
}

public static class SheetHelper
{
    /// Null, and nothing happens, while sheets come or go.
    public static AsyncProcessHandle? Close(Transform transform, bool playAnimation = true) =>
        SheetContainer.Of(transform) is { } container
            ? container.IsInTransition ? null : container.Hide(playAnimation)
            : throw PopupHelper.NoContainer(transform, nameof(SheetContainer));
}
