namespace Lavafall.Game.Tests;

/// The game asks for a rating once, after an easy victory.
public sealed class RatingTests
{
    static int Asked => PopupContainer.Main.Popups.Count;

    static TestGame Play(int level, Dictionary<string, string>? saved = null)
    {
        saved ??= [];
        saved["current_level_index"] = $"{level - 1}";
        var game = new TestGame(saved: saved);
        game.Driver.Run(1);
        game.Driver.Game.AsGame(() => Content.Asset<Home>("home").Scene!.Play("home"));
        game.Driver.Run(1);
        while (PopupContainer.Main is { Popups.Count: > 0 } popups
            && game.Driver.Game.Scenes.Loaded[^1].Name == "menu")
        {
            game.Driver.Game.AsGame(() => popups.Pop(playAnimation: false));
            game.Driver.Run(1);
        }
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.Loaded[^1].Name == "gameplay", "the level comes");
        game.Driver.Run(6);
        return game;
    }

    [Theory]
    [InlineData(9, "", 0)]
    [InlineData(19, "", 1)]
    [InlineData(19, "fail_in_level18", 0)]
    [InlineData(24, "fail_in_level18", 1)]
    [InlineData(19, "is_rating_asked", 0)]
    public void The_first_of_some_levels_asks_that_follows_an_easy_victory(int level, string before, int asked)
    {
        using var game = Play(level, new() { [before] = "true" });
        Assert.Equal(asked, Asked);
        game.Driver.Run(60);                           // nothing happens on the board behind it
        Assert.Equal(ELevelState.LEVEL_PLAY, game.Driver.Find<LevelComponent>().State);
    }

    [Fact]
    public void Who_has_rated_is_left_alone()
    {
        using var game = Play(19);
        game.Tap("rate");
        game.Tap("star 4", 2);
        Assert.Contains("\"stars\":4", File.ReadAllText(Path.Combine(game.Folder, "events.log")));
        Assert.Equal(0, Asked);
        TestGame.Raise("show_rate_popup");
        game.Driver.Run(1);
        Assert.Equal(0, Asked);
    }

    [Fact]
    public void Without_the_store_the_popup_can_still_be_left()
    {
        using var game = Play(19);
        OutsideServices.Review = new NoReview();
        game.Tap("rate");
        game.Tap("close");
        Assert.Equal(0, Asked);
    }

    class NoReview : IStoreReview
    {
        public Task<ReviewTicket> Request() => throw new IOException("there is no store");
        public Task Launch(ReviewTicket ticket) => throw new InvalidOperationException("nothing was requested");
    }
}
