using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Lavafall.Engine.Sound;

/// The machine's loudspeakers. SDL mixes all streams bound to them and follows the player to another device.
internal sealed unsafe class SoundDevice : IDisposable
{
    readonly SDL_AudioDeviceID id;
    readonly GCHandle limiter = GCHandle.Alloc(new Limiter());

    SoundDevice(SDL_AudioDeviceID id)
    {
        this.id = id;
        SDL_SetAudioPostmixCallback(id, &Limit, GCHandle.ToIntPtr(limiter));
    }

    /// None, with the reason, on a machine that can't play sound.
    public static SoundDevice? TryOpen(out string? problem)
    {
        problem = null;
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            problem = SDL_GetError();
            return null;
        }
        var id = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (id != 0) return new SoundDevice(id);
        problem = SDL_GetError();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return null;
    }

    public SoundStream CreateStream() => new(id);

    public void Dispose()
    {
        SDL_CloseAudioDevice(id);                       // waits for its thread
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        limiter.Free();
    }

    /// On the device's own thread, with what it is about to play.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Limit(nint limiter, SDL_AudioSpec* format, float* samples, int bytes) =>
        ((Limiter)GCHandle.FromIntPtr(limiter).Target!).Apply(new(samples, bytes / sizeof(float)), format->channels);
}
