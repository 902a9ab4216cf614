/*
 * Plays a running game and checks which looped clip is heard, how loud it is, and when a fire may
 * sound. A test sets the shared level_mode and current_level_index assets, raises start_level and
 * lets the driver run, because the new state is heard only after game time has passed. What is
 * heard is then read back from the scene's audio sources, by clip name and volume.
 */
namespace Lavafall.Game.Tests.Levels;

public sealed class LevelMusicTests : IDisposable
{
    static readonly string[] usual = ["level-a", "level-b", "level-c", "level-d", "mystery"];

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so each starts with a fresh game at
    /// level 2.
    /// </summary>
    readonly TestGame game = new(level: 2);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The index counts from zero: 449 is level 450, where the hard stretch starts, and 500 is its
    /// last. Null stands for any of the usual tunes. Superman mode has its own theme even at a hard
    /// index.
    /// </summary>
    [Theory]
    [InlineData(LevelMode.Normal, 448, null)]
    [InlineData(LevelMode.Normal, 449, "tense")]          // each tenth is a hard one
    [InlineData(LevelMode.Normal, 450, "tense")]
    [InlineData(LevelMode.Normal, 500, "tense")]
    [InlineData(LevelMode.Normal, 501, null)]
    [InlineData(LevelMode.Normal, 898, null)]
    [InlineData(LevelMode.Normal, 950, "tense")]
    [InlineData(LevelMode.Superman, 450, "power-up-theme")]
    public void The_next_level_has_its_music(LevelMode mode, int index, string? music)
    {
        Assert.Contains(Playing, usual);
        Content.Asset<IntVariable>("level_mode").Value = (int)mode;
        Content.Asset<IntVariable>("current_level_index").Value = index;
        TestGame.Raise("start_level");
        game.Driver.Run(0.5f);
        Assert.Contains(Playing, music == null ? usual : [music]);
    }

    [Fact]
    public void Another_tune_comes_every_five_levels()
    {
        var first = Playing;
        Begin(level: 4);
        Assert.Equal(first, Playing);
        // Level 4 has index 3 and level 6 has index 5, so the change falls between them.
        Begin(level: 6);
        Assert.NotEqual(first, Playing);
    }

    /// Where a place has its own sound, such as wind, the music makes room.
    [Fact]
    public void Music_is_softer_in_a_place_with_a_sound_of_its_own()
    {
        game.Driver.Run(0.5f);
        var music = game.Driver.Game.Scenes.FindAll<AudioSource>().Find(source => source is { IsPlaying: true, IsTune: true })!;
        var volume = music.Volume;
        SceneObject place = null!;
        game.Driver.Game.AsGame(() => place = Content.Make("windy_place_sample"));
        game.Driver.Run(2);
        Assert.Equal(volume / 4, music.Volume, 0.001f);
        Assert.Contains(game.Driver.Game.Scenes.FindAll<AudioSource>(), source => source is { IsPlaying: true, Clip: "step-loop" });
        place.DestroyNow();
        game.Driver.Run(2);
        Assert.Equal(volume, music.Volume, 0.001f);
    }

    /// It may burn on behind the popup.
    [Fact]
    public void A_fire_falls_silent_with_the_end_and_the_next_board_has_its_own()
    {
        Assert.True(LightFire());
        TestGame.Raise("lose_level");
        game.Driver.Run(4);
        Assert.False(IsFireHeard);
        // The level is still lost, so a newly raised fire must stay silent too; only start_level
        // lets it sound again.
        Assert.False(LightFire());
        Begin(level: 2);
        Assert.True(LightFire());
    }

    /// <summary>
    /// No game time passes between the event and the look, so the loop must start at once to count.
    /// </summary>
    bool LightFire()
    {
        game.Driver.Game.AsGame(() => Content.Asset<ScriptableEventAudio>("play_sfx").Raise(Content.Asset<Audio>("sfx_fire_loop")));
        return IsFireHeard;
    }

    bool IsFireHeard => game.Driver.Game.Scenes.FindAll<AudioSource>()
        .Exists(source => source is { IsPlaying: true, Clip: "fire-loop", Volume: > 0 });

    /// <summary>
    /// Takes the level as players count it, hence the minus one. The index must be set before the
    /// event is raised.
    /// </summary>
    void Begin(int level)
    {
        Content.Asset<IntVariable>("current_level_index").Value = level - 1;
        TestGame.Raise("start_level");
        game.Driver.Run(2.5f);
    }

    string? Playing => game.Driver.Game.Scenes.FindAll<AudioSource>().Find(source => source.IsPlaying && source.Loop)?.Clip;
}
