namespace Lavafall;

/// Tells how long the countdown of this level is, when play begins.
public sealed class CharacterHealthBarManager : GameComponent
{
    [Designer] ScriptableEventInt activateHealthBarEvent;
    [Designer] ScriptableEventNoParam levelTransitionCompletedEvent;
    /// Only when the hero has arrived.
    [Designer] bool isLevelTransition;
    [Designer] int maxSecond = 30;

    public void ActivateHealthBar() => activateHealthBarEvent.Raise(maxSecond);

    protected override void OnCreated()
    {
        if (isLevelTransition) Listen(levelTransitionCompletedEvent, ActivateHealthBar);
    }

    protected override void OnStarted()
    {
        if (!isLevelTransition) ActivateHealthBar();
    }
}
