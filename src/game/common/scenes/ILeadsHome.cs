namespace Orvane.SceneFlow;

/// A popup that can lead to the home scene at its end, instead of back to the level.
public interface ILeadsHome
{
    void SetBackToHomeWhenFinish();
}
