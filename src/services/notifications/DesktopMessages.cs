using Tmds.DBus.Protocol;

namespace Orvane.Services;

/// Shows reminders through the service that Linux desktops have for messages. Where there is none, or it doesn't
/// answer, the window itself asks for attention. The frame never waits for it.
sealed class DesktopMessages(string? address)
{
    const string Bus = "org.freedesktop.Notifications", BusPath = "/org/freedesktop/Notifications";
    const string ClickAction = "default";

    readonly Dictionary<uint, Reminder> shown = [];

    /// Whoever comes back while a message is on its way wants it gone, too.
    readonly SemaphoreSlim turn = new(1);
    DBusConnection? connection;
    Task closing = Task.CompletedTask;
    bool hasWarned;

    /// On the main thread.
    internal event Action<Reminder>? Clicked;

    /// How long the service may take for an answer.
    internal TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(5);

    /// Null where there is no such bus.
    internal static string? SessionAddress => OperatingSystem.IsLinux() ? DBusAddress.Session : null;

    internal async Task Show(Reminder reminder)
    {
        if (address == null)
        {
            GameWindow.CallForAttention();
            return;
        }
        await turn.WaitAsync();
        try
        {
            var icon = await FileFor(reminder.SmallIcon);
            var picture = await FileFor(reminder.BigPicture != "" ? reminder.BigPicture : reminder.LargeIcon);
            var (title, message, earlier) = (Written(reminder.Title), Written(reminder.Message), IdOf(reminder));
            var service = connection ??= await Connect(address);
            var id = await Task.Run(() => Notify(service, earlier, title, message, icon, picture)).WaitAsync(Patience);
            shown[id] = reminder;
        }
        catch (Exception failure) when (IsTrouble(failure)) { GiveUp(failure); }
        finally { turn.Release(); }
    }

    internal async Task CloseAll()
    {
        await turn.WaitAsync();
        try
        {
            if (connection is not { } service || shown.Count == 0) return;
            uint[] ids = [.. shown.Keys];
            shown.Clear();
            closing = Task.Run(() => Close(service, ids));
            await closing.WaitAsync(Patience);
        }
        catch (Exception failure) when (IsTrouble(failure)) { GiveUp(failure); }
        finally { turn.Release(); }
    }

    /// Nothing that the game has shown stays behind: a click on it would lead nowhere.
    internal void Quit()
    {
        CloseAll().Forget();
        try { closing.Wait(TimeSpan.FromSeconds(0.3)); }
        catch (AggregateException) { }                       // a service that is gone shows nothing
        connection?.Dispose();
    }

    void GiveUp(Exception failure)
    {
        if (!hasWarned) Log.Warning("The desktop doesn't show the game's reminders; its window asks for attention "
            + $"instead: {failure.Message}");
        hasWarned = true;
        connection?.Dispose();
        connection = null;
        shown.Clear();
        GameWindow.CallForAttention();
    }

    static bool IsTrouble(Exception failure) =>
        failure is DBusExceptionBase or TimeoutException or IOException or ObjectDisposedException or ArgumentException;

    /// A text of the game in the player's language, or the words themselves.
    static string Written(string text) => Content.TryAsset<LocaleText>(text)?.Value ?? text;

    static Task<string> FileFor(string picture) =>
        MessagePictures.FileFor(picture != "" ? picture : Runtime.Current.Options.ApplicationIcon);

    async Task<DBusConnection> Connect(string address)
    {
        var service = new DBusConnection(address);
        try
        {
            var here = SynchronizationContext.Current;
            await Task.Run(async () =>
            {
                await service.ConnectAsync();
                await service.WatchSignalAsync(Bus, BusPath, Bus, "ActionInvoked",
                    static (message, _) => message.GetBodyReader().ReadUInt32(), Hear, here, ObserverFlags.None, null);
            }).WaitAsync(Patience);
            return service;
        }
        catch
        {
            service.Dispose();
            throw;
        }
    }

    void Hear(Notification<uint> answer)
    {
        if (answer.HasValue && shown.Remove(answer.Value, out var reminder)) Clicked?.Invoke(reminder);
    }

    /// 0 when it isn't shown. After days there is still but one of each.
    uint IdOf(Reminder reminder)
    {
        foreach (var (id, one) in shown)
            if (one.Owner == reminder.Owner && one.Identifier == reminder.Identifier) return id;
        return 0;
    }

    static Task<uint> Notify(DBusConnection service, uint earlier, string title, string message, string icon, string picture)
    {
        using var call = service.GetMessageWriter();
        call.WriteMethodCallHeader(Bus, BusPath, Bus, "Notify", "susssasa{sv}i", MessageFlags.None);
        call.WriteString("Lavafall");
        call.WriteUInt32(earlier);
        call.WriteString(icon);
        call.WriteString(title);
        call.WriteString(message);
        call.WriteArray(new[] { ClickAction, title });
        call.WriteDictionary(new Dictionary<string, VariantValue> { ["image-path"] = picture });
        call.WriteInt32(-1);                                 // as long as the desktop likes
        return service.CallMethodAsync(call.CreateMessage(), static (reply, _) => reply.GetBodyReader().ReadUInt32(), null);
    }

    static async Task Close(DBusConnection service, uint[] ids)
    {
        foreach (var id in ids)
            try { await service.CallMethodAsync(CloseCall(service, id)); }
            catch (DBusErrorReplyException) { }              // it has gone by itself
    }

    static MessageBuffer CloseCall(DBusConnection service, uint id)
    {
        using var call = service.GetMessageWriter();
        call.WriteMethodCallHeader(Bus, BusPath, Bus, "CloseNotification", "u", MessageFlags.None);
        call.WriteUInt32(id);
        return call.CreateMessage();
    }
}
