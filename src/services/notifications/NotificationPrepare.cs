namespace Orvane.Notifications;

/// Schedules the reminders that are assets whenever the game starts, and reports how players take the first of them.
public class NotificationPrepare : GameComponent
{
    const string Category = "24hours";

    [Designer] ScriptableNotificationVariable[] notificationVariables = [];

    protected override void OnStarted()
    {
        foreach (var reminder in notificationVariables) reminder.Schedule();
        OutsideServices.Notifications.Arrived += OnLocalNotificationReceived;
        OutsideServices.Notifications.Clicked += OnOpened;
    }

    protected override void OnDestroyed()
    {
        OutsideServices.Notifications.Arrived -= OnLocalNotificationReceived;
        OutsideServices.Notifications.Clicked -= OnOpened;
    }

    void OnLocalNotificationReceived(Reminder reminder) => Report(reminder, TrackingUtil.TrackNotiRecieve);
    void OnOpened(Reminder reminder) => Report(reminder, TrackingUtil.TrackNotiOpen);

    /// Once for each text with this title.
    void Report(Reminder reminder, Action<string?, string?> track)
    {
        if (notificationVariables is not [var first, ..]) return;
        foreach (var text in first.Datas)
            if (text.title == reminder.Title) track(Category, text.title);
    }
}
