using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Lavafall.Engine.Drawing;

/// The X library ends a program on the spot when the desktop goes away, or refuses a request about a window that
/// has just closed. Here the game hears of the first in time to save, and plays on after the second.
static unsafe partial class DesktopLoss
{
    /// A window that somebody else has destroyed goes on refusing in every frame.
    const int RefusalsOfLostWindow = 20;

    [PerGame] static int refusals;

    /// Called when there is nothing left to play on: the time to save and to end.
    [field: PerGame] internal static Action? Lost { private get; set; }

    /// Once the desktop is known, and before there is a window.
    internal static void Watch()
    {
        if (SDL_GetCurrentVideoDriver() != "x11") return;
        XSetIOErrorHandler(&Lose);
        XSetErrorHandler(&Refuse);
    }

    /// The library ends the program when this returns.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Lose(nint display)
    {
        Log.Warning("The connection to the desktop is lost, and the game ends.");
        Lost?.Invoke();
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Refuse(nint display, ErrorEvent* error)
    {
        refusals++;
        if (refusals < RefusalsOfLostWindow)
            Log.Warning($"The desktop refused request {error->Request} with error {error->Error}.");
        else if (refusals == RefusalsOfLostWindow) Lost?.Invoke();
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
