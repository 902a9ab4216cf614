namespace Orvane.SceneFlow;

/// The home screen's row of pages, which the player swipes, or reaches by the tabs below. Only what can be seen is
/// active. A tab that a level still locks has no page in the row.
public class MenuView : GameComponent
{
    const string Home = "home";

    /// How many times as wide as the others the chosen tab is. It spreads over its neighbours: each stays where the finger has
    /// learnt to find it.
    const float ChosenTab = 1.2f;

    [Designer] UIRect menuSwapView;
    [Designer] MenuSwapView menuMasterView;
    [Designer] HomeFeatures features;
    [Designer] MenuController menuController;
    [Designer] Sprite buttonUnclickBackground, buttonClickBackground;

    /// Of the slide to a page whose tab was pressed.
    [Designer] float timeSwap = 0.3f;

    /// The part of a page's width that a swipe has to cover.
    [Designer] float percentThreshold = 0.2f;

    /// Of the way that is left after a swipe.
    [Designer] float easing = 0.2f;

    /// False while something on a page needs the finger for itself.
    [Designer] ScriptableEventBool EnableDragView;
    [Designer] Audio music;
    [Designer] ScriptableEventAudio playMusicEvent;
    [Designer] ScriptableEventNoParam seenAgainEvent;

    readonly List<HomePage> pages = [];
    readonly FeatureVisit visit = new();
    Tween mover;
    Vector2 pageSize;
    float dragFrom;
    int home, currentPage;
    bool isDraggable = true, isDrag, isClickButton;

    /// The page to which the player returns from a room.
    int? previewSwapViewIndex;

    public string CurrentPage => pages[currentPage].Tab.Target;

    /// And at rest.
    public bool IsAtHome => currentPage == home && !isDrag && !mover.IsAlive;

    float TabWidth => Screen.Width / (features.Tabs.Count - 1 + ChosenTab);
    float RowX => menuSwapView.AnchoredPosition.X;

    protected override void OnStarted()
    {
        foreach (var tab in features.Tabs)
            if (tab.IsOpen) pages.Add(new(tab, tab.Target == Home ? menuMasterView : null));
        home = currentPage = pages.FindIndex(page => page.Tab.Target == Home);
        foreach (var tab in features.Tabs)
        {
            var isHome = tab.Target == Home;
            tab.GetComponent<MenuSwapButton>()!.Init(() => Show(tab.Target), Put(tab, isHome ? ChosenTab : 1),
                isHome ? buttonClickBackground : buttonUnclickBackground, isHome);
        }
        pages[home].Tab.Transform.SetAsLastSibling();
        Listen(EnableDragView, EnableDrag);
        AreaRoomItem.PreviewRoomComplete += ShowMenuRoom;
        DecorManager.ActionClosePreviewRoomComplete += ReturnCurrentSwapView;
        FitWindow();
    }

    /// Returns its width. The chosen one ends at the edge of the window.
    float Put(HomeTab tab, float size)
    {
        var middle = (features.Tabs.IndexOf(tab) + 0.5f) * Screen.Width / features.Tabs.Count;
        var left = Math.Max(middle - TabWidth * size / 2, 0);
        var right = Math.Min(middle + TabWidth * size / 2, Screen.Width);
        ((UIRect)tab.Transform).AnchoredPosition = new((left + right) / 2, 0);
        return right - left;
    }

    protected override void OnDestroyed()
    {
        AreaRoomItem.PreviewRoomComplete -= ShowMenuRoom;
        DecorManager.ActionClosePreviewRoomComplete -= ReturnCurrentSwapView;
    }

    protected override void Tick()
    {
        if (pageSize != Screen.Window.Size) FitWindow();
    }

    void FitWindow()
    {
        mover.Complete();
        pageSize = Screen.Window.Size;
        for (var i = 0; i < pages.Count; i++) pages[i].Place(PlaceOf(i), pageSize);
        MoveTo(-PlaceOf(currentPage).X);
    }

    Vector2 PlaceOf(int page) => new((page - home) * pageSize.X, 0);

    /// Slides to a page, as its tab does. False when it is not in the row.
    public bool Show(string page)
    {
        var index = pages.FindIndex(one => one.Tab.Target == page);
        if (index >= 0) OnButtonSwapViewPressed(index);
        return index >= 0;
    }

    public void ShowHome()
    {
        if (currentPage != home) OnButtonSwapViewPressed(home);
    }

    public void OnButtonSwapViewPressed(int targetIndex)
    {
        menuController.TemporarilyDisableAllMenuScreenButtons(timeSwap);
        TrackingClickButton(currentPage, targetIndex);
        isClickButton = true;
        GoTo(targetIndex, timeSwap, Ease.Default);
    }

    void TrackingClickButton(int previousPage, int currentPage)
    {
        var (left, entered) = (pages[previousPage].Tab.Feature, pages[currentPage].Tab.Feature);
        if (left != "") visit.Close(left);
        if (entered != "") visit.Open(entered);
    }

    void GoTo(int page, float seconds, Ease ease)
    {
        var previous = pages[currentPage].Tab;
        currentPage = page;
        var next = pages[currentPage].Tab;
        next.NoteKnown();
        if (previous != next)
        {
            previous.GetComponent<MenuSwapButton>()!.SetVisualUnclick(timeSwap, Put(previous, 1), buttonUnclickBackground);
            next.GetComponent<MenuSwapButton>()!.SetVisualClick(timeSwap, Put(next, ChosenTab), buttonClickBackground);
            next.Transform.SetAsLastSibling();
        }
        mover.Stop();
        var to = -PlaceOf(page).X;
        ShowBetween(RowX, to);
        mover = Tween.Custom(RowX, to, new(seconds) { Ease = ease }, MoveTo, this).OnComplete(Settle);
    }

    void MoveTo(float x) => menuSwapView.AnchoredPosition = new(x, 0);

    void Settle()
    {
        isDrag = isClickButton = false;
        ShowBetween(RowX, RowX);
        var page = pages[currentPage].View!;
        playMusicEvent.Raise(page.music ?? music);
        page.SetupWhenComplete();
        seenAgainEvent.Raise();
    }

    /// Activates the pages that are seen while the row moves from here to there.
    void ShowBetween(float from, float to)
    {
        for (var i = 0; i < pages.Count; i++)
        {
            var x = -PlaceOf(i).X;
            var isSeen = x + pageSize.X > Math.Min(from, to) + 1 && x - pageSize.X < Math.Max(from, to) - 1;
            if (!isSeen) pages[i].Hide();
            else if (!pages[i].IsActive) pages[i].Show(menuSwapView, PlaceOf(i), pageSize);
        }
    }

    protected override void OnPointerDrag(PointerEvent pointer)
    {
        if (!isDraggable || isClickButton) return;
        var way = pointer.ScreenPosition.X - pointer.PressPosition.X;
        if (!isDrag || mover.IsAlive)
        {
            // Whoever catches the row on its way holds it where it is.
            dragFrom = RowX - (mover.IsAlive ? way : 0);
            mover.Stop();
            isDrag = true;
            menuController.TemporarilyDisableAllMenuScreenButtons(0.5f);
        }
        var x = Math.Clamp(dragFrom + way, -PlaceOf(pages.Count - 1).X, -PlaceOf(0).X);
        ShowBetween(x, x);
        MoveTo(x);
    }

    protected override void OnPointerDragEnd(PointerEvent pointer)
    {
        if (!isDrag || isClickButton) return;
        var pulled = (-PlaceOf(currentPage).X - RowX) / pageSize.X;
        var next = Math.Abs(pulled) < percentThreshold ? currentPage : currentPage + (pulled > 0 ? 1 : -1);
        if (next != currentPage) visit.Enter();
        GoTo(Math.Clamp(next, 0, pages.Count - 1), easing, Ease.InOutSine);
    }

    /// Whoever takes the finger for himself gives it back in the end.
    public void EnableDrag(bool can) => isDraggable = can;

    /// The room covers the page, which stays where it is.
    public void ShowMenuRoom(DecorRoomData data) => (previewSwapViewIndex, currentPage) = (currentPage, home);

    public void ReturnCurrentSwapView()
    {
        if (previewSwapViewIndex is { } page) JumpTo(page);
        previewSwapViewIndex = null;
    }

    void JumpTo(int page)
    {
        mover.Stop();
        currentPage = page;
        MoveTo(-PlaceOf(page).X);
        Settle();
    }

    public void SetIsDraggable(bool isDraggable) => EnableDrag(!isDraggable);

    public void TemporarilyDisableAllMenuSwapButtons(float timeDisable) =>
        menuController.TemporarilyDisableAllMenuScreenButtons(timeDisable);
}
