namespace Orvane.SceneFlow;

/// Reminds a player who leaves in the middle of a tower run or a race: they end whether he is there or not.
public class NotificationByTime : GameComponent
{
    [Designer] NotificationConsole console;
    [Designer] string id = "channel_event";

    public void SendNotification()
    {
        if (UserData.IsChessModeOpen || UserData.IsInRaceEvent) console.UpdateDeliveryTimeBy(id);
    }
}
