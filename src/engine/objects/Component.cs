using System.Collections;

namespace Lavafall.Engine;

/// A part of a scene object. Its moments, in order:
/// WhenCreated (once, when the object is first active) - WhenEnabled - WhenStarted (once, before its first step) -
/// EachFixedStep, EachFrame, EachLateFrame - WhenDisabled - WhenDestroyed.
/// All components of a copy are created before any is enabled, and enabled before any is started.
public abstract class Component : EngineObject
{
    internal ComponentState State;
    internal int FrameSlot = -1, FixedSlot = -1, LateSlot = -1;
    bool enabled = true;
    Listening? listening;

    public SceneObject SceneObject { get; internal set; } = null!;
    public Transform Transform => SceneObject.Transform;
    public override string Name { get => SceneObject?.Name ?? ""; set => SceneObject.Name = value; }

    /// The component's own switch.
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (value) Life.Enable(this);
            else Life.Disable(this);
        }
    }

    /// Switched on, on an active object, and created.
    public bool IsActiveAndEnabled => (State & ComponentState.On) != 0;

    public T? GetComponent<T>() where T : class => SceneObject.GetComponent<T>();

    /// A component beside this one, without which it can't work.
    protected T Need<T>() where T : class => SceneObject.Need<T>();

    public RoutineHandle StartRoutine(IEnumerator steps) => Runtime.Current.Routines.Start(this, steps);
    public void StopAllRoutines() => Runtime.Current.Routines.StopAll(this);

    /// Calls when so much game time has passed, unless the object is off or gone, now or by then.
    protected void After(float seconds, Action then)
    {
        if (SceneObject.ActiveInHierarchy && (State & ComponentState.Ending) == 0) StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return Wait.Seconds(seconds);
            then();
        }
    }

    /// Removes this component at the end of the frame.
    public void Destroy() => Runtime.Current.Destruction.Add(Removable, 0);
    public void DestroyNow() => Life.Destroy(Removable);

    Component Removable => !ReferenceEquals(this, Transform) ? this
        : throw new InvalidOperationException($"The transform of {Name} can't be destroyed alone; destroy the object.");

    /// Calls the method whenever the source is raised. What begins in WhenEnabled ends before WhenDisabled, everything
    /// else before WhenDestroyed. An optional source may be missing.
    protected void Listen<TCall>(IListenable<TCall>? source, TCall listener) where TCall : Delegate
    {
        if (source is not null)
            (listening ??= new()).Begin(source, listener, (State & ComponentState.Enabling) != 0);
    }

    internal void EndListening(bool onlyWhileEnabled) => listening?.End(onlyWhileEnabled);

    /// Runs the start hook now if it is still due. For steps that are driven from outside the engine's own lists.
    /// False when it does not start any more: it is off, or its object goes at the end of this frame.
    protected bool EnsureStarted()
    {
        if ((State & ComponentState.Started) == 0) Life.Start(this);
        return (State & (ComponentState.Started | ComponentState.On)) == (ComponentState.Started | ComponentState.On);
    }

    protected internal virtual void WhenCreated() { }
    protected internal virtual void WhenEnabled() { }
    protected internal virtual void WhenStarted() { }
    protected internal virtual void EachFixedStep() { }
    protected internal virtual void EachFrame() { }
    protected internal virtual void EachLateFrame() { }
    protected internal virtual void WhenDisabled() { }
    protected internal virtual void WhenDestroyed() { }

    protected internal virtual void WhenTriggerEnter(Collider other) { }
    protected internal virtual void WhenTriggerStay(Collider other) { }
    protected internal virtual void WhenTriggerExit(Collider other) { }
    protected internal virtual void WhenContactEnter(Contact contact) { }
    protected internal virtual void WhenContactStay(Contact contact) { }
    protected internal virtual void WhenContactExit(Contact contact) { }

    /// Touch rules, on the desktop too: "enter" comes only while the button is held, and before the press.
    protected internal virtual void WhenPointerEnter(PointerEvent pointer) { }
    protected internal virtual void WhenPointerPress(PointerEvent pointer) { }
    protected internal virtual void WhenPointerDrag(PointerEvent pointer) { }
    protected internal virtual void WhenPointerDragEnd(PointerEvent pointer) { }
    protected internal virtual void WhenPointerRelease(PointerEvent pointer) { }
    protected internal virtual void WhenPointerLeave(PointerEvent pointer) { }
    protected internal virtual void WhenPointerClick(PointerEvent pointer) { }
}

[Flags]
enum ComponentState : byte
{
    Created = 1,
    On = 2,
    StartDue = 4,
    Started = 8,
    Ending = 16,
    Ended = 32,
    Enabling = 64,
}
