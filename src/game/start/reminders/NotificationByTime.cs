namespace Orvane.SceneFlow;

/// Reminds a player who leaves in the middle of a tower run or a race: they end whether he is there or not. He gets to hear
/// of it while he can still win.
public class NotificationByTime : GameComponent
{
    const int MostMinutes = 120;

    [Designer] NotificationConsole console;
    [Designer] Contests contests;
    [Designer] string id = "channel_event";

    public void SendNotification()
    {
        if (contests.FirstEnd() is { } left && (int)(left.TotalMinutes / 2) is > 0 and var half)
            console.UpdateDeliveryTimeBy(id, Math.Min(half, MostMinutes));
    }
}
