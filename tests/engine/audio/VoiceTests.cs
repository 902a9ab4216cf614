/*
 * Checks how voices keep time on a silent mixer, where only the steps made by Run move them and no
 * real time has to pass. Most tests start a sound with Play, let Run step the mixer sixty times a
 * second and compare the position with the time stepped. The last two look at the sound files
 * themselves, with a second Vorbis reader as the measure.
 */
using Lavafall.Engine.Sound;

namespace Lavafall.Engine.Tests.Sound;

public sealed class VoiceTests : IDisposable
{
    static readonly string Folder = Path.Combine(Checkout.Content, "audio");

    readonly SoundLibrary library = new(Folder);
    readonly SoundMixer mixer = SoundMixer.Silent();

    public void Dispose() => mixer.Dispose();

    Voice Play(string name, bool loop = false)
    {
        var voice = mixer.CreateVoice();
        voice.Clip = library[name];
        voice.Loop = loop;
        voice.Play();
        return voice;
    }

    void Run(double seconds)
    {
        // Rounding keeps a product that lands a hair above a whole number from adding a step; 0.4
        // s makes 24 steps.
        for (var i = 0; i < Math.Round(seconds * 60); i++) mixer.Step(1 / 60.0);
    }

    [Fact]
    public void Ends_on_the_games_clock()
    {
        var voice = Play("coin"); // 0.449 s
        Run(0.4);
        Assert.True(voice.IsPlaying);
        Run(0.1);
        Assert.False(voice.IsPlaying);
        Assert.Equal(0, voice.Time);
    }

    [Fact]
    public void Keeps_time_through_pause_pitch_and_seek()
    {
        var voice = Play("menu", loop: true);
        Run(1);
        voice.Pause();
        Run(0.5);
        Assert.Equal(1, voice.Time, 3);
        voice.Pitch = 1.5f;
        voice.Resume();
        // The paused half second adds nothing, and one second at pitch 1.5 moves the position from
        // 1 to 2.5.
        Run(1);
        Assert.Equal(2.5, voice.Time, 3);
        voice.Time = voice.Clip!.Length - 0.5;
        // At pitch 1.5 this second covers 1.5 s of sound: 0.5 to the end of the clip and 1 into
        // the next pass.
        Run(1);
        Assert.Equal(1, voice.Time, 3);
        Assert.True(voice.IsPlaying);
    }

    [Fact]
    public void A_loop_switched_off_ends_after_its_pass()
    {
        var voice = Play("fire-loop", loop: true); // 4 s
        Run(5);
        // After 5 s the 4 s clip is 1 s into its second pass, so 3 s remain: 2.9 is still inside,
        // 3.1 is past the end.
        voice.Loop = false;
        Run(2.9);
        Assert.True(voice.IsPlaying);
        Run(0.2);
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void Every_listed_sound_opens_and_decodes_to_its_stated_length()
    {
        Assert.NotEmpty(library.Names);
        foreach (var name in library.Names)
        {
            var clip = library[name];
            using var reader = new NVorbis.VorbisReader(Directory.GetFiles(Folder, $"{name}.ogg",
                SearchOption.AllDirectories)[0]);
            Assert.Equal((reader.TotalSamples, reader.Channels, reader.SampleRate),
                (clip.Frames, clip.Channels, clip.SampleRate));
            if (clip.IsTune) continue;
            clip.Decode().Wait();
            // Asking for more than there is returns just what is left, counted in single samples:
            // 1000 frames in 2 channels make 2000.
            Assert.Equal(clip.Frames * clip.Channels, clip.From(0, int.MaxValue).Length);
        }
    }

    [Fact]
    public void A_missing_or_broken_sound_is_named()
    {
        Assert.Contains("no-such", Assert.Throws<KeyNotFoundException>(() => library["no-such"]).Message);
        // This file exists but holds no sound, so the error comes from reading it, already in the
        // constructor.
        var notSound = Path.Combine(Folder, "index.json");
        Assert.Contains(notSound, Assert.Throws<ContentException>(() => new SoundClip(notSound)).Message);
    }
}
