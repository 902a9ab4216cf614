namespace Orvane.UI;

/// The stack of pages, of which only the top one is seen.
public sealed class PageContainer : StackContainer<PageContainer, Page>
{
    public IReadOnlyList<string> OrderedPagesIds => OrderedIds;
    public IReadOnlyDictionary<string, Page> Pages => Screens;

    private protected override string Kind => "page";

    /// Loads a page and puts it on top. Without `stack` it goes for good when the next one covers it.
    /// `onLoad` gets it before its own set-up: the moment to hand it its data.
    public AsyncProcessHandle Push<T>(string resourceKey, bool playAnimation, bool stack = true, string? pageId = null,
        bool loadAsync = true, Action<string, T>? onLoad = null) where T : Page =>
        Push(typeof(T), resourceKey, playAnimation, stack, pageId, loadAsync,
            onLoad == null ? null : (id, page) => onLoad(id, (T)page));

    public AsyncProcessHandle Push(string resourceKey, bool playAnimation, bool stack = true, string? pageId = null,
        bool loadAsync = true, Action<string, Page>? onLoad = null) =>
        Push(typeof(Page), resourceKey, playAnimation, stack, pageId, loadAsync, onLoad);

    public new AsyncProcessHandle Push(Type pageType, string resourceKey, bool playAnimation, bool stack = true,
        string? pageId = null, bool loadAsync = true, Action<string, Page>? onLoad = null) =>
        base.Push(pageType, resourceKey, playAnimation, stack, pageId, loadAsync, onLoad);

    /// Takes away every page above this one.
    public AsyncProcessHandle Pop(bool playAnimation, string destinationPageId) =>
        PopTo(playAnimation, destinationPageId);

    public void AddCallbackReceiver(IPageContainerCallbackReceiver receiver) => AddReceiver(receiver);
    public void RemoveCallbackReceiver(IPageContainerCallbackReceiver receiver) => RemoveReceiver(receiver);
}
