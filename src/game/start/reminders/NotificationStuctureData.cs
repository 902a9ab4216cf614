using Orvane.Notifications;

namespace Orvane.SceneFlow;

/// A kind of reminder: how long after the player has left it comes, and its texts.
public class NotificationStuctureData
{
    [Designer] public readonly TypeNoti type;
    [Designer] public readonly string chanel;
    [Designer] public readonly int minute = 1;

    /// Comes whenever the player leaves; the others wait until something schedules them.
    [Designer] public readonly bool autoSchedule;
    [Designer] public readonly ScriptableNotificationVariable.NotificationData[] datas;
}

public enum TypeNoti { OnceTime = 0, Repeat = 1 }
