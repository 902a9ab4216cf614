/*
 * Turns lists of callbacks and events into the hook interfaces that screens call. Steps that a
 * screen waits for are lists of task functions, run through All; the Did steps are plain events,
 * run synchronously. The stack class holds the steps shared by popups and pages, whose sealed
 * classes add only their interface, while the sheet class has its own enter and exit steps.
 */
namespace Orvane.UI;

/// Hooks made of plain callbacks. All callbacks of one step are called at once, and the screen waits for the slowest.
public abstract class AnonymousLifecycleEvent
{
    /// <summary>
    /// The lists are public and read when the step runs, so callbacks added after construction
    /// count too, as long as they come before that step.
    /// </summary>
    public List<Func<Task>> OnInitialize { get; } = [];
    public List<Func<Task>> OnCleanup { get; } = [];

    public Task Initialize() => All(OnInitialize);
    public Task Cleanup() => All(OnCleanup);

    /// <summary>
    /// An empty list gives a task that is already complete. If a returned task fails, the others
    /// are still awaited before the failure shows. A callback that throws before it returns a task
    /// is different: the exception leaves this method at once, and the callbacks after it are not
    /// called.
    /// </summary>
    private protected static Task All(List<Func<Task>> callbacks) =>
        Task.WhenAll(callbacks.ConvertAll(static callback => callback()));

    /// <summary>
    /// Keeps null out of the lists, since All calls each element without a check.
    /// </summary>
    private protected static void Add(List<Func<Task>> callbacks, Func<Task>? callback)
    {
        if (callback != null) callbacks.Add(callback);
    }
}

public abstract class AnonymousStackLifecycleEvent : AnonymousLifecycleEvent, IStackLifecycleEvent
{
    private protected AnonymousStackLifecycleEvent(
        Func<Task>? initialize, Func<Task>? onWillPushEnter, Action? onDidPushEnter,
        Func<Task>? onWillPushExit, Action? onDidPushExit, Func<Task>? onWillPopEnter, Action? onDidPopEnter,
        Func<Task>? onWillPopExit, Action? onDidPopExit, Func<Task>? onCleanup)
    {
        Add(OnInitialize, initialize);
        Add(OnWillPushEnter, onWillPushEnter);
        Add(OnWillPushExit, onWillPushExit);
        Add(OnWillPopEnter, onWillPopEnter);
        Add(OnWillPopExit, onWillPopExit);
        Add(OnCleanup, onCleanup);
        // Adding null to an event changes nothing, so these need no check as the lists do.
        OnDidPushEnter += onDidPushEnter;
        OnDidPushExit += onDidPushExit;
        OnDidPopEnter += onDidPopEnter;
        OnDidPopExit += onDidPopExit;
    }

    public List<Func<Task>> OnWillPushEnter { get; } = [];
    public List<Func<Task>> OnWillPushExit { get; } = [];
    public List<Func<Task>> OnWillPopEnter { get; } = [];
    public List<Func<Task>> OnWillPopExit { get; } = [];
    public event Action? OnDidPushEnter;
    public event Action? OnDidPushExit;
    public event Action? OnDidPopEnter;
    public event Action? OnDidPopExit;

    /// <summary>
    /// Reached through IStackLifecycleEvent.Will, which picks one of these four by the ScreenMove.
    /// </summary>
    public Task WillPushEnter() => All(OnWillPushEnter);
    public Task WillPushExit() => All(OnWillPushExit);
    public Task WillPopEnter() => All(OnWillPopEnter);
    public Task WillPopExit() => All(OnWillPopExit);
    /// <summary>
    /// Does nothing without subscribers. They run in the order they were added, and one that throws
    /// stops those after it.
    /// </summary>
    public void DidPushEnter() => OnDidPushEnter?.Invoke();
    public void DidPushExit() => OnDidPushExit?.Invoke();
    public void DidPopEnter() => OnDidPopEnter?.Invoke();
    public void DidPopExit() => OnDidPopExit?.Invoke();
}

public sealed class AnonymousPopupLifecycleEvent(
    Func<Task>? initialize = null, Func<Task>? onWillPushEnter = null, Action? onDidPushEnter = null,
    Func<Task>? onWillPushExit = null, Action? onDidPushExit = null, Func<Task>? onWillPopEnter = null,
    Action? onDidPopEnter = null, Func<Task>? onWillPopExit = null, Action? onDidPopExit = null,
    Func<Task>? onCleanup = null)
    : AnonymousStackLifecycleEvent(initialize, onWillPushEnter, onDidPushEnter, onWillPushExit, onDidPushExit,
        onWillPopEnter, onDidPopEnter, onWillPopExit, onDidPopExit, onCleanup), IPopupLifecycleEvent;

public sealed class AnonymousPageLifecycleEvent(
    Func<Task>? initialize = null, Func<Task>? onWillPushEnter = null, Action? onDidPushEnter = null,
    Func<Task>? onWillPushExit = null, Action? onDidPushExit = null, Func<Task>? onWillPopEnter = null,
    Action? onDidPopEnter = null, Func<Task>? onWillPopExit = null, Action? onDidPopExit = null,
    Func<Task>? onCleanup = null)
    : AnonymousStackLifecycleEvent(initialize, onWillPushEnter, onDidPushEnter, onWillPushExit, onDidPushExit,
        onWillPopEnter, onDidPopEnter, onWillPopExit, onDidPopExit, onCleanup), IPageLifecycleEvent;

/// <summary>
/// Doesn't share the stack constructor, because ISheetLifecycleEvent reduces each move to entering
/// or leaving.
/// </summary>
public sealed class AnonymousSheetLifecycleEvent : AnonymousLifecycleEvent, ISheetLifecycleEvent
{
    public AnonymousSheetLifecycleEvent(Func<Task>? initialize = null, Func<Task>? onWillEnter = null,
        Action? onDidEnter = null, Func<Task>? onWillExit = null, Action? onDidExit = null,
        Func<Task>? onCleanup = null)
    {
        Add(OnInitialize, initialize);
        Add(OnWillEnter, onWillEnter);
        Add(OnWillExit, onWillExit);
        Add(OnCleanup, onCleanup);
        OnDidEnter += onDidEnter;
        OnDidExit += onDidExit;
    }

    public List<Func<Task>> OnWillEnter { get; } = [];
    public List<Func<Task>> OnWillExit { get; } = [];
    public event Action? OnDidEnter;
    public event Action? OnDidExit;

    /// <summary>
    /// Will picks this for a move that enters, and WillExit for the others.
    /// </summary>
    public Task WillEnter() => All(OnWillEnter);
    public Task WillExit() => All(OnWillExit);
    public void DidEnter() => OnDidEnter?.Invoke();
    public void DidExit() => OnDidExit?.Invoke();
}
