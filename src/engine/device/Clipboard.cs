/*
 * Reads and writes text through SDL while its video part is running, otherwise through a field.
 */
using SDL;

namespace Lavafall.Engine;

/// The system's clipboard; without a desktop, one of the game's own.
public static class Clipboard
{
    [PerGame] static string? own;

    static bool HasDesktop => (SDL3.SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) & SDL_InitFlags.SDL_INIT_VIDEO) != 0;

    public static string Text
    {
        get => HasDesktop ? SDL3.SDL_GetClipboardText() ?? "" : own ?? "";
        set
        {
            // Kept with a desktop too, though the getter then asks the system instead.
            own = value;
            if (HasDesktop && !SDL3.SDL_SetClipboardText(value))
                Log.Warning($"The text could not be put on the clipboard: {SDL3.SDL_GetError()}");
        }
    }
}
