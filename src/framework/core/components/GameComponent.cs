namespace Orvane;

/// Base of every component above the engine. Its life is that of any component.
public abstract class GameComponent : EngineComponent, IComponent, IGameObjectSource;

/// Marks the components of the game.
public interface IComponent;

/// For code that works with any component through an interface of its own.
public interface IGameObjectSource
{
    SceneObject SceneObject { get; }
    Transform Transform { get; }
}
