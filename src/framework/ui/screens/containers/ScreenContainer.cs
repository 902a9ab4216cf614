using System.Collections;

namespace Orvane.UI;

/// What the containers of popups, pages and sheets share: they are known by name, and while screens move in one of
/// them, the player can't touch the screens of any.
public abstract class ScreenContainer : GameComponent
{
    [PerGame] private protected static readonly List<ScreenContainer> all = [];
    [PerGame] private protected static readonly Dictionary<(Type Kind, int Rect), ScreenContainer> byRect = [];

    /// Code finds the container by it.
    [Designer] internal string displayName = "";

    CanvasGroup canvasGroup;
    IEnumerator? transition;

    /// Until the screens have arrived. Their last steps follow, and the next transition may already begin.
    public bool IsInTransition => transition != null;

    public static bool IsAnyInTransition => all.Exists(static container => container.IsInTransition);

    public bool Interactable { get => canvasGroup.Interactable; set => canvasGroup.Interactable = value; }

    protected override void OnCreated()
    {
        canvasGroup = this.GetOrAddComponent<CanvasGroup>();
        var isTaken = displayName.Trim() != "" && all.Exists(other =>
            other.GetType() == GetType() && other.displayName == displayName);
        all.Add(this);
        if (isTaken) throw new InvalidOperationException(
            $"There are two {GetType().Name}s named \"{displayName}\"; code will only find the first.");
    }

    protected override void OnDestroyed()
    {
        all.Remove(this);
        foreach (var (key, container) in byRect)
            if (ReferenceEquals(container, this)) byRect.Remove(key);
        if (IsInTransition) EndTransition(transition!);
    }

    /// Runs the steps of a transition. Whatever happens in them, the player can touch the screens again afterwards;
    /// when the container goes meanwhile, the transition ends there.
    private protected IEnumerator Transition(IEnumerator steps)
    {
        if (IsInTransition)
            throw new InvalidOperationException("Cannot transition because the screen is already in transition.");
        transition = steps;
        Lock();
        try
        {
            while (this != null && steps.MoveNext()) yield return steps.Current;
        }
        finally
        {
            (steps as IDisposable)?.Dispose();
            EndTransition(steps);
        }
    }

    /// The screens have arrived; what the steps still do is no transition any more.
    private protected void Arrive() => transition = null;

    void Lock()
    {
        if (DefaultTransitionSetting.EnableInteractionInTransition) return;
        if (!DefaultTransitionSetting.ControlInteractionAllContainer) Interactable = false;
        else foreach (var container in all) container.Interactable = false;
    }

    void EndTransition(IEnumerator steps)
    {
        if (ReferenceEquals(transition, steps)) transition = null;       // another one may have begun
        if (DefaultTransitionSetting.EnableInteractionInTransition) return;
        if (!DefaultTransitionSetting.ControlInteractionAllContainer) Interactable = !IsInTransition;
        else if (!IsAnyInTransition)
            foreach (var container in all) container.Interactable = true;
    }

    /// Starts all, then waits for each.
    private protected static IEnumerator WaitForAll(params AsyncProcessHandle?[] steps)
    {
        foreach (var step in steps)
            if (step != null) yield return step;
    }
}

/// A container of one kind of screen, and how its screens are made from templates.
public abstract class ScreenContainer<TContainer, TScreen> : ScreenContainer
    where TContainer : ScreenContainer<TContainer, TScreen> where TScreen : UIScreen
{
    /// All that live now, in the order in which they were made.
    public static IReadOnlyList<TContainer> Instances => all.FindAll(static one => one is TContainer)
        .ConvertAll(static one => (TContainer)one);

    /// Null when no container has this display name.
    public static TContainer? Find(string containerName)
    {
        if (containerName.Trim() == "") return null;
        foreach (var one in all)
            if (one is TContainer found && one.displayName == containerName) return found;
        return null;
    }

    /// The container that holds this part of a screen; null when there is none.
    public static TContainer? Of(Transform transform, bool useCache = true)
    {
        var key = (typeof(TContainer), transform.InstanceId);
        if (useCache && byRect.TryGetValue(key, out var known)) return (TContainer)known;
        var found = transform.SceneObject.GetComponentInParent<TContainer>(includeInactive: true);
        if (found != null) byRect[key] = found;
        return found;
    }

    /// A copy of a loaded template as the last child here, still without its set-up.
    private protected TScreen Make(SceneObject template, Type type)
    {
        if (!type.IsAssignableTo(typeof(TScreen)) || type.IsAbstract)
            throw new InvalidCastException($"{type} is no {typeof(TScreen).Name} that {Name} can make.");
        var copy = template.Copy(Transform);
        foreach (var component in copy.Components)
            if (type.IsInstanceOfType(component)) return (TScreen)component;
        return (TScreen)copy.AddComponent(type);
    }

    /// The one that enters arrives even when a last step of the one that leaves fails.
    private protected static void AfterMoves(TScreen? exit, ScreenMove exitMove, TScreen? enter, ScreenMove enterMove)
    {
        try { exit?.AfterMove(exitMove); }
        finally { enter?.AfterMove(enterMove); }
    }

    /// Waits until a template is there, or fails as its loading did.
    private protected static IEnumerator WaitFor(ContentHandle<SceneObject> template)
    {
        while (!template.IsDone) yield return null;
        if (template.Error is { } error) System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(error);
    }
}
