namespace Orvane.LevelSystem;

/// Base of the component on every level's root. A copy on the stage says that the level starts, and hears the shared
/// win and lose channels while it is enabled.
public abstract class LevelComponent : GameComponent
{
    [Designer] protected OutcomeChannel winEvent;
    [Designer] protected OutcomeChannel loseEvent;
    [Designer] protected ScriptableEventNoParam startEvent;
    [Designer] protected ScriptableEventNoParam? replayEvent;
    [Designer] protected ScriptableEventNoParam? skipEvent;

    /// The number in the template's address, from 1.
    [Designer] public int originLevelIndex;

    /// The running index for which the template was loaded, from 0.
    [Designer] public int currentLevelIndex;

    public ELevelState State { get; protected set; }

    public void Init(int originLevelIndex, int currentLevelIndex)
    {
        this.originLevelIndex = originLevelIndex;
        this.currentLevelIndex = currentLevelIndex;
    }

    protected override void OnStarted()
    {
        winEvent.Open();
        loseEvent.Open();
        startEvent.Raise();
    }

    public abstract void OnSkipLevel();
    public abstract void OnReplayLevel();
    public abstract void OnLoseLevel();
    public abstract void OnWinLevel();

    protected override void OnEnabled() => OnSpawned();

    protected virtual void OnSpawned()
    {
        Listen(winEvent, OnWinLevel);
        Listen(loseEvent, OnLoseLevel);
        Listen(replayEvent, OnReplayLevel);
        Listen(skipEvent, OnSkipLevel);
    }
}
