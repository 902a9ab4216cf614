/*
 * Checks how chests are drawn and paid, how the album pages mark new cards and what a full album
 * gives. Most tests build a save with Owning, start a game from it and use the popup that Open
 * shows; the draw test calls the card container directly, without its popup. Unlocked cards and
 * stars are read back from the game's own assets and UserData.
 */
namespace Lavafall.Game.Tests;

/// The cards: how chests fill the albums, and that each is paid and gives once.
public sealed class CardTests
{
    static CardContainer Cards => Content.Asset<CardContainer>("cards");

    static Dictionary<string, string> Owning(int stars, params string[] cards)
    {
        var saved = new Dictionary<string, string>
        {
            ["current_level_index"] = "13", ["user_current_star"] = $"{stars}",
            ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true",
        };
        // A card counts as owned when its name followed by IsUnlock is saved as true.
        foreach (var card in cards) saved[card + "IsUnlock"] = "true";
        return saved;
    }

    static void Open(TestGame game)
    {
        game.Driver.Run(1);
        game.Show("CardCollectionPopup");
    }

    [Fact]
    public void A_mark_leads_to_the_page_with_another_new_card()
    {
        // The two new cards lie on different pages. The open page shows one, so the mark stands
        // for the other and goes out once that page has been turned to.
        using var game = new TestGame(saved: Owning(0, "card_princess", "card_skeleton"));
        Open(game);
        Assert.True(IsMarked());
        game.Tap("next");
        Assert.False(IsMarked());
        game.Tap("next");
        Assert.False(IsMarked());

        bool IsMarked() => game.Driver.Find<CardCollectionView>().Transform.Find("reward/next/badge")!.SceneObject.ActiveSelf;
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void Green_chests_fill_the_albums_and_each_brings_something_new(int seed)
    {
        using var game = new TestGame(scene: "stage", seed: seed);
        int chests = 0, coins = 0;
        for (; Cards.Count < 24; chests++)
        {
            var before = Cards.Count;
            var drawn = Cards.Open(Cards.chests[0]);
            if (Cards.Count < 12) Assert.Equal(before + drawn.Length, Cards.Count);      // nothing twice
            // Cards drawn beyond those that were new are paid as doubles: three drawn and one new
            // makes two payments.
            coins += Cards.coinsForDouble * (drawn.Length - (Cards.Count - before));
            Assert.True(Cards.Count > before);
            Assert.Equal(coins, UserData.GetCurrentCoin());
        }
        // Each chest adds at least one card, so 24 are enough; fewer than 12 would mean more than
        // two new cards per chest on average.
        Assert.InRange(chests, 12, 24);
        Assert.DoesNotContain(Cards.Open(Cards.chests[2]), card => card.IsNew);
    }

    [Fact]
    public void A_chest_is_paid_once_and_its_cards_stay_when_the_game_is_killed_before_the_lid_moves()
    {
        var saved = Owning(stars: 9);
        int owned;
        using (var game = new TestGame(saved: saved))
        {
            Open(game);
            var buy = game.Driver.Find("shop").Transform.Find("blue/buy")!.SceneObject;
            game.Driver.Tap(buy);
            game.Driver.Tap(buy);
            game.Driver.Run(0.2f);
            // The save is taken 0.2 seconds after two taps. It must already hold the cards and a
            // single payment of 5 from the 9 stars, which the second game confirms with 4.
            saved = game.OnDisk();
            owned = Cards.Count;
            Assert.InRange(owned, 1, 3);
            game.Driver.Run(4);
            Assert.True(game.Driver.Find("hint").ActiveInHierarchy);            // all cards lie open
        }
        using var next = new TestGame(saved: saved);
        Assert.Equal((4, owned), (UserData.GetCurrentStarExchange(), Cards.Count));
    }

    [Fact]
    public void A_full_album_gives_its_portrait()
    {
        // These twelve cards fill the first album only, so the next page has no claim button.
        using var game = new TestGame(saved: Owning(0, "card_king", "card_princess", "card_explorer", "card_knight", "card_pirate",
            "card_wizard", "card_puppy", "card_frog_prince", "card_treasure", "card_sword", "card_umbrella", "card_ruby"));
        Open(game);
        game.Tap("claim");
        Assert.Equal(("avatar_dragon", true), (AvatarContainer.ChosenId, Content.Asset<AvatarUnit>("avatar_dragon").IsUnlock));
        game.Tap("next");
        Assert.Null(game.Driver.Game.Scenes.FindObject("claim"));
    }

    [Fact]
    public void Who_goes_home_before_the_full_bar_has_opened_its_chest_finds_it_there()
    {
        var saved = Owning(0);
        // The bar is full in the save, though its chest has never opened. Home has to open it and
        // empty the bar.
        saved["win_gift_progress"] = "100";
        using var game = new TestGame(saved: saved);
        game.Driver.Run(2);
        Assert.IsType<ChestOpenPopup>(Assert.Single(PopupContainer.Main.Popups).Value);
        Assert.Equal(0, Content.Asset<CardChestBar>("card_chest_bar").Value);
    }
}
