namespace Orvane.LevelSystem;

/// The seconds that a level gives the player. They stand still while a potion works, and stop for good when the level is
/// won or lost. What happens at the end is bound in the template.
public class TimeLevelCountDown : GameComponent
{
    [Designer] int timeCountDown = 30;
    [Designer] ScriptableEventNoParam startLevel;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] LossChannel loseLevelEvent;
    [Designer] ScriptableEventNoParam? eventForceStopCountDown;
    [Designer] readonly BoundCalls eventAfterCountDown = new();
    [Designer] ScriptableEventInt userPowerEvent;
    [Designer] ScriptableEventInt userUsePowerDone;

    bool isInit, isRaiseEventWhenCountDown, isForceBlockCountDown, isCurrentStopTime;

    public int TimeCountDown => timeCountDown;
    public float TimeRemain { get; private set; }

    protected override void OnCreated()
    {
        Listen(startLevel, StartCountDown);
        Listen(winLevelEvent, loseLevelEvent, ForceBlockCountDown);
        Listen(eventForceStopCountDown, ForceBlockCountDown);
        Listen(userPowerEvent, UserPower);
        Listen(userUsePowerDone, StopUserPowerWhenNotSelectMatch);
    }

    public void StartCountDown()
    {
        isInit = true;
        TimeRemain = timeCountDown;
    }

    public void ForceBlockCountDown() => isForceBlockCountDown = true;
    public void UserPower(int type) => isCurrentStopTime = true;
    public void StopUserPowerWhenNotSelectMatch(int typeIndex) => isCurrentStopTime = false;

    protected override void Tick()
    {
        if (isInit) ActionTick();
    }

    protected virtual void ActionTick()
    {
        if (isForceBlockCountDown || isCurrentStopTime) return;
        if (TimeRemain > 0) TimeRemain -= DangerTime.Delta;
        else if (!isRaiseEventWhenCountDown)
        {
            isRaiseEventWhenCountDown = true;
            loseLevelEvent.Blame(ELossReason.OutOfTime);
            eventAfterCountDown.Invoke();
        }
    }
}

/// The same, but the time begins only with the player's first touch, which also puts the tutorial away. While an
/// explanation covers the board, no touch counts.
public sealed class TimeLevelCountDownWaitTut : TimeLevelCountDown
{
    [Designer] SceneObject? tutContainer;

    bool isWaitingTutorial = true;

    public void DoneTutorial()
    {
        isWaitingTutorial = false;
        tutContainer.Alive()?.SetActive(false);
    }

    protected override void Tick()
    {
        base.Tick();
        if (Pointer.WentDown && Runtime.Current.Scenes.FindFirst<IExplains>() == null) DoneTutorial();
    }

    protected override void ActionTick()
    {
        if (!isWaitingTutorial) base.ActionTick();
    }
}
