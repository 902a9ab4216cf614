namespace Lavafall.Game.Tests;

/// The game asks for a rating once, after an easy victory.
public sealed class RatingTests : IDisposable
{
    TestGame game = null!;

    public void Dispose() => game.Dispose();

    /// Wins the level and goes on.
    void Win(int level, string before = "")
    {
        game = new(saved: new() { ["current_level_index"] = $"{level - 1}", [before] = "true" });
        game.Driver.Run(1);
        game.Driver.Game.AsGame(() => Content.Asset<Home>("home").Scene!.Play("home"));
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.Loaded[^1].Name == "gameplay", "the level comes");
        game.Driver.Run(4);
        TestGame.Raise("show_win");
        game.Driver.Run(3);
        Assert.Empty(PopupContainer.Main.Popups);                       // it covers no victory
        game.Tap("next", thenWait: 2);
    }

    [Theory]
    [InlineData(7, "", false)]
    [InlineData(8, "", true)]
    [InlineData(8, "fail_in_level8", false)]
    [InlineData(16, "fail_in_level8", true)]
    [InlineData(16, "is_rating_asked", false)]
    [InlineData(16, "is_rate_game", false)]
    public void The_first_easy_victory_before_some_levels_asks(int level, string before, bool asks)
    {
        Win(level, before);
        Assert.Equal(asks, PopupContainer.Main.Popups.Count == 1);
        if (asks) game.Tap("close");
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.FindFirst<WinView>() == null, "the next level comes", 15);
        game.Driver.Run(5);
        Assert.Empty(PopupContainer.Main.Popups);                       // nor a board that begins
    }

    [Fact]
    public void Who_has_rated_is_left_alone()
    {
        Win(8);
        game.Tap("rate");
        game.Tap("star 4", 2);
        Assert.Contains("\"stars\":4", File.ReadAllText(Path.Combine(game.Folder, "events.log")));
        game.Tap("close");
        TestGame.Raise("show_rate_popup");
        game.Driver.Run(1);
        Assert.Empty(PopupContainer.Main.Popups);
    }

    [Fact]
    public void Without_the_store_the_popup_can_still_be_left()
    {
        Win(8);
        OutsideServices.Review = new NoReview();
        game.Tap("rate");
        game.Tap("close");
        Assert.Empty(PopupContainer.Main.Popups);
    }

    class NoReview : IStoreReview
    {
        public Task<ReviewTicket> Request() => throw new IOException("there is no store");
        public Task Launch(ReviewTicket ticket) => throw new InvalidOperationException("nothing was requested");
    }
}
