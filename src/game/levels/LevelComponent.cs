namespace Orvane.LevelSystem;

/// Base of the component on every level's root. A copy on the stage says that the level starts, and hears the shared
/// win and lose channels while it is enabled.
public abstract class LevelComponent : GameComponent
{
    [Designer] protected ScriptableEventNoParam winEvent;
    [Designer] protected ScriptableEventNoParam loseEvent;
    [Designer] protected ScriptableEventNoParam startEvent;
    [Designer] protected Round round;
    [Designer] protected ScriptableEventNoParam? replayEvent;
    [Designer] protected ScriptableEventNoParam? skipEvent;

    /// The number in the template's address, from 1.
    [Designer] public int originLevelIndex;

    /// The running index for which the template was loaded, from 0.
    [Designer] public int currentLevelIndex;

    public ELevelState State => round.State;

    public void Init(int originLevelIndex, int currentLevelIndex)
    {
        this.originLevelIndex = originLevelIndex;
        this.currentLevelIndex = currentLevelIndex;
    }

    protected override void OnStarted() => startEvent.Raise();

    public virtual void OnSkipLevel() { }
    public virtual void OnReplayLevel() { }
    public virtual void OnLoseLevel() { }
    public virtual void OnWinLevel() { }

    protected override void OnEnabled() => OnSpawned();

    protected virtual void OnSpawned()
    {
        Listen(winEvent, OnWinLevel);
        Listen(loseEvent, OnLoseLevel);
        Listen(replayEvent, OnReplayLevel);
        Listen(skipEvent, OnSkipLevel);
    }
}
