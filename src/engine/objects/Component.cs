using System.Collections;

namespace Lavafall.Engine;

/// A part of a scene object. Its moments, in order:
/// OnCreated (once, when the object is first active) - OnEnabled - OnStarted (once, before its first step) -
/// FixedTick, Tick, LateTick - OnDisabled - OnDestroyed.
/// All components of a copy are created before any is enabled, and enabled before any is started. Who is made during a
/// frame starts and steps in that frame.
public abstract class Component : EngineObject
{
    internal ComponentState State;
    internal Seat FrameSeat, FixedSeat, LateSeat;
    internal int StartTurn;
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

    /// The rule for whatever comes later: calls when so much game time has passed, unless the object is off or gone, now
    /// or by then.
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

    /// Calls the method whenever the source is raised. What begins in OnEnabled ends before OnDisabled, everything
    /// else before OnDestroyed. An optional source may be missing.
    protected void Listen<TCall>(IListenable<TCall>? source, TCall listener) where TCall : Delegate
    {
        if (source is not null)
            (listening ??= new()).Begin(source, listener, (State & ComponentState.Enabling) != 0);
    }

    /// To either of them.
    protected void Listen<TCall>(IListenable<TCall>? one, IListenable<TCall>? other, TCall listener) where TCall : Delegate
    {
        Listen(one, listener);
        Listen(other, listener);
    }

    internal void EndListening(bool onlyWhileEnabled) => listening?.End(onlyWhileEnabled);

    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    protected internal virtual void OnStarted() { }
    protected internal virtual void FixedTick() { }
    protected internal virtual void Tick() { }
    protected internal virtual void LateTick() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }

    protected internal virtual void OnTriggerEnter(Collider other) { }
    protected internal virtual void OnTriggerStay(Collider other) { }
    protected internal virtual void OnTriggerExit(Collider other) { }
    protected internal virtual void OnContactEnter(Contact contact) { }
    protected internal virtual void OnContactStay(Contact contact) { }
    protected internal virtual void OnContactExit(Contact contact) { }

    /// Touch rules, on the desktop too: "enter" comes only while the button is held, and before the press.
    protected internal virtual void OnPointerEnter(PointerEvent pointer) { }
    protected internal virtual void OnPointerPress(PointerEvent pointer) { }
    protected internal virtual void OnPointerDrag(PointerEvent pointer) { }
    protected internal virtual void OnPointerDragEnd(PointerEvent pointer) { }
    protected internal virtual void OnPointerRelease(PointerEvent pointer) { }
    protected internal virtual void OnPointerLeave(PointerEvent pointer) { }
    protected internal virtual void OnPointerClick(PointerEvent pointer) { }
}

[Flags]
enum ComponentState : byte
{
    Created = 1,
    On = 2,
    Started = 4,
    Ending = 8,
    Ended = 16,
    Enabling = 32,
}
