/*
 * Checks sounds and music by raising the channel assets that the game itself uses, then looking at
 * the audio sources in the scenes. `Play` raises a channel with a cue and hands back the handle,
 * `Tell` sends a handle to a control channel, and `Source` finds the playing source of a clip.
 * Time passes only through `game.Run`, so lengths and fades can be checked to the frame.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests;

/// Sounds and music as the rest of the game hears them: through the channels.
public sealed class SoundTests : IDisposable
{
    readonly TestGame game = TestGame.OnGameContent(("speaker", """{ "AudioManager": {} }"""));

    /// <summary>
    /// The object with the `AudioManager` must be made before a test raises a channel.
    /// </summary>
    public SoundTests() => Content.Make("speaker");

    public void Dispose() => game.EndCleanly();

    [Fact]
    public void The_handle_of_a_sound_that_has_ended_reaches_no_other()
    {
        var old = Play("sfx_coin");
        game.Run(1);
        Assert.Null(Source("coin"));
        Play("sfx_explosion");
        // The coin has ended and the explosion plays now. A handle that only named a place in a
        // list of sources could hit the newcomer, so the old one must find nothing.
        Tell("stop_sfx", old);
        Tell("pause_sfx", old);
        Assert.NotNull(Source("explosion"));
    }

    [Fact]
    public void A_loop_ends_with_its_pass_when_it_is_finished()
    {
        var steps = Play("sfx_step_loop");               // 0.64 s long
        game.Run(1);
        Tell("finish_sfx", steps);
        // One second is 0.36 s into the second pass, which ends at 1.28 s. At 1.2 s the loop must
        // still sound, and at 1.4 s it must be gone.
        game.Run(0.2f);
        Assert.NotNull(Source("step-loop"));
        game.Run(0.2f);
        Assert.Null(Source("step-loop"));
    }

    [Fact]
    public void Volume_settings_are_shares_of_the_cue()
    {
        Play("sfx_fire_loop");
        Play("music_menu", "play_music");
        game.Run(0.5f);
        Asset<FloatVariable>("sfx_volume").Value = 0.5f;
        Asset<FloatVariable>("music_volume").Value = 0.5f;
        // The source gets the cue's own volume times the setting, so 0.5 gives half of it, also
        // for what is already playing.
        Assert.Equal(Asset<Audio>("sfx_fire_loop").volume / 2, Source("fire-loop")!.Volume, 0.001f);
        Assert.Equal(Asset<Audio>("music_menu").volume / 2, Source("menu")!.Volume, 0.001f);
    }

    [Fact]
    public void New_music_begins_while_the_old_one_fades()
    {
        Play("music_menu", "play_music");
        game.Run(3);
        Play("music_menu", "play_music");
        Play("music_level_a", "play_music");
        game.Run(1);
        // The new tune has run for the whole second, so it didn't wait for the fade. The old one
        // is still faintly heard now and gone after 2.1 s.
        Assert.Equal(1, Source("level-a")!.Time, 0.02f);
        Assert.InRange(Source("menu")!.Volume, 0.001f, 0.3f);
        game.Run(1.1f);
        Assert.Null(Source("menu"));
        Assert.Equal(Asset<Audio>("music_level_a").volume, Source("level-a")!.Volume, 0.001f);
    }

    /// Whoever looks at his victory for long doesn't sit in silence, and no two tunes are heard at once.
    [Fact]
    public void Paused_music_gives_way_to_a_fanfare_and_goes_on_softly_after_it()
    {
        var volume = Asset<Audio>("music_menu").volume;
        Play("music_menu", "play_music");
        game.Run(1);
        Tell("pause_music", AudioHandle.invalid);
        Play("sfx_win");                                 // 6.4 s long
        game.Run(3);
        Assert.Null(Source("menu"));
        game.Run(5);
        // Eight seconds are more than the 6.4 s of the fanfare. The music is back at a quarter of
        // its volume although nobody has resumed it yet; only `resume_music` brings the full
        // volume.
        Assert.Equal(volume / 4, Source("menu")!.Volume, 0.001f);
        Tell("resume_music", AudioHandle.invalid);
        game.Run(2);
        Assert.Equal(volume, Source("menu")!.Volume, 0.001f);
        Tell("stop_music", AudioHandle.invalid);
        game.Run(0.5f);
        Assert.Null(Source("menu"));
    }

    [Fact]
    public void Silence_ends_everything_but_the_music()
    {
        Play("sfx_fire_loop");
        Play("sfx_snow_wind");
        Play("music_menu", "play_music");
        game.Runtime.AsGame(Asset<ScriptableEventNoParam>("stop_all_sfx").Raise);
        // `??` passes on whichever source is found, so this is null only when both loops have
        // ended.
        Assert.Null(Source("fire-loop") ?? Source("snow-wind"));
        Assert.NotNull(Source("menu"));
        Assert.Equal(0, Play("sfx_coin").value);
    }

    [Fact]
    public void Who_switches_sounds_off_and_on_again_hears_the_fire_as_before()
    {
        var fire = Play("sfx_fire_loop");
        Play("sfx_thunder");
        Asset<FloatVariable>("sfx_volume").Value = 0;
        game.Runtime.AsGame(Asset<ScriptableEventNoParam>("stop_all_sfx").Raise);
        // With the volume at 0 the same event ends the thunder but leaves the loop running
        // unheard. That is why the fire can return with the volume, and why its old handle still
        // stops it.
        Assert.Equal((null, 0), (Source("thunder"), Source("fire-loop")!.Volume));
        Asset<FloatVariable>("sfx_volume").Value = 1;
        Assert.Equal(Asset<Audio>("sfx_fire_loop").volume, Source("fire-loop")!.Volume);
        Tell("stop_sfx", fire);
        Assert.Null(Source("fire-loop"));
    }

    AudioHandle Play(string cue, string channel = "play_sfx")
    {
        // The lambda fills this in while the channel is raised, so the caller has the handle
        // before the next frame.
        var handle = AudioHandle.invalid;
        game.Runtime.AsGame(() => handle = Asset<ScriptableEventAudio>(channel).Raise(Asset<Audio>(cue)));
        return handle;
    }

    void Tell(string channel, AudioHandle handle) =>
        game.Runtime.AsGame(() => Asset<ScriptableEventAudioHandle>(channel).Raise(handle));

    /// What plays a clip now.
    AudioSource? Source(string clip) =>
        game.Runtime.Scenes.FindAll<AudioSource>().Find(source => source.Clip == clip && source.IsPlaying);

    static T Asset<T>(string name) where T : DataAsset => Content.Asset<T>(name);
}
