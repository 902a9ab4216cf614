namespace Orvane.Notifications;

/// Asks once in an installation whether the game may send reminders, where a system wants to be asked.
public class AndroidNotificationPermissionRequester : GameComponent
{
    const string Key = "IsRequestNotification";

    protected override void OnStarted()
    {
        if (Data.Load(Key, false)) return;
        Data.Save(Key, true);
        OutsideServices.NotificationPermission?.Request();
    }
}
