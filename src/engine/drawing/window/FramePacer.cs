using static SDL.SDL3;

namespace Lavafall.Engine.Drawing;

/// Holds the program to 60 frames a second. Waiting for the real time to pass is its whole purpose, so it is the one
/// place in drawing that reads it (from the window system, which also wakes up more exactly than a sleeping thread).
public sealed class FramePacer
{
    const ulong Frame = 1_000_000_000 / 60;

    ulong next;

    /// Returns when the next frame is due. After a hitch it starts anew instead of hurrying to catch up.
    public void Wait()
    {
        var now = SDL_GetTicksNS();
        if (now < next) SDL_DelayPrecise(next - now);
        else if (now > next + Frame) next = now;
        next += Frame;
    }
}
