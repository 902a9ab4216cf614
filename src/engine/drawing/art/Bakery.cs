using System.Collections.Concurrent;
using System.Diagnostics;

namespace Lavafall.Engine.Drawing;

/// Bakes pictures in a process of its own. Hundreds of megabytes are needed for it, and the system gets them back when
/// that process ends; in the game itself gaps would remain. The game writes the name of a book and reads it again once the
/// book lies in the cache.
public sealed class Bakery : IDisposable
{
    readonly ConcurrentDictionary<string, TaskCompletionSource> orders = [];
    readonly Lock door = new();
    readonly string program;
    Process? baker;
    bool isBroken;

    /// `program` calls `Work` when it is started with the option "--bake-art".
    public Bakery(string program) => this.program = program;

    /// Waits until the baker has done what it can. Whoever finds no book afterwards bakes it himself and learns why.
    internal void Bake(string book)
    {
        var order = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (door)
        {
            if (isBroken) return;
            try
            {
                orders[book] = order;
                (baker ??= Start()).StandardInput.WriteLine(book);
            }
            catch (Exception problem) when (problem is IOException or System.ComponentModel.Win32Exception)
            {
                isBroken = true;
                baker = null;
                Release();
            }
        }
        order.Task.Wait();
    }

    /// Sends the baker home; a later order calls another one.
    public void Dispose()
    {
        lock (door)
        {
            baker?.StandardInput.Dispose();
            baker = null;
        }
    }

    Process Start()
    {
        var process = Process.Start(new ProcessStartInfo(program, "--bake-art")
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        process.ErrorDataReceived += static (_, _) => { };       // the game meets the same problem and reports it
        process.BeginErrorReadLine();
        new Thread(() => Listen(process)) { IsBackground = true, Name = "bakery" }.Start();
        return process;
    }

    void Listen(Process process)
    {
        while (process.StandardOutput.ReadLine() is { } book)
            if (orders.TryRemove(book, out var order)) order.SetResult();
        lock (door)
        {
            if (baker == process)                                // it has ended without being asked
            {
                isBroken = true;
                baker = null;
            }
            if (baker == null) Release();
            process.Dispose();
        }
    }

    /// Nobody works on these any more: the game bakes them itself.
    void Release()
    {
        foreach (var book in orders.Keys)
            if (orders.TryRemove(book, out var order)) order.SetResult();
    }

    /// What the baker does, until the game closes his door or is gone.
    public static void Work(string artFolder, TextReader orders, TextWriter done)
    {
        using var library = new ArtLibrary(artFolder);
        var work = new List<Task>();
        while (orders.ReadLine() is { } book)
            work.Add(Task.Run(() =>
            {
                try { library.Bake(book); }
                catch (Exception) { }                            // reported by the game, which tries it next
                lock (done) done.WriteLine(book);
            }));
        Task.WaitAll(work);
    }
}
