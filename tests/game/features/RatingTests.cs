/*
 * Checks when the request for a rating is due, and that the popup can be left with or without a
 * store. Ask starts a game in which the popup comes by itself at home; the theory asks the
 * news_rating asset directly.
 */
namespace Lavafall.Game.Tests;

/// The game asks for a rating once, after an easy victory.
public sealed class RatingTests
{
    static int Asked => PopupContainer.Main.Popups.Count;

    /// At home it comes by itself.
    static TestGame Ask()
    {
        var game = new TestGame(saved: new() { ["current_level_index"] = "18", ["is_rating_asked"] = "false" });
        game.Driver.Run(3);
        Assert.IsType<Orvane.UI.RatePopup>(Assert.Single(PopupContainer.Main.Popups).Value);
        return game;
    }

    /// <summary>
    /// The saved index is one less than level, and a failure counts for its own index: with 18
    /// saved, fail_in_level18 keeps the game from asking, with 19 saved it doesn't.
    /// </summary>
    [Theory]
    [InlineData(9, "", false)]
    [InlineData(19, "", true)]
    [InlineData(19, "fail_in_level18", false)]
    [InlineData(20, "fail_in_level18", true)]
    [InlineData(19, "is_rating_asked", false)]
    public void It_asks_at_home_after_an_easy_victory(int level, string before, bool asks)
    {
        var saved = new Dictionary<string, string> { ["current_level_index"] = $"{level - 1}", ["is_rating_asked"] = "false" };
        // Comes after the defaults, so that is_rating_asked can replace its own false.
        saved[before] = "true";
        using var game = new TestGame(scene: "stage", saved: saved);
        Assert.Equal(asks, Content.Asset<News>("news_rating").IsDue);
    }

    [Fact]
    public void Who_has_rated_is_left_alone()
    {
        using var game = Ask();
        game.Tap("rate");
        game.Tap("star 4", 2);
        Assert.Contains("\"stars\":4", File.ReadAllText(Path.Combine(game.Folder, "events.log")));
        Assert.Equal((0, false), (Asked, Content.Asset<News>("news_rating").IsDue));
    }

    [Fact]
    public void Without_the_store_the_popup_can_still_be_left()
    {
        using var game = Ask();
        OutsideServices.Review = new NoReview();
        game.Tap("rate");
        game.Tap("close");
        Assert.Equal(0, Asked);
    }

    class NoReview : IStoreReview
    {
        /// <summary>
        /// Throws at once instead of returning a failed task, so the popup has to survive the call
        /// itself.
        /// </summary>
        public Task<ReviewTicket> Request() => throw new IOException("there is no store");
        public Task Launch(ReviewTicket ticket) => throw new InvalidOperationException("nothing was requested");
    }
}
