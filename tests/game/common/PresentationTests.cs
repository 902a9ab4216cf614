/*
 * Checks the progress bar, the music that goes with the level index, and the showers of coins. The
 * sample scene is loaded and run for one frame before a test begins. Changes are made as the game,
 * and the tests then read what the player would notice: the text, the filling, the clip that plays
 * and the callbacks.
 */
namespace Lavafall.Game.Tests;

/// The progress bar, and the music of the chapters.
public sealed class PresentationTests : IDisposable
{
    readonly TestGame game = new(scene: "samples/language_and_sound");

    public PresentationTests() => game.Driver.RunFrame();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(12.6f, 20, "12/20", false)]
    [InlineData(12, 10, "12/10", true)]
    [InlineData(0, 0, "0/0", true)]
    public void A_bar_tells_its_value(float value, float max, string text, bool isFull) => game.Driver.Game.AsGame(() =>
    {
        var bar = Bar;
        var told = new List<bool>();
        // Set before Init, because Init itself reports once whether the bar is full. Its text
        // drops the fraction, 12.6 giving 12, and may exceed the maximum as in 12/10, while
        // ValueCurrent is held to 10. Zero of zero counts as full.
        bar.ActionFull = told.Add;
        bar.Init(value, max);
        Assert.Equal(text, game.Driver.Find("count").GetComponent<Text>()!.Value);
        Assert.Equal([isFull], told);
        Assert.Equal(MathF.Min(value, max), bar.ValueCurrent);
    });

    [Fact]
    public void A_run_only_shows_the_way()
    {
        var told = new List<bool>();
        game.Driver.Game.AsGame(() =>
        {
            Bar.Init(2, 10);
            // Set after Init, so the one report comes from Run. The picture is filled to the end,
            // yet the report is false.
            Bar.ActionFull = told.Add;
            Bar.Run(10, 1);
        });
        game.Driver.Run(1.1f);
        Assert.Equal(1, game.Driver.Find("fill").GetComponent<Image>()!.FillAmount);
        Assert.Equal([false], told);
    }

    [Theory]
    [InlineData(0, "menu")]
    [InlineData(28, "level-a")]
    [InlineData(29, "level-b")]
    [InlineData(99, "level-b")]
    public void Each_chapter_has_its_music(int levelIndex, string clip)
    {
        game.Driver.Game.AsGame(() =>
        {
            Content.Asset<IntVariable>("current_level_index").Value = levelIndex;
            Content.Make("chapter_music_sample");
        });
        game.Driver.Run(0.1f);
        Assert.Null(Playing);                          // the intro still runs
        game.Driver.Game.AsGame(() => Content.Asset<BoolVariable>("is_intro_completed").Value = true);
        // No frame has run since the intro was marked as completed, so the music must start with
        // the change of the variable itself.
        Assert.Equal(clip, Playing);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(0)]
    public void Coins_arrive_one_by_one_and_then_all_together(int count)
    {
        var (one, all) = (0, 0);
        game.Driver.Game.AsGame(() => Content.Make("coin_shower_sample").GetComponent<CoinGeneration>()!
            .GenerateCoin(() => one++, () => all++, numberCoin: count));
        game.Driver.Run(0.3f);
        // After 0.3 seconds none of five coins has arrived. With no coins there is nothing to wait
        // for, so the end has already been told, and the later check makes sure that it isn't told
        // again.
        Assert.Equal((0, count == 0 ? 1 : 0), (one, all));
        game.Driver.Run(1);
        Assert.Equal((count, 1), (one, all));
        Assert.False(game.Driver.Find("coin_shower_sample(Clone)").Transform.Children[0].SceneObject.ActiveSelf);
    }

    [Fact]
    public void Each_of_two_coin_showers_ends_once()
    {
        var (first, second) = (0, 0);
        game.Driver.Game.AsGame(() =>
        {
            var coins = Content.Make("coin_shower_sample").GetComponent<CoinGeneration>()!;
            coins.GenerateCoin(null, () => first++, numberCoin: 3);
            // Starts while the first shower is still under way, so each has to count its own
            // coins: three for one, one for the other.
            coins.GenerateCoin(null, () => second++, numberCoin: 1);
        });
        game.Driver.Run(2);
        Assert.Equal((1, 1), (first, second));
    }

    ProcessUI Bar => game.Driver.Find<ProcessUI>();
    /// <summary>
    /// Null when nothing plays, which the test relies on while the intro runs.
    /// </summary>
    string? Playing => game.Driver.Game.Scenes.FindAll<AudioSource>().Find(source => source.IsPlaying)?.Clip;
}
