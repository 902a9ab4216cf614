using System.Runtime.InteropServices;
using Lavafall.Engine.Drawing;
using SDL;
using SkiaSharp;

namespace Lavafall.Engine;

/// Plays a game in its window, 60 frames a second, until the player closes it or the system asks for its end.
public static class WindowLoop
{
    public static void Run(Runtime game)
    {
        var display = game.Picture.Display ?? throw new InvalidOperationException("This game has no window.");
        // Logging out of the desktop ends a program this way; it must still save.
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
        DesktopLoss.Lost = () =>
        {
            game.LeaveForGood();
            game.Quit();
        };
        // On a fresh installation it has to be made first.
        var icon = Task.Run(() => game.Art.Sprite(game.Options.ApplicationIcon).ReadPixels());
        game.AsGame(() => Show(icon, display).Forget());
        var player = new WindowInput(display, game.InputQueue);
        var pacer = new FramePacer();
        var last = Now;
        while (!game.WantsToQuit)
        {
            display.Events.Pump();
            foreach (ref readonly var message in display.Events.Items) Tell(game, message);
            game.SetPaused(display.IsMinimised);
            player.Read(game.Input.Focus);
            var now = Now;
            game.Frame((now - last) / 1e9f);
            last = now;
            player.Show(asHand: game.Input.IsHand);
            pacer.Wait();
        }
        Task.WaitAny(icon);            // what it reads goes with the game

        void Quit(PosixSignalContext signal)
        {
            signal.Cancel = true;
            game.Quit();
        }
    }

    static async Task Show(Task<SKBitmap> icon, Display display)
    {
        using var pixels = await icon;
        display.SetIcon(pixels);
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
        }
    }
}
