/*
 * Gives tests a private dbus-daemon and plays the desktop's notification service on it. The
 * constructor starts the process, reads its address and claims the service's name. Calls then
 * arrive in HandleMethodAsync, and Answer keeps or removes messages in a dictionary that tests
 * read through Shown. The library calls in from other threads, so the dictionary is used under its
 * own lock.
 */
using System.Diagnostics;
using Tmds.DBus.Protocol;

namespace Lavafall.Services.Tests;

/// For tests that need a message bus: skipped where there is no program for it.
public sealed class OnMessageBusAttribute : FactAttribute
{
    public OnMessageBusAttribute()
    {
        if (!MessageBus.IsInstalled) Skip = "dbus-daemon isn't installed here (Debian: apt-get install dbus).";
    }
}

/// A bus of its own with a service that shows messages as a desktop does: it only remembers them.
sealed class MessageBus : IPathMethodHandler, IDisposable
{
    const string Name = "org.freedesktop.Notifications";
    readonly Process process;
    readonly DBusConnection connection;
    readonly Dictionary<uint, Message> shown = [];

    internal static bool IsInstalled => Array.Exists((Environment.GetEnvironmentVariable("PATH") ?? "").Split(':'),
        folder => File.Exists(folder + "/dbus-daemon"));

    internal MessageBus()
    {
        // With --nofork the daemon stays this very process, so Die can kill it. It prints its
        // address as a line, and ReadLine waits for that.
        process = Process.Start(new ProcessStartInfo("dbus-daemon", ["--session", "--nofork", "--print-address"])
            { RedirectStandardOutput = true })!;
        Address = process.StandardOutput.ReadLine()!;
        connection = new(Address);
        // A constructor can't await. Task.Run keeps the continuations off the thread that Wait
        // blocks. The handler is added before the name is claimed, so whoever finds the name gets
        // an answer.
        Task.Run(async () =>
        {
            await connection.ConnectAsync();
            connection.AddMethodHandler(this);
            await connection.RequestNameAsync(Name, RequestNameOptions.None);
        }).Wait();
    }

    internal string Address { get; }

    /// What a player sees now, by the numbers that the service has given.
    internal KeyValuePair<uint, Message>[] Shown { get { lock (shown) return [.. shown]; } }

    /// Messages that took no earlier one's place.
    internal int Count { get; private set; }

    /// Takes calls and never answers.
    internal bool Hangs { get; set; }

    internal void Click(uint id)
    {
        using var signal = connection.GetMessageWriter();
        signal.WriteSignalHeader(null, Path, Name, "ActionInvoked", "us");
        signal.WriteUInt32(id);
        signal.WriteString("default");
        connection.TrySendMessage(signal.CreateMessage());
    }

    internal void Die()
    {
        process.Kill();
        process.WaitForExit();
    }

    public string Path => "/org/freedesktop/Notifications";
    public bool HandlesChildPaths => false;

    public ValueTask HandleMethodAsync(MethodContext call)
    {
        // Tells the library that the call is still in use after this method returns, so the caller
        // is left without a reply.
        if (Hangs) call.DisposesAsynchronously = true;
        else lock (shown) Answer(call);
        return default;
    }

    void Answer(MethodContext call)
    {
        var body = call.Request.GetBodyReader();
        // Whatever isn't Notify is taken as a request to close the message whose number comes
        // first.
        var isShow = call.Request.MemberAsString == "Notify";
        using var reply = call.CreateReplyWriter(isShow ? "u" : null!);
        if (isShow)
        {
            // Arguments must be read in the order they were sent: program, number to replace,
            // icon, title, text.
            body.ReadString();
            var earlier = body.ReadUInt32();
            // Zero asks for a new message: the first gets 1, the next 2. Another number is kept
            // and its message replaced, and Count stays as it is.
            var id = earlier != 0 ? earlier : (uint)++Count;
            var icon = body.ReadString();
            shown[id] = new(body.ReadString(), body.ReadString(), icon);
            reply.WriteUInt32(id);
        }
        else shown.Remove(body.ReadUInt32());
        call.Reply(reply.CreateMessage());
    }

    public void Dispose()
    {
        connection.Dispose();
        // A test may have ended the daemon already with Die.
        if (!process.HasExited) Die();
        process.Dispose();
    }

    internal record Message(string Title, string Text, string Icon);
}
