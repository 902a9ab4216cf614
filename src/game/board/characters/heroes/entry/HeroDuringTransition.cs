namespace Lavafall;

/// Lets a hero run on the spot while a script brings in the board, and rest when it is there.
public sealed class HeroDuringTransition : GameComponent
{
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] BoolVariable isLevelTransition;

    IWalkingHero hero;

    protected override void OnCreated()
    {
        hero = Need<IWalkingHero>();
        Listen(startLevelEvent, Begin);
        Listen(isLevelTransition, OnTransition);
    }

    void Begin()
    {
        if (isLevelTransition.Value) hero.Run();
        else hero.Rest();
    }

    void OnTransition(bool isGoingOn)
    {
        if (!isGoingOn && hero.State == ECharacterState.MOVE) hero.Rest();
    }
}
