namespace Orvane;

/// What the hub can call in each frame. Every GameComponent is one; other objects may add themselves through App.
public interface ITickProcess
{
    void OnTick();
}

public interface IFixedTickProcess
{
    void OnFixedTick();
}

public interface ILateTickProcess
{
    void OnLateTick();
}
