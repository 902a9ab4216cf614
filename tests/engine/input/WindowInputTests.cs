/*
 * Pushes made-up SDL events and checks what the game reads from them through Pointer. Push and
 * Touch put an event into SDL's queue; Frame carries it through the display and WindowInput to the
 * runtime's input and runs one frame, so a test asserts after calling it.
 */
using Lavafall.Engine.Drawing;
using SDL;
using static SDL.SDL3;

namespace Lavafall.Engine.Tests;

public sealed unsafe class WindowInputTests : IDisposable
{
    readonly TestRuntime game = new();
    readonly Display display = Display.InMemory(1000, 960);      // wide: bars left and right of the screen
    readonly WindowInput window;

    public WindowInputTests() => window = new(display, game.Runtime.InputQueue);

    public void Dispose()
    {
        display.Dispose();
        game.Dispose();
    }

    [Fact]
    public void The_mouse_is_where_the_screen_shows_it()
    {
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, static e =>
        {
            // The screen is 540 wide (1000 less a bar of 230 on each side) and window y grows
            // downwards, so this point must come out as (0, 0).
            e->button.button = (byte)SDLButton.SDL_BUTTON_LEFT;
            (e->button.x, e->button.y) = (230, 960);             // the left bottom corner of the screen
        });
        Frame();
        Assert.True(Pointer.WentDown);
        Assert.True(Pointer.Position.Length() < 0.01f);

        // Losing the focus lets go of the held button, though no button-up event comes.
        Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST, static _ => { });
        Frame();
        Assert.True(Pointer.WentUp);
    }

    [Fact]
    public void Fingers_keep_small_numbers_and_are_no_mouse()
    {
        foreach (var id in new[] { 700, 800 }) Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, id);
        Frame();
        Assert.Equal([1, 2], [Pointer.Fingers[0].Id, Pointer.Fingers[1].Id]);
        Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 700);
        Frame();
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 900);
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, static e =>
        {
            e->button.button = (byte)SDLButton.SDL_BUTTON_LEFT;
            e->button.which = SDL_TOUCH_MOUSEID;
        });
        Frame();
        // Finger 700 gave back number 1, so 900 gets it, but stands behind 800. The press marked
        // SDL_TOUCH_MOUSEID adds no third finger.
        Assert.Equal([2, 1], [Pointer.Fingers[0].Id, Pointer.Fingers[1].Id]);
        Assert.Equal(2, Pointer.Fingers.Count);
    }

    void Frame()
    {
        display.Events.Pump();
        window.Read(game.Runtime.Input.Focus);
        game.Frames(1);
    }

    static void Touch(SDL_EventType type, int id)
    {
        SDL_Event e = default;
        (e.type, e.tfinger.fingerID) = ((uint)type, (SDL_FingerID)(ulong)id);
        SDL_PushEvent(&e);
    }

    /// <summary>
    /// A pointer type cannot be a type argument, so Action&lt;SDL_Event*&gt; is not possible.
    /// </summary>
    delegate void Fill(SDL_Event* e);

    static void Push(SDL_EventType type, Fill fill)
    {
        SDL_Event e = default;
        e.type = (uint)type;
        fill(&e);
        SDL_PushEvent(&e);
    }
}
