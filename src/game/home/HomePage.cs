namespace Orvane.SceneFlow;

/// A page in home's row, made when the player first comes near.
sealed class HomePage(HomeTab tab, MenuSwapView? view)
{
    bool isSetUp = view != null;

    internal HomeTab Tab => tab;
    internal MenuSwapView? View => view;
    internal bool IsActive => view is { SceneObject.ActiveSelf: true };

    internal void Show(UIRect row, Vector2 place, Vector2 size)
    {
        if (view == null)
        {
            var page = Content.Make(tab.Target, row);
            view = page.GetComponent<MenuSwapView>() ?? throw new InvalidOperationException(
                $"{tab.Target} is no page of the home screen; put a component over MenuSwapView into its template.");
        }
        Place(place, size);
        view.SceneObject.SetActive(true);
        if (isSetUp) return;
        isSetUp = true;
        view.Setup();
    }

    internal void Hide() => view.Alive()?.SceneObject.SetActive(false);

    /// Each page is as large as the window, however wide: nothing of its neighbours can be seen beside it.
    internal void Place(Vector2 place, Vector2 size)
    {
        if (view == null) return;
        var rect = (UIRect)view.Transform;
        rect.SetAnchors(new(0.5f), new(0.5f));
        (rect.SizeDelta, rect.AnchoredPosition) = (size, place);
    }
}
