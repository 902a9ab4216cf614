namespace Orvane.SceneFlow;

/// Who goes home from a floor that he has won gets its coins there, from the tower's button. The climb itself waits in the tower.
public class TowerFloorsAtHome : GameComponent
{
    const float TimeToRead = 4;

    [Designer] ChessTowerContainer chessTowerContainer;
    [Designer] LocaleText floorText;
    [Designer] RewardFlight rewardFlight;
    [Designer] Home home;
    [Designer] ScriptableEventNoParam secondEvent;

    protected override void OnStarted() => Listen(secondEvent, Pay);

    void Pay()
    {
        if (!home.IsCalm || AnswerBubble.IsShown || chessTowerContainer.PayFloors() is not (> 0 and var coins)) return;
        rewardFlight.Start(ETypeResource.Coin, coins, Transform);
        AnswerBubble.SayBeside(Transform, floorText.Fill($"{chessTowerContainer.CurrentLevelIndex}", $"{coins}"), TimeToRead);
    }
}
