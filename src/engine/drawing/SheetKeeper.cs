using System.Collections.Concurrent;
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Decides which pictures the graphics device has. New ones are handed over a few in each frame. When something has left
/// the stage, what nobody draws any more goes, but for a little that may be back at once.
sealed class SheetKeeper(Display display) : IDisposable
{
    /// So many are handed over in one frame: one large sheet, or several small ones.
    const long FreshBytes = 4 << 20;

    /// Frames until whatever comes next has drawn all that it shows. The device needs some of them to free pictures.
    const int Settling = 90, Emptying = 20;
    const long SpareBytes = 8 << 20;

    readonly ConcurrentQueue<Sheet> fresh = [];
    readonly List<Sheet> unused = [];
    int settling, moved;
    bool wasSmall = display.IsSmall;

    internal bool IsIdle => fresh.IsEmpty;

    /// Takes a picture that has been unpacked, on any thread.
    internal void Add(Sheet sheet) => fresh.Enqueue(sheet);

    /// Done when the device has all that have been added until now, whatever else is waiting.
    internal Task TakeAll()
    {
        var last = moved + fresh.Count;
        return Frames.Until(() => moved >= last);
    }

    /// Something has left the stage. From now on it shows which pictures are still needed.
    internal void Review()
    {
        if (settling == 0)
            foreach (var sheet in Runtime.Current.Art.Sheets) sheet.Unused++;
        settling = Settling;
    }

    internal void Step()
    {
        if (display.IsSmall != wasSmall)
        {
            wasSmall = display.IsSmall;
            foreach (var sheet in Runtime.Current.Art.Sheets)
                if (!sheet.IsSeenClose) sheet.Release();              // it comes back as this window needs it
        }
        for (var bytes = 0L; bytes < FreshBytes && fresh.TryDequeue(out var sheet);)
        {
            var isNew = !sheet.IsOnDevice;                 // two things that show it may have been loaded at once
            sheet.MoveTo(display);
            if (isNew) bytes += sheet.Bytes;
            moved++;
        }
        if (settling == 0) return;
        settling--;
        if (settling == Emptying) Tidy();
        else if (settling == 0) FreeMemory.Collect().Forget();
    }

    void Tidy()
    {
        var spare = 0L;
        foreach (var sheet in Runtime.Current.Art.Sheets)
            if (sheet.Bytes == 0) continue;
            else if (sheet.Unused == 0) sheet.MoveTo(display);          // it may have been drawn without being made ready
            else
            {
                unused.Add(sheet);
                spare += sheet.Bytes;
            }
        unused.Sort(static (a, b) => b.Unused.CompareTo(a.Unused));
        foreach (var sheet in unused)
        {
            if (spare <= SpareBytes) break;
            spare -= sheet.Bytes;
            sheet.Release();
        }
        unused.Clear();
        display.Trim();
    }

    /// What is on the device must go before it.
    public void Dispose()
    {
        if (!Runtime.IsRunning) return;                       // it couldn't even start
        foreach (var sheet in Runtime.Current.Art.Sheets) sheet.Release();
    }
}
