namespace Orvane.Services;

/// The reminders of a game that runs. It keeps their time itself, by the calendar; once it has ended, all is quiet.
/// Only a player with a window and progress of his own is called back; the others' reminders stand in the log alone.
sealed class LocalNotifications : INotificationCenter
{
    const string Service = "notifications";

    readonly List<Reminder> waiting = [];
    readonly DesktopMessages? desktop;

    internal LocalNotifications(DesktopMessages? desktop = null)
    {
        this.desktop = desktop ?? (Runtime.Current.Options.IsPlayersOwn ? new(DesktopMessages.SessionAddress) : null);
        if (this.desktop != null) this.desktop.Clicked += Answer;
        App.Add(UpdateMode.Frame, BringDue);
        App.AddQuitCallback(Quit);
    }

    public event Action<Reminder>? Arrived;
    public event Action<Reminder>? Clicked;

    public void Schedule(Reminder reminder)
    {
        waiting.RemoveAll(one => one.Owner == reminder.Owner && one.Identifier == reminder.Identifier);
        waiting.Add(reminder);
        ServiceLog.Write(Service, "schedule", ("id", reminder.Identifier), ("title", reminder.Title),
            ("at", reminder.Time), ("every", reminder.Every));
    }

    public void CancelAll(string owner) => waiting.RemoveAll(one => one.Owner == owner);

    public void DismissAll() => desktop?.CloseAll().Forget();

    void BringDue()
    {
        if (waiting.Count == 0) return;
        var now = Calendar.Now;
        for (var i = 0; i < waiting.Count; i++)
            if (waiting[i].Time <= now)
            {
                var reminder = waiting[i];
                // Whoever hears of it may schedule others.
                if (Next(reminder, now) is { } next) waiting[i] = next;
                else waiting.RemoveAt(i);
                Bring(reminder);
                return;
            }
    }

    /// After a computer has slept for days, one reminder is enough.
    static Reminder? Next(Reminder reminder, DateTime now)
    {
        if (reminder.Every is not { Ticks: > 0 } every) return null;
        var missed = (now - reminder.Time).Ticks / every.Ticks;
        return reminder with { Time = reminder.Time + every * (missed + 1) };
    }

    void Bring(Reminder reminder)
    {
        var isSeen = !Runtime.Current.HasFocus;
        ServiceLog.Write(Service, "arrived", ("id", reminder.Identifier), ("title", reminder.Title), ("shown", isSeen));
        Listeners.Call(Arrived, reminder);
        if (isSeen) desktop?.Show(reminder).Forget();
    }

    void Answer(Reminder reminder)
    {
        ServiceLog.Write(Service, "clicked", ("id", reminder.Identifier), ("title", reminder.Title));
        GameWindow.Raise();
        Listeners.Call(Clicked, reminder);
    }

    void Quit() => desktop?.Quit();
}
