/*
 * Wraps one SDL audio stream, which takes 16-bit samples in a clip's own format and plays through
 * the device it is bound to. Start must come first: it sets the format and the frame size that
 * QueuedFrames divides by, then binds the stream. After that Put queues samples, Finish ends them,
 * and Pause and Resume take the stream off the device and put it back.
 */
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Lavafall.Engine.Sound;

/// The queue of samples through which one voice reaches the device.
internal sealed unsafe class SoundStream : IDisposable
{
    readonly SDL_AudioDeviceID device;
    readonly SDL_AudioStream* stream;
    int frameSize;

    public SoundStream(SDL_AudioDeviceID device)
    {
        this.device = device;
        var format = Format(2, 44100);
        stream = SDL_CreateAudioStream(&format, null);
        if (stream == null) throw Failed("create a stream");
    }

    /// Frames handed over and not yet taken by the device.
    public int QueuedFrames => SDL_GetAudioStreamQueued(stream) / frameSize;

    public void Start(SoundClip clip)
    {
        // Samples left from the last clip would otherwise play before the new ones.
        SDL_ClearAudioStream(stream);
        var format = Format(clip.Channels, clip.SampleRate);
        if (!SDL_SetAudioStreamFormat(stream, &format, null)) throw Failed("set the format");
        // A stereo frame is 2 * 2 = 4 bytes, so 400 queued bytes are 100 frames.
        frameSize = clip.Channels * sizeof(short);
        Resume();
    }

    public void Put(ReadOnlySpan<short> samples)
    {
        fixed (short* first = samples)
            if (!SDL_PutAudioStreamData(stream, (nint)first, samples.Length * sizeof(short)))
                throw Failed("queue samples");
    }

    /// Tells that nothing follows, so that the last few samples don't wait for more.
    public void Finish() => SDL_FlushAudioStream(stream);

    public void Clear() => SDL_ClearAudioStream(stream);
    public void Pause() => SDL_UnbindAudioStream(stream);

    public void Resume()
    {
        // SDL refuses to bind a stream that is already bound, as it is when a playing voice starts
        // again.
        SDL_UnbindAudioStream(stream);
        if (!SDL_BindAudioStream(device, stream)) throw Failed("bind the stream");
    }

    public void SetVolume(float volume) => SDL_SetAudioStreamGain(stream, volume);
    public void SetPitch(float pitch) => SDL_SetAudioStreamFrequencyRatio(stream, pitch);
    public void Dispose() => SDL_DestroyAudioStream(stream);

    static SDL_AudioSpec Format(int channels, int rate) =>
        new() { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = channels, freq = rate };

    static ExternalException Failed(string what) => new($"The sound device can't {what}: {SDL_GetError()}");
}
