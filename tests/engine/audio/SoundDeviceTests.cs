/*
 * Plays voices through a mixer with an open SDL device and checks how many samples wait there and
 * which frame comes next. Two clocks run side by side: mixer.Step moves the voices by a stated
 * time, while the device drains its queue by the wall clock. Tests that compare queue positions
 * therefore pause the voice or leave a margin.
 */
using System.Diagnostics;
using Lavafall.Engine.Sound;
using SDL;

namespace Lavafall.Engine.Tests.Sound;

/// The way through SDL, on its dummy device, which takes samples in real time.
public sealed class SoundDeviceTests : IDisposable
{
    readonly SoundLibrary library = new(Path.Combine(Checkout.Content, "audio"));
    readonly SoundMixer mixer;

    public SoundDeviceTests()
    {
        // SDL reads this hint when its audio starts, so it must be set before the mixer opens.
        SDL3.SDL_SetHint("SDL_AUDIO_DRIVER", "dummy");
        mixer = SoundMixer.Open();
        Assert.True(mixer.HasDevice, mixer.Problem);
    }

    public void Dispose()
    {
        mixer.Dispose();
        SDL3.SDL_ResetHint("SDL_AUDIO_DRIVER");
    }

    Voice Play(string name, bool loop = false)
    {
        var voice = mixer.CreateVoice();
        voice.Clip = library[name];
        voice.Loop = loop;
        voice.Play();
        return voice;
    }

    [Fact]
    public void The_same_sound_in_one_moment_is_heard_once()
    {
        var first = Play("coin");
        var second = Play("coin");
        var other = Play("tab");
        Assert.Equal((true, false, true), (first.IsAudible, second.IsAudible, other.IsAudible));
        Assert.True(second.IsPlaying); // and still ends like the others

        // The first coin counts as one. Eight more follow 45 ms apart, the last at 0.36 s, when
        // the first is still sounding; five of them must be audible.
        var heard = 1;
        for (var i = 0; i < 8; i++)
        {
            mixer.Step(0.045);
            if (Play("coin").IsAudible) heard++;
        }
        Assert.Equal(6, heard);
    }

    [Fact]
    public void A_loop_reaches_the_device_without_a_seam()
    {
        var clip = library["fire-loop"];
        clip.Decode().Wait();
        var voice = Play("fire-loop", loop: true);
        voice.Pause();                                   // the device takes nothing while we look
        // The queue reaches one second ahead: 0.1 s is the rest of this pass, so the next frame
        // lies 0.9 s into the second. Two frames are left for rounding.
        voice.Time = clip.Length - 0.1;
        // Nothing is missing and nothing extra: the second pass follows after exactly the rest of the first.
        Assert.Equal((int)(clip.SampleRate * 0.9), voice.NextFrame, 2.0);
        // What was queued of the second pass must go again, which leaves the next frame at the
        // very end of the clip.
        voice.Loop = false;
        Assert.Equal(clip.Frames, voice.NextFrame);
    }

    [Fact]
    public void The_device_takes_what_a_voice_hands_over()
    {
        library["menu"].Decode().Wait();
        var voice = Play("menu");
        voice.Pause();
        voice.Resume();
        // A full queue holds about a second, so this waits until at least 0.2 s are gone. It would
        // never come true if the resumed voice stayed stopped.
        Elsewhere.Wait(() => voice.QueuedSeconds <= 0.8, () => { }, "the device has taken something");
        // The watch starts before the refill, so a slow machine widens the margin: 0.05 s spent
        // lowers the limit from 0.9 to 0.85.
        var watch = Stopwatch.StartNew();
        mixer.Step(0.2);
        voice.Pause();
        // Meanwhile the device may have taken a little more, one block at a time.
        Assert.InRange(voice.QueuedSeconds, 0.9 - watch.Elapsed.TotalSeconds, 1);
    }

    [Fact]
    public void A_damaged_sound_is_reported_and_ends_in_time()
    {
        var bytes = File.ReadAllBytes(Path.Combine(Checkout.Content, "audio", "sfx", "thunder.ogg"));
        // Only the middle third is blanked. The head still opens and the length is still known, so
        // the damage shows up in decoding and not in the constructor.
        bytes.AsSpan(bytes.Length / 3, bytes.Length / 3).Clear();
        var file = Path.GetTempFileName();
        File.WriteAllBytes(file, bytes);
        var errors = new List<string>();
        void Listen(LogLevel level, string text, EngineObject? about) => errors.Add(text);
        Log.Received += Listen;
        try
        {
            var clip = new SoundClip(file);
            clip.Decode().Wait();
            var voice = mixer.CreateVoice();
            voice.Clip = clip;
            voice.Play();
            Assert.Contains(file, Assert.Single(errors));
            // The voice keeps time by the mixer's steps even without usable samples, so game code
            // waiting for its end is not held up.
            Assert.True(voice.IsPlaying);
            mixer.Step(clip.Length);
            Assert.False(voice.IsPlaying);
        }
        finally
        {
            // The event is static: a listener left on it would go on collecting the messages of
            // later tests.
            Log.Received -= Listen;
            File.Delete(file);
        }
    }
}
