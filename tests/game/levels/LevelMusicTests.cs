using Lavafall.Engine;
using Orvane;
using Orvane.LevelSystem;

namespace Lavafall.Game.Tests.Levels;

public sealed class LevelMusicTests : IDisposable
{
    readonly TestGame game = new(level: 2);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(LevelMode.Normal, 449, "music_levels")]
    [InlineData(LevelMode.Normal, 450, "music_tense")]
    [InlineData(LevelMode.Normal, 500, "music_tense")]
    [InlineData(LevelMode.Normal, 501, "music_levels")]
    [InlineData(LevelMode.Normal, 899, "music_levels")]
    [InlineData(LevelMode.Normal, 950, "music_tense")]
    [InlineData(LevelMode.Superman, 450, "music_power_up_theme")]
    public void The_next_level_has_its_music(LevelMode mode, int index, string music)
    {
        Assert.Contains(Playing, Clips("music_levels"));
        Content.Asset<IntVariable>("level_mode").Value = (int)mode;
        Content.Asset<IntVariable>("current_level_index").Value = index;
        TestGame.Raise("start_level");
        game.Driver.Run(0.1f);
        Assert.Contains(Playing, Clips(music));
    }

    /// The sound of a place, such as wind, may take the place of the music.
    [Fact]
    public void Music_goes_on_when_a_silent_level_is_over()
    {
        game.Driver.Run(0.5f);
        SceneObject place = null!;
        game.Driver.Game.AsGame(() => place = Content.Make("windy_place_sample"));
        game.Driver.Run(2);
        Assert.Contains(Playing, Clips("sfx_step_loop"));
        place.DestroyNow();
        game.Driver.Run(2);
        Assert.Contains(Playing, Clips("music_levels"));
    }

    static string[] Clips(string cue) => Content.Asset<Audio>(cue).groups[0].clips;

    string? Playing => game.Driver.Game.Scenes.FindAll<AudioSource>().Find(source => source.IsPlaying && source.Loop)?.Clip;
}
