namespace Orvane.Notifications;

/// A reminder that designers write: when it comes, and texts of which one is drawn by lot.
public class ScriptableNotificationVariable : DataAsset
{
    [Designer] string identifier;

    /// Until it comes, and between its repeats.
    [Designer] int minute;
    [Designer] bool repeat;
    [Designer] bool bigPicture;
    [Designer] string namePicture = "", smallIcon = "", largeIcon = "";
    [Designer] NotificationData[] datas = [];

    public NotificationData[] Datas => datas;

    public void Schedule() => Pass(TimeSpan.FromMinutes(minute), repeat);

    /// At once, and never again.
    public void Send() => Pass(NotificationConsole.AtOnce, isRepeated: false);

    void Pass(TimeSpan timeOffset, bool isRepeated)
    {
        if (!ServiceSettings.SimulateMobile) return;
        if (NotificationUtility.PickRandom(datas) is not { } text)
        {
            Log.Warning($"The reminder {Name} has no texts, so it never comes.", this);
            return;
        }
        NotificationConsole.Schedule(identifier, text.title, text.message, timeOffset, largeIcon, smallIcon,
            bigPicture ? namePicture : "", isRepeated);
    }

    /// Each is the name of a text, or the text itself.
    public class NotificationData
    {
        [Designer] public readonly string title = "", message = "";
    }
}
