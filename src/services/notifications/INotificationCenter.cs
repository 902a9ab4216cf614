namespace Orvane.Services;

/// Reminders for a player who has gone elsewhere. Who schedules them owns them, and cancels only its own.
public interface INotificationCenter
{
    /// One with the same owner and identifier takes the place of the earlier one.
    void Schedule(Reminder reminder);

    /// Those that are still to come.
    void CancelAll(string owner);

    /// Takes away what the player can see now, whoever owns it.
    void DismissAll();

    /// Its time has come while the game runs, whether the player sees it or is here anyway.
    event Action<Reminder>? Arrived;

    /// The player has come back through it.
    event Action<Reminder>? Clicked;
}

/// `Title` and `Message` are the names of texts, or the texts themselves.
public sealed record Reminder(string Owner, string Identifier, string Title, string Message)
{
    /// In local time.
    public required DateTime Time { get; init; }

    /// Without it, the reminder comes once.
    public TimeSpan? Every { get; init; }

    /// Pictures below art/. Without icons, that of the game is shown.
    public string SmallIcon { get; init; } = "";
    public string LargeIcon { get; init; } = "";
    public string BigPicture { get; init; } = "";
}

/// The system's question whether the game may send reminders.
public interface INotificationPermission
{
    /// Asks the player unless he has answered before.
    void Request();
}
