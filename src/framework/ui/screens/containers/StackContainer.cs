/*
 * Keeps screens on a stack and drives each change to it as a coroutine. Push and Pop start
 * PushSteps and PopSteps, which run their local Steps through Transition: hooks and receivers are
 * told, the moves play, the stack changes, and Leave runs the closing calls and discards what has
 * gone. An Entry ties a screen to its template handle and backdrop, so that Discard can let go of
 * them together. Preloading keeps its own table of handles, which Discard consults before it
 * releases a template.
 */
using System.Collections;

namespace Orvane.UI;

/// A stack of popups or pages. A push loads a screen and puts it on top; a pop takes the top ones away and destroys
/// them. Both answer at once with a handle that ends when all is done, or has failed.
public abstract class StackContainer<TContainer, TScreen> : ScreenContainer<TContainer, TScreen>
    where TContainer : StackContainer<TContainer, TScreen> where TScreen : StackScreen
{
    /// Raised whenever a screen has closed.
    [Designer] ScriptableEventNoParam? closedEvent;

    /// <summary>
    /// Ordered from bottom to top, so the last entry is the one that the player sees on top.
    /// PushSteps adds an entry only once its Screen is set, which is why readers of the stack use
    /// Screen without a null check.
    /// </summary>
    readonly List<Entry> stack = [];
    readonly List<IStackContainerCallbackReceiver<TScreen>> _callbackReceivers = [];
    readonly Dictionary<string, ContentHandle<SceneObject>> _preloadedResourceHandles = [];

    /// A screen on the stack with what belongs to it.
    private protected sealed class Entry
    {
        internal required string Id, Key;
        internal required ContentHandle<SceneObject> Template;
        /// <summary>
        /// Null until the template has loaded. Backdrop also stays null if MakeBackdrop gives none.
        /// </summary>
        internal TScreen? Screen;
        internal PopupBackdrop? Backdrop;

        /// Whether it stays when the next screen covers it.
        internal bool IsKept = true;
    }

    /// "popup" or "page", for messages.
    private protected abstract string Kind { get; }

    private protected Entry? Top => stack.Count > 0 ? stack[^1] : null;
    private protected IReadOnlyList<string> OrderedIds => stack.ConvertAll(static entry => entry.Id);
    /// <summary>
    /// Built anew on each read, so it is a snapshot that later pushes and pops don't change. Add
    /// would throw on a repeated id, which the check in PushSteps rules out.
    /// </summary>
    private protected IReadOnlyDictionary<string, TScreen> Screens
    {
        get
        {
            var screens = new Dictionary<string, TScreen>();
            foreach (var entry in stack) screens.Add(entry.Id, entry.Screen!);
            return screens;
        }
    }

    /// Every popped screen leaves visibly, not only the top one.
    private protected virtual bool AllLeaveVisibly => false;
    private protected virtual PopupBackdrop? MakeBackdrop() => null;
    private protected virtual bool ShowsBackdrop(Type screenType) => true;

    protected override void OnCreated()
    {
        // Components are looked up only here; a receiver that comes later has to use AddReceiver.
        _callbackReceivers.AddRange(SceneObject.GetComponents<IStackContainerCallbackReceiver<TScreen>>());
        base.OnCreated();
    }

    /// <summary>
    /// Discards the entries directly, without the moves or receiver calls of a pop.
    /// </summary>
    protected override void OnDestroyed()
    {
        foreach (var entry in stack) Discard(entry);
        stack.Clear();
        base.OnDestroyed();
    }

    private protected void AddReceiver(IStackContainerCallbackReceiver<TScreen> receiver) =>
        _callbackReceivers.Add(receiver);
    private protected void RemoveReceiver(IStackContainerCallbackReceiver<TScreen> receiver) =>
        _callbackReceivers.Remove(receiver);

    private protected AsyncProcessHandle Push(Type type, string resourceKey, bool playAnimation, bool isKept,
        string? id, bool loadAsync, Action<string, TScreen>? onLoad) =>
        App.StartCoroutine(PushSteps(type, resourceKey, playAnimation, isKept, id, loadAsync, onLoad));

    IEnumerator PushSteps(Type type, string resourceKey, bool playAnimation, bool isKept, string? id, bool loadAsync,
        Action<string, TScreen>? onLoad)
    {
        ArgumentNullException.ThrowIfNull(resourceKey);
        yield return Transition(Steps());

        IEnumerator Steps()
        {
            id ??= Guid.NewGuid().ToString();
            // Checked when the steps run, before anything is loaded, so a refused push leaves
            // nothing to clean up.
            if (stack.Exists(other => other.Id == id))
                throw new ArgumentException($"A {Kind} with the id '{id}' is on the stack already.");
            var entry = new Entry
            {
                Id = id, Key = resourceKey, IsKept = isKept, Template = Content.LoadTemplate(resourceKey, !loadAsync),
            };
            var isStacked = false;
            try
            {
                yield return WaitFor(entry.Template);
                entry.Backdrop = MakeBackdrop();
                var enter = entry.Screen = Make(entry.Template.Result!, type);
                // The caller gets the screen before AfterLoad and before the first move, while it
                // is not yet on the stack. Hooks added here are therefore in place for the push
                // itself.
                onLoad?.Invoke(id, enter);
                yield return enter.AfterLoad();

                var covered = Top;
                var exit = covered?.Screen;
                // The loop runs over a copy, because a receiver may add or remove receivers while
                // it is told, and changing a list during its enumeration throws.
                foreach (var receiver in _callbackReceivers.ToArray()) receiver.BeforePush(enter, exit);
                yield return WaitForAll(exit?.BeforeMove(ScreenMove.PushExit), enter.BeforeMove(ScreenMove.PushEnter));
                // What the view has chosen from large collections, such as a village.
                var pictures = Preparation.OfShown(enter.SceneObject);
                while (loadAsync && !pictures.IsCompleted) yield return null;
                yield return WaitForAll(
                    ShowsBackdrop(enter.GetType()) ? entry.Backdrop?.Enter(playAnimation) : null,
                    exit?.PlayMove(ScreenMove.PushExit, playAnimation, enter),
                    enter.PlayMove(ScreenMove.PushEnter, playAnimation, exit));

                // A covered screen that is not kept makes room for the new one: with A and B on
                // the stack and B not kept, pushing C leaves A and C. B is then handed to Leave,
                // since OnDestroyed would no longer find it.
                if (covered is { IsKept: false }) stack.Remove(covered);
                stack.Add(entry);
                isStacked = true;
                Arrive();
                yield return Leave(covered is { IsKept: false } ? [covered] : [], () =>
                {
                    AfterMoves(exit, ScreenMove.PushExit, enter, ScreenMove.PushEnter);
                    foreach (var receiver in _callbackReceivers.ToArray()) receiver.AfterPush(enter, exit);
                });
            }
            finally
            {
                // Reached also when loading, a hook or a receiver fails. Before the entry is
                // stacked nothing else owns it, so it is discarded here; afterwards it belongs to
                // the stack and must survive a failure in the last steps.
                if (!isStacked) Discard(entry);
            }
        }
    }

    /// Whether this part belongs to a screen on the stack. One that was taken away lives on for a moment.
    internal bool Holds(Transform part)
    {
        // Climbs from the part through its parents until one is the root of a stacked screen or
        // backdrop.
        for (var node = part; node != null; node = node.Parent)
            if (stack.Exists(entry => entry.Screen!.Transform == node || entry.Backdrop.Alive()?.Transform == node))
                return true;
        return false;
    }

    /// Takes the top screens away, with everything that they have loaded.
    public AsyncProcessHandle Pop(bool playAnimation, int popCount = 1) =>
        App.StartCoroutine(PopSteps(playAnimation, popCount));

    /// Takes away all screens above the one with this id.
    private protected AsyncProcessHandle PopTo(bool playAnimation, string id)
    {
        var index = stack.FindLastIndex(entry => entry.Id == id);
        if (index < 0) throw new Exception($"The {Kind} with id '{id}' is not found.");
        // With four screens and the id at index 1, this pops 4 - 1 - 1 = 2. If the id is already
        // on top the count is 0, and PopSteps ends without a transition. An unknown id throws
        // straight at the caller, not through the handle.
        return Pop(playAnimation, stack.Count - 1 - index);
    }

    IEnumerator PopSteps(bool playAnimation, int popCount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(popCount);
        if (stack.Count < popCount) throw new InvalidOperationException(
            $"Cannot transition because the {Kind} count is less than the pop count.");
        if (popCount > 0) yield return Transition(Steps());

        IEnumerator Steps()
        {
            // With four screens and a popCount of 2, rest is 2: indexes 2 and 3 are popped, exit
            // is index 3 and enter is index 1. When all are popped, enter is null and its calls
            // are skipped.
            var rest = stack.Count - popCount;
            var popped = stack.GetRange(rest, popCount);
            var exit = popped[^1].Screen!;
            var enter = rest > 0 ? stack[rest - 1].Screen : null;
            foreach (var receiver in _callbackReceivers.ToArray()) receiver.BeforePop(enter, exit);
            yield return WaitForAll(exit.BeforeMove(ScreenMove.PopExit), enter?.BeforeMove(ScreenMove.PopEnter));

            var moves = new List<AsyncProcessHandle?>();
            // Normally starts at the last popped entry, so only the top screen moves. With
            // AllLeaveVisibly it starts at 0, and each lower screen gets the popped one above it
            // as its partner, while the top one gets enter.
            for (var i = AllLeaveVisibly ? 0 : popCount - 1; i < popCount; i++)
            {
                var above = i + 1 < popCount ? popped[i + 1].Screen : enter;
                moves.Add(popped[i].Screen!.PlayMove(ScreenMove.PopExit, playAnimation, above));
                moves.Add(popped[i].Backdrop?.Exit(playAnimation));
            }
            moves.Add(enter?.PlayMove(ScreenMove.PopEnter, playAnimation, exit));
            yield return WaitForAll([.. moves]);

            stack.RemoveRange(rest, popCount);
            Arrive();
            yield return Leave(popped, () =>
            {
                AfterMoves(exit, ScreenMove.PopExit, enter, ScreenMove.PopEnter);
                foreach (var receiver in _callbackReceivers.ToArray()) receiver.AfterPop(enter, exit);
                // Raised once for a pop, however many screens it took away.
                closedEvent.Alive()?.Raise();
            });
        }
    }

    /// The last steps of a transition. The screens that have left the stack go, even when one of the steps fails.
    IEnumerator Leave(List<Entry> gone, Action lastSteps)
    {
        try
        {
            // Runs inside the try, so that a receiver that throws can't keep the departed screens
            // alive. They still exist during these calls and are destroyed only in the finally.
            lastSteps();
            if (gone.Count > 0) yield return gone[^1].Screen!.BeforeRelease();
        }
        finally
        {
            foreach (var entry in gone) Discard(entry);
        }
    }

    /// <summary>
    /// May get a half-made entry from a failed push, with Screen or Backdrop still null. The
    /// preload table is asked now, not at push time: a key that is in it keeps its template.
    /// </summary>
    void Discard(Entry entry)
    {
        entry.Screen.Alive()?.SceneObject.Destroy();
        entry.Backdrop.Alive()?.SceneObject.Destroy();
        if (!IsPreloadRequested(entry.Key)) entry.Template.Release();
    }

    /// Loads a template ahead, so that a later push takes no time for it.
    public AsyncProcessHandle Preload(string resourceKey, bool loadAsync = true) =>
        App.StartCoroutine(PreloadSteps(resourceKey, loadAsync));

    IEnumerator PreloadSteps(string resourceKey, bool loadAsync)
    {
        if (IsPreloadRequested(resourceKey))
            throw new InvalidOperationException($"The resource with key \"${resourceKey}\" has already been preloaded.");
        var template = Content.LoadTemplate(resourceKey, !loadAsync);
        // Entered before the wait, so a second request during loading is refused. The key stays,
        // whatever the outcome of the load, until ReleasePreloaded; IsPreloaded is true only after
        // success.
        _preloadedResourceHandles.Add(resourceKey, template);
        yield return WaitFor(template);
    }

    public bool IsPreloadRequested(string resourceKey) => _preloadedResourceHandles.ContainsKey(resourceKey);

    public bool IsPreloaded(string resourceKey) =>
        _preloadedResourceHandles.GetValueOrDefault(resourceKey) is { Status: ContentStatus.Succeeded };

    public void ReleasePreloaded(string resourceKey)
    {
        if (!_preloadedResourceHandles.Remove(resourceKey, out var template))
            throw new InvalidOperationException($"The resource with key \"${resourceKey}\" is not preloaded.");
        template.Release();
    }
}
