/*
 * Pushes key presses into SDL's queue and checks that EventPump passes them on in order, but holds
 * back F11 and Alt+Return, which TakeFullScreenKey then reports once.
 */
using Lavafall.Engine.Drawing;
using SDL;
using static SDL.SDL3;

namespace Lavafall.Engine.Tests.Drawing;

public unsafe class EventPumpTests
{
    [Fact]
    public void Keeps_order_and_takes_the_full_screen_keys_out()
    {
        using var events = new EventPump();
        // Takes out what SDL may have queued already, so that the lists below hold just the pushed
        // keys.
        events.Pump();
        Push(SDL_Keycode.SDLK_A);
        Push(SDL_Keycode.SDLK_F11);
        Push(SDL_Keycode.SDLK_RETURN);

        events.Pump();

        Assert.Equal([SDL_Keycode.SDLK_A, SDL_Keycode.SDLK_RETURN],
            Array.ConvertAll(events.Items.ToArray(), e => e.key.key));
        Assert.True(events.TakeFullScreenKey());
        Assert.False(events.TakeFullScreenKey());

        Push(SDL_Keycode.SDLK_RETURN, SDL_Keymod.SDL_KMOD_LALT);
        events.Pump();

        Assert.True(events.Items.IsEmpty);
        Assert.True(events.TakeFullScreenKey());
    }

    static void Push(SDL_Keycode key, SDL_Keymod with = SDL_Keymod.SDL_KMOD_NONE)
    {
        SDL_Event e = default;
        e.type = (uint)SDL_EventType.SDL_EVENT_KEY_DOWN;
        e.key.key = key;
        e.key.mod = with;
        SDL_PushEvent(&e);
    }
}
