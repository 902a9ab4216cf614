using SDL;

namespace Lavafall.Engine;

/// A window of the system with a few words and a button, which needs no running game. Returns when the player has read it.
public static class MessageWindow
{
    /// False when there is no desktop to show it on.
    public static unsafe bool Show(string title, string text) =>
        SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
}
