/*
 * Turns SDL's mouse, touch, key and text events into entries of an `InputQueue`, the kind
 * `PointerInput` drains. `Read` runs the display's events through `Take` in their order, then
 * `Listen` fits text input to the focus. Mouse position, button state and finger places outlast a
 * call, so an event may depend on earlier ones. `Show` stands apart and sets the cursor.
 */
using Lavafall.Engine.Drawing;
using SDL;
using static SDL.SDL3;

namespace Lavafall.Engine;

/// Translates what the window system tells into the player's messages. Touches are fingers from 1 on.
sealed unsafe class WindowInput(Display display, InputQueue queue)
{
    /// <summary>
    /// Index plus one is the finger's number; a default entry marks a place that is free again.
    /// </summary>
    readonly List<SDL_FingerID> touches = [];
    Vector2 mouse;
    bool mouseHeld, writing, isHand;
    SDL_Cursor* hand;

    internal void Read(Focus focus)
    {
        foreach (ref readonly var message in display.Events.Items) Take(message);
        // Uses the focus as it stands now: a field that gains it when the queue is delivered is
        // noticed at a later `Read`.
        Listen(focus.Current is InputField);
    }

    internal void Show(bool asHand)
    {
        if (asHand == isHand) return;
        isHand = asHand;
        // Made at the first need and kept; after a failure the next change to the hand tries
        // again.
        if (hand == null) hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
        // Null is no cursor at all: some desktops have no hand.
        var shown = asHand && hand != null ? hand : SDL_GetDefaultCursor();
        if (shown != null) SDL_SetCursor(shown);
    }

    void Take(in SDL_Event message)
    {
        switch (message.Type)
        {
            // SDL can also report touches as mouse events; without this test one touch would count
            // twice.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when message.motion.which != SDL_TOUCH_MOUSEID:
                queue.Move(mouse = At(message.motion.x, message.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when IsMouse(message.button):
                mouseHeld = true;
                queue.Press(mouse = At(message.button.x, message.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when IsMouse(message.button):
                mouseHeld = false;
                queue.Release(mouse = At(message.button.x, message.button.y));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST when mouseHeld:
                // The release would go to another program.
                mouseHeld = false;
                queue.Cancel();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // Scrolls at the last known mouse position, which is why motion, press and release
                // all store it.
                queue.Wheel(mouse, new(message.wheel.x, message.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                queue.Press(At(message.tfinger), FingerOf(message.tfinger.fingerID));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                queue.Move(At(message.tfinger), FingerOf(message.tfinger.fingerID));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                var finger = FingerOf(message.tfinger.fingerID);
                if (message.Type == SDL_EventType.SDL_EVENT_FINGER_UP) queue.Release(At(message.tfinger), finger);
                else queue.Cancel(finger);
                // Frees the number only after the message has used it. A new touch in the same
                // batch may take it at once; `PointerInput.MustWait` then holds its press back for
                // a frame.
                touches[finger - 1] = default;
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                var key = KeyOf(message.key.key);
                // Holding Escape, Enter or Space counts once, while the arrows, Backspace and
                // others repeat.
                if (key != Key.None && !(message.key.repeat && key is Key.Escape or Key.Enter or Key.Space))
                    queue.Key(key, message.Type == SDL_EventType.SDL_EVENT_KEY_DOWN, With(message.key.mod));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                queue.Text(message.text.GetText() ?? "");
                break;
        }
    }

    /// On a phone this shows the keyboard; on the desktop it lets accents be composed.
    void Listen(bool toText)
    {
        // Without a focused window `writing` stays as it was, so the next `Read` tries again.
        if (toText == writing || SDL_GetKeyboardFocus() is var window && window == null) return;
        writing = toText;
        if (toText) SDL_StartTextInput(window);
        else SDL_StopTextInput(window);
    }

    static bool IsMouse(in SDL_MouseButtonEvent button) =>
        button.which != SDL_TOUCH_MOUSEID && button.Button == SDLButton.SDL_BUTTON_LEFT;

    /// The first free place, so that fingers keep small numbers.
    int FingerOf(SDL_FingerID id)
    {
        var place = touches.IndexOf(id);
        // With touches A and B as 1 and 2, lifting A frees place 0, and a new touch C becomes 1
        // while B stays 2.
        if (place < 0 && (place = touches.IndexOf(default)) >= 0) touches[place] = id;
        if (place >= 0) return place + 1;
        touches.Add(id);
        return touches.Count;
    }

    Vector2 At(float x, float y) => FromTop(display.ToView(new(x, y)));

    /// <summary>
    /// SDL gives touches as fractions of the window: 0.5 across 1080 pixels is pixel 540.
    /// </summary>
    Vector2 At(in SDL_TouchFingerEvent touch) =>
        FromTop(display.Fit.FromPixels(new(touch.x * display.Fit.PixelWidth, touch.y * display.Fit.PixelHeight)));

    /// <summary>
    /// Flips the vertical axis: at a height of 1000, 200 from the top becomes 800 from the bottom.
    /// </summary>
    static Vector2 FromTop(Vector2 view) => new(view.X, Screen.Height - view.Y);

    /// <summary>
    /// Ctrl and the Command or Windows key both count as Control; other modifiers are dropped.
    /// </summary>
    static KeyModifiers With(SDL_Keymod held) =>
        ((held & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? KeyModifiers.Shift : 0)
        | ((held & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 ? KeyModifiers.Control : 0);

    /// <summary>
    /// Keys that give `None` are dropped in `Take`; typed characters still arrive as text events.
    /// </summary>
    static Key KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_A => Key.A,
        SDL_Keycode.SDLK_C => Key.C,
        SDL_Keycode.SDLK_V => Key.V,
        SDL_Keycode.SDLK_X => Key.X,
        _ => Key.None,
    };
}
