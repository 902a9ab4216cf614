using System.Collections;
using Orvane.ExLib;

namespace Orvane.UI;

/// The root of a popup, page or sheet. Its container leads it through its life: load - before, play and after for
/// each move - release. In each step the screen calls its hooks, itself among them, and the container waits for them.
public abstract class UIScreen : GameComponent, IProgress<float>
{
    readonly PriorityList<IScreenLifecycleEvent> _lifecycleEvents = new();
    CanvasGroup canvasGroup;

    /// Other screens choose their transition by it.
    [Designer] string? id;

    public string? Id { get => id; set => id = value; }

    /// From before a move until after it.
    public bool IsTransitioning { get; private set; }
    public float TransitionAnimationProgress { get; private set; }
    public event Action<float>? TransitionAnimationProgressChanged;

    /// In real time; 0 before.
    internal double SeenSince { get; private set; }

    private protected ScreenMove? Move { get; private set; }
    private protected virtual bool NameIsId => false;

    /// Screens of a higher order are drawn over those of a lower one.
    private protected virtual int Order => 0;

    /// Each hook is initialized when the one before it is ready, not all at once.
    private protected virtual bool InitializesInTurn => false;

    /// Whether the screen comes or goes with this move, or just stays where it is.
    private protected virtual bool IsSeenMoving(ScreenMove move) => true;

    /// Whether the screen is switched off when it has left.
    private protected virtual bool SleepsAway => true;

    private protected abstract ITransitionAnimation GetAnimation(ScreenMove move, string? partnerId);

    UIRect Rect => Transform as UIRect ?? throw new InvalidOperationException(
        $"{Name} is no interface object; give its template \"anchors\": [0, 0, 1, 1].");

    private protected void AddHooks(IScreenLifecycleEvent hooks, int priority) => _lifecycleEvents.Add(hooks, priority);
    private protected void RemoveHooks(IScreenLifecycleEvent hooks) => _lifecycleEvents.Remove(hooks);

    /// The container has made the screen as its last child.
    internal virtual AsyncProcessHandle AfterLoad()
    {
        canvasGroup = this.GetOrAddComponent<CanvasGroup>();
        AddHooks((IScreenLifecycleEvent)this, 0);
        if (NameIsId) id = Name.Replace("(Clone)", "");
        Rect.Fill();
        PutInOrder();
        canvasGroup.Alpha = 0;
        return Call(static hooks => hooks.Initialize(), InitializesInTurn);
    }

    internal AsyncProcessHandle BeforeMove(ScreenMove move)
    {
        IsTransitioning = true;
        Move = move;
        if (IsSeenMoving(move))
        {
            SceneObject.SetActive(true);
            Rect.Fill();
            canvasGroup.Alpha = move.Enters() ? 0 : 1;
        }
        SetTransitionProgress(0);
        return Call(hooks => hooks.Will(move));
    }

    internal AsyncProcessHandle PlayMove(ScreenMove move, bool playAnimation, UIScreen? partner) =>
        App.StartCoroutine(MoveSteps(move, playAnimation, partner));

    IEnumerator MoveSteps(ScreenMove move, bool playAnimation, UIScreen? partner)
    {
        if (IsSeenMoving(move))
        {
            if (move.Enters())
            {
                canvasGroup.Alpha = 1;
                SeenSince = Runtime.Current.Clock.UnscaledNow;
            }
            if (playAnimation)
                yield return GetAnimation(move, partner.Alive()?.Id).Play(Rect, partner.Alive()?.Rect, this);
            if (move.Enters()) Rect.Fill();
            else canvasGroup.Alpha = 0;
        }
        SetTransitionProgress(1);
    }

    internal void AfterMove(ScreenMove move)
    {
        try
        {
            foreach (var hooks in new List<IScreenLifecycleEvent>(_lifecycleEvents)) hooks.Did(move);
        }
        finally
        {
            if (SleepsAway && !move.Enters()) SceneObject.SetActive(false);
            IsTransitioning = false;
            Move = null;
        }
    }

    internal AsyncProcessHandle BeforeRelease() => Call(static hooks => hooks.Cleanup());

    /// Calls all hooks at once, or each when the one before it is ready, and waits for them.
    AsyncProcessHandle Call(Func<IScreenLifecycleEvent, Task> step, bool inTurn = false) =>
        App.StartCoroutine(WaitForAll(Tasks(step), inTurn));

    IEnumerable<Task> Tasks(Func<IScreenLifecycleEvent, Task> step)
    {
        foreach (var hooks in _lifecycleEvents) yield return step(hooks);
    }

    IEnumerator WaitForAll(IEnumerable<Task> tasks, bool inTurn)
    {
        if (!inTurn) tasks = new List<Task>(tasks);
        foreach (var task in tasks)
        {
            while (!task.IsCompleted && this != null) yield return null;
            if (task.Exception is { InnerException: { } failure }) Log.Failure(failure, this, "a step of the screen");
        }
    }

    /// For screens with a view: when it is initialized.
    protected virtual ViewInitMode InitMode => ViewInitMode.BeforeFirstEnter;

    private protected virtual Task InitializeView() => Task.CompletedTask;

    private protected Task InitializeView(View? view) => view != null ? view.InitializeAsync()
        : throw new InvalidOperationException(
            $"{Name} has no view; put \"{GetType().Name}\": {{ \"view\": ... }} into its template.");

    private protected async Task InitializeViewIn(ViewInitMode step)
    {
        if (step == InitMode) await InitializeView();
    }

    void IProgress<float>.Report(float progress) => SetTransitionProgress(progress);

    void SetTransitionProgress(float progress)
    {
        TransitionAnimationProgress = progress;
        TransitionAnimationProgressChanged?.Invoke(progress);
    }

    /// Below the first sibling of a higher order. The screen is the last one so far.
    void PutInOrder()
    {
        var siblings = Transform.Parent!.Children;
        for (var i = 0; i < siblings.Count; i++)
            if (siblings[i].GetComponent<UIScreen>() is { } other && other.Order > Order)
            {
                Transform.SiblingIndex = i;
                return;
            }
    }
}
