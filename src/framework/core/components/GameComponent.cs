using Lavafall.Engine;

namespace Orvane;

/// Base of nearly every component of the game. While it is enabled, the loop hub calls Tick, FixedTick and LateTick,
/// in the order in which components were enabled, and never before the component has started.
/// OnEnabled runs before the first tick, OnDisabled after the last one.
public abstract class GameComponent : EngineComponent, IComponent, IGameObjectSource,
    ITickProcess, IFixedTickProcess, ILateTickProcess
{
    bool isSubscribed;

    protected virtual void OnEnabled() { }
    protected virtual void OnDisabled() { }
    protected virtual void Tick() { }
    protected virtual void FixedTick() { }
    protected virtual void LateTick() { }

    void ITickProcess.OnTick()
    {
        if (EnsureStarted()) Tick();
    }

    void IFixedTickProcess.OnFixedTick()
    {
        if (EnsureStarted()) FixedTick();
    }

    void ILateTickProcess.OnLateTick()
    {
        if (EnsureStarted()) LateTick();
    }

    protected sealed override void WhenEnabled()
    {
        OnEnabled();
        if (IsActiveAndEnabled) Subscribe();      // it may have switched itself off again
    }

    protected sealed override void WhenDisabled()
    {
        Unsubscribe();
        OnDisabled();
    }

    /// Once, also when OnEnabled has switched the component off and on.
    void Subscribe()
    {
        if (isSubscribed) return;
        isSubscribed = true;
        App.AddTick(this);
        App.AddFixedTick(this);
        App.AddLateTick(this);
    }

    void Unsubscribe()
    {
        if (!isSubscribed) return;
        isSubscribed = false;
        App.RemoveTick(this);
        App.RemoveFixedTick(this);
        App.RemoveLateTick(this);
    }
}

/// Marks the components of the game.
public interface IComponent;

/// For code that works with any component through an interface of its own.
public interface IGameObjectSource
{
    SceneObject SceneObject { get; }
    Transform Transform { get; }
}
