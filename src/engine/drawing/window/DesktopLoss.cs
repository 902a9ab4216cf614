using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Lavafall.Engine.Drawing;

/// The X library ends a program on the spot when the desktop goes away, or refuses a request about a window that
/// has just closed. Here the game hears of the first in time to save, and plays on after the second.
static unsafe partial class DesktopLoss
{
    [PerGame] static Action? lost;

    internal static void Watch(Action onLoss)
    {
        if (SDL_GetCurrentVideoDriver() != "x11") return;
        lost = onLoss;
        XSetIOErrorHandler(&Lost);
        XSetErrorHandler(&Refused);
    }

    /// The library ends the program when this returns.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Lost(nint display)
    {
        Log.Warning("The connection to the desktop is lost, and the game ends.");
        lost?.Invoke();
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Refused(nint display, ErrorEvent* error)
    {
        Log.Warning($"The desktop refused request {error->Request} with error {error->Error}.");
        return 0;
    }

    struct ErrorEvent
    {
        internal int Type;
        internal nint Display, Resource, Serial;
        internal byte Error, Request;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, ErrorEvent*, int> handler);
}
