using Orvane.Notifications;
using NotificationData = Orvane.Notifications.ScriptableNotificationVariable.NotificationData;

namespace Orvane.SceneFlow;

/// Calls the player back when he has gone elsewhere. Each time he leaves, the reminders begin anew; when he returns,
/// they are off.
public class NotificationConsole : GameComponent
{
    const string Owner = "channels";

    [Designer] NotificationStuctureData[] structures;

    /// After the automatic ones: others can be scheduled now.
    [Designer] readonly BoundCalls onUpdateDeliveryTime = new();

    protected override void OnEnabled()
    {
        App.AddFocusCallback(OnFocus);
        App.AddPauseCallback(OnPause);
    }

    protected override void OnDisabled()
    {
        App.RemoveFocusCallback(OnFocus);
        App.RemovePauseCallback(OnPause);
    }

    void OnFocus(bool isHere) => OnPause(!isHere);

    void OnPause(bool isAway)
    {
        OutsideServices.Notifications.CancelAll(Owner);
        OutsideServices.Notifications.DismissAll();
        if (!isAway) return;
        UpdateDeliveryTime();
        onUpdateDeliveryTime.Invoke();
    }

    /// Schedules all that are automatic.
    public void UpdateDeliveryTime()
    {
        foreach (var structure in structures)
            if (structure.autoSchedule) Schedule(structure, NotificationUtility.PickRandom(structure.datas));
    }

    /// Schedules one that is not automatic, in its own time or in that many minutes.
    public void UpdateDeliveryTimeBy(string id, int customTimeSchedule = -1)
    {
        if (Find(id) is { } structure)
            ScheduleByHand(structure, NotificationUtility.PickRandom(structure.datas), customTimeSchedule);
    }

    /// The same with a certain one of its texts.
    public void UpdateDeliveryTimeByIncremental(string id, int indexData, int customTimeSchedule = -1)
    {
        if (Find(id) is not { } structure) return;
        var isThere = indexData >= 0 && indexData < structure.datas.Length;
        ScheduleByHand(structure, isThere ? structure.datas[indexData] : null, customTimeSchedule);
    }

    NotificationStuctureData? Find(string id)
    {
        var found = Array.Find(structures, one => one.chanel == id);
        if (found == null) Log.Warning($"id: {id} not exist! please check again!", this);
        return found;
    }

    void ScheduleByHand(NotificationStuctureData structure, NotificationData? text, int minutes)
    {
        if (!structure.autoSchedule) Schedule(structure, text, minutes);
    }

    void Schedule(NotificationStuctureData structure, NotificationData? text, int minutes = -1)
    {
        if (text == null)
        {
            Log.Warning($"The reminder {structure.chanel} never comes: it has {structure.datas.Length} texts, and not "
                + "the one that was asked for.", this);
            return;
        }
        var (now, wait) = (Calendar.Now, TimeSpan.FromMinutes(minutes == -1 ? structure.minute : minutes));
        OutsideServices.Notifications.Schedule(
            new(Owner, structure.chanel, text.title, text.message)
            {
                Time = now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond)) + wait,
                Every = structure.type == TypeNoti.Repeat ? wait : null,
            });
    }
}
