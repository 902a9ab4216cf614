namespace Orvane.Notifications;

/// The reminders that are assets. Another one with the same identifier takes an earlier one's place.
public static class NotificationConsole
{
    const string Owner = "assets";
    internal static readonly TimeSpan AtOnce = TimeSpan.FromMilliseconds(250);

    public static void Schedule(string identifier, string title, string text, TimeSpan timeOffset,
        string largeIcon = "", string smallIcon = "", string bigPicture = "", bool repeat = false) =>
        OutsideServices.Notifications.Schedule(new(Owner, identifier, title, text)
        {
            Time = Calendar.Now + timeOffset, Every = repeat ? timeOffset : null,
            LargeIcon = largeIcon, SmallIcon = smallIcon, BigPicture = bigPicture,
        });

    public static void CancelAllScheduled() => OutsideServices.Notifications.CancelAll(Owner);
}
