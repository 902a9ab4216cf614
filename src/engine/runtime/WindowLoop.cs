using Lavafall.Engine.Drawing;
using SDL;

namespace Lavafall.Engine;

/// Plays a game in its window, 60 frames a second, until the player closes it.
public static class WindowLoop
{
    public static void Run(Runtime game)
    {
        var display = game.Picture.Display ?? throw new InvalidOperationException("This game has no window.");
        var player = new WindowInput(display, game.InputQueue);
        var pacer = new FramePacer();
        var last = Now;
        while (!game.WantsToQuit)
        {
            display.Events.Pump();
            foreach (ref readonly var message in display.Events.Items) Tell(game, message);
            player.Read(game.Input.Focus);
            var now = Now;
            game.Frame((now - last) / 1e9f);
            last = now;
            pacer.Wait();
        }
    }

    static ulong Now => SDL3.SDL_GetTicksNS();

    static void Tell(Runtime game, in SDL_Event message)
    {
        switch (message.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                game.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                game.SetFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                game.SetFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                game.SetPaused(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                game.SetPaused(false);
                break;
        }
    }
}
