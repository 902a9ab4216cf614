using System.Collections.Concurrent;
using System.ComponentModel;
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
    bool isPatient, isBroken;

    /// `program` calls `Work` when it is started with the option "--bake-art".
    public Bakery(string program) => this.program = program;

    /// A drawing is done.
    internal Action? Painted { get; set; }

    /// Another one that leaves the processor to the game.
    internal Bakery Patient() => new(program) { isPatient = true };

    /// Waits until the baker has done what he can, in this order. Whoever finds no book afterwards bakes it himself and
    /// learns why.
    internal void Bake(params ReadOnlySpan<string> books)
    {
        var baked = new Task[books.Length];
        for (var i = 0; i < baked.Length; i++) baked[i] = Order(books[i]);
        Task.WaitAll(baked);
    }

    Task Order(string book)
    {
        lock (door)
        {
            if (isBroken) return Task.CompletedTask;
            if (orders.TryGetValue(book, out var known)) return known.Task;
            var order = orders[book] = new(TaskCreationOptions.RunContinuationsAsynchronously);
            try { (baker ??= Start()).StandardInput.WriteLine(book); }
            catch (Exception problem) when (problem is IOException or Win32Exception) { Close(); }
            return order.Task;
        }
    }

    /// He isn't needed for a while.
    internal void LetGo()
    {
        if (orders.IsEmpty) Dispose();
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
        var start = new ProcessStartInfo(program, "--bake-art")
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        // What is free shall be used again rather than more be taken: the collector comes after 4 MB, and the threads share
        // their blocks.
        (start.Environment["DOTNET_GCgen0size"], start.Environment["MALLOC_ARENA_MAX"]) = ("400000", "2");
        var process = Process.Start(start)!;
        process.ErrorDataReceived += static (_, _) => { };       // the game meets the same problem and reports it
        process.BeginErrorReadLine();
        if (isPatient) process.PriorityClass = ProcessPriorityClass.BelowNormal;
        new Thread(() => Listen(process)) { IsBackground = true, Name = "bakery" }.Start();
        return process;
    }

    void Listen(Process process)
    {
        while (process.StandardOutput.ReadLine() is { } book)
            if (book == "") Painted?.Invoke();
            else if (orders.TryRemove(book, out var order)) order.SetResult();
        lock (door)
        {
            if (baker == process) Close();                           // it has ended without being asked
            else if (baker == null) Release();
            process.Dispose();
        }
    }

    void Close()
    {
        isBroken = true;
        baker = null;
        Release();
    }

    /// Nobody works on these any more: the game bakes them itself.
    void Release()
    {
        foreach (var book in orders.Keys)
            if (orders.TryRemove(book, out var order)) order.SetResult();
    }

    /// What the baker does, until the game closes his door or is gone. Then he ends his work. He tells the names of finished
    /// books, and an empty one for each drawing.
    public static void Work(string artFolder, TextReader orders, TextWriter done)
    {
        FreeMemory.ReturnLargeBlocks();
        using var library = new ArtLibrary(artFolder) { Painted = () => Tell("") };
        using var tableForLarge = new SemaphoreSlim(1);              // several at once would fill the memory
        var work = new List<Task>();
        while (orders.ReadLine() is { } book) work.Add(Task.Run(() => Bake(book)));
        Task.WaitAll([.. work]);

        async Task Bake(string book)
        {
            var isLarge = false;
            try
            {
                if (isLarge = library.IsLarge(book)) await tableForLarge.WaitAsync();
                library.Bake(book);
            }
            catch (Exception) { }                                    // reported by the game, which tries it next
            if (isLarge) tableForLarge.Release();
            Tell(book);
        }

        void Tell(string book)
        {
            lock (done) done.WriteLine(book);
        }
    }
}
