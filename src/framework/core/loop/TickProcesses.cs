namespace Orvane;

/// What the hub calls in each frame, after the ticks of all components. Objects add themselves through App.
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
