using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Lavafall.Engine.Drawing;

/// Everything that the system has told the program, as a raw list for the input code to read once in each frame.
/// The full-screen keys (F11, Alt+Enter) belong to the window and are taken out.
public sealed unsafe class EventPump : IDisposable
{
    readonly List<SDL_Event> events = [];
    bool fullScreenKey, disposed;

    public EventPump()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS))
            throw new InvalidOperationException($"No events can be received: {SDL_GetError()}");
    }

    /// The events of the last `Pump`, oldest first. Texts in them are valid until the next one.
    public ReadOnlySpan<SDL_Event> Items => CollectionsMarshal.AsSpan(events);

    /// Whether the player has asked to go in or out of full screen since the last call.
    internal bool TakeFullScreenKey() => (fullScreenKey, fullScreenKey = false).Item1;

    /// Call once at the start of each frame, on the main thread.
    public void Pump()
    {
        events.Clear();
        SDL_PumpEvents();
        var part = stackalloc SDL_Event[32];
        int count;
        while ((count = SDL_PeepEvents(part, 32, SDL_EventAction.SDL_GETEVENT,
            (uint)SDL_EventType.SDL_EVENT_FIRST, (uint)SDL_EventType.SDL_EVENT_LAST)) > 0)
            for (var i = 0; i < count; i++)
                if (IsFullScreenKey(part[i])) fullScreenKey |= !part[i].key.repeat;
                else events.Add(part[i]);
    }

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS);
    }

    static bool IsFullScreenKey(in SDL_Event e) => e.Type == SDL_EventType.SDL_EVENT_KEY_DOWN
        && (e.key.key == SDL_Keycode.SDLK_F11
            || e.key.key == SDL_Keycode.SDLK_RETURN && (e.key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);
}
