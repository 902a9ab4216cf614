/*
 * Tests the suitcases from the draw to the page that sells and opens them. The tests of chance
 * call Roll on the lucky_wheel asset many times and compare the counts with what it tells; the
 * others start a game with keys, suitcases or coins in the save and tap through the popup.
 * WheelRollCount, the number of openings so far, shapes the chances, so many tests set it. The two
 * clocks free_suitcase and free_suitcase_gift are restarted where a free gift would get in the
 * way.
 */
namespace Lavafall.Game.Tests;

/// The suitcases: what is in them, and that each is paid and gives once.
public sealed class SuitcaseTests
{
    /// <summary>
    /// With 10 openings behind him the slots have 20, 20, 20, 22 and 18 percent. At 1 a golden hit
    /// passes to the next slot, which is golden again in 18 of 100 cases: 18 × 0.18 = 3.2 stays
    /// gold, and the others grow by the same share, 20 × 1.18 = 23.6 and 22 × 1.18 = 26.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 23.6f, 23.6f, 23.6f, 26f, 3.2f })]         // gold gives way to the slot behind it
    [InlineData(10, new[] { 20f, 20f, 20f, 22f, 18f })]
    public void Each_tier_comes_as_often_as_it_says(int rolls, float[] percent)
    {
        using var game = new TestGame(scene: "loading");
        var wheel = Content.Asset<LuckyWheelContainer>("lucky_wheel");
        var counts = new int[5];
        const int draws = 10_000;
        for (var i = 0; i < draws; i++)
        {
            // Written before each draw, so that all of them are made at the same count, whatever
            // the last one did to it.
            Data.Save("WheelRollCount", rolls);
            counts[(int)wheel.Roll().Won.Tier]++;
        }
        // At 26 percent, 10,000 draws scatter by about 0.44 points (one standard deviation), so
        // 1.5 leaves room for chance but not for a wrong table.
        for (var i = 0; i < counts.Length; i++) Assert.Equal(percent[i], 100f * counts[i] / draws, 1.5f);
    }

    /// Also for who has nearly everything.
    [Theory, InlineData(1, false), InlineData(10, false), InlineData(10, true)]
    public void The_chance_that_it_tells_is_true_and_stays(int rolls, bool hasMost)
    {
        using var game = new TestGame(scene: "loading");
        // Unlocks everything but the golden pieces, so that just these are left to win.
        if (hasMost)
            foreach (var kind in Content.Asset<CharacterOutfitContainer>("outfits").outfits)
                foreach (var piece in kind.list)
                    if (piece.Value.tier != ItemRateTier.Golden) piece.Unlock();
        var wheel = Content.Asset<LuckyWheelContainer>("lucky_wheel");
        var (draws, clothes) = (0, 0);
        while (draws < 5000)
        {
            Data.Save("WheelRollCount", rolls);
            // Read before the roll, which may change it. A promised win has to bring clothes and
            // says nothing about the chance, so it isn't among the 5000 draws. Give isn't called,
            // so nothing won is handed over in between.
            var isAwaited = wheel.IsAwaited;
            var isToWear = wheel.Roll().Won.Outfit != null;
            if (isAwaited) Assert.True(isToWear);
            else (draws, clothes) = (draws + 1, clothes + (isToWear ? 1 : 0));
        }
        Assert.Equal(wheel.PercentOfClothes, 100f * clothes / draws, 2f);
    }

    [Fact]
    public void An_open_one_shows_clothes_only_when_they_are_won()
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "13", ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["WheelRollCount"] = "5" });
        game.Driver.Run(1);
        Content.Asset<FreeClock>("free_suitcase").Restart();
        var wheel = Content.Asset<LuckyWheelContainer>("lucky_wheel");
        wheel.IncreaseKeyIndex(20);
        wheel.IncreaseSuitcaseIndex(20);
        game.Show("LuckyWheelPopup");
        var page = game.Driver.Find<LuckyWheelView>().Transform;
        // Goes on until the first opening had no clothes, the last but one had some, and one more
        // came after it: false, false, true, false would end it. That last opening shows whether
        // the clothes of the one before have gone again. The pattern can't match if the first
        // opening brings clothes.
        for (var seen = new List<bool>(); seen is not [false, .., true, _];)
        {
            game.Tap("open", thenWait: 1);
            // The reel still runs here, so showing clothes now would give the result away.
            Assert.False(page.Find("clothes")!.SceneObject.ActiveSelf);
            game.Driver.Run(4);
            var isToWear = page.Find("won/picture")!.SceneObject.ActiveSelf;
            Assert.Equal(isToWear, page.Find("clothes")!.SceneObject.ActiveSelf);
            seen.Add(isToWear);
        }
    }

    [Fact]
    public void The_first_one_holds_something_to_wear()
    {
        using var game = new TestGame(scene: "loading");
        var wheel = Content.Asset<LuckyWheelContainer>("lucky_wheel");
        for (var i = 0; i < 200; i++)
        {
            Data.Save("WheelRollCount", 0);
            Assert.NotNull(wheel.Roll().Won.Outfit);
        }
    }

    /// Two a day: the free one, and one whose halves are given and dug up.
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void They_hold_something_new_for_four_weeks_and_never_keep_anybody_waiting_for_long(int seed)
    {
        using var game = new TestGame(scene: "loading", seed: seed);
        var wheel = Content.Asset<LuckyWheelContainer>("lucky_wheel");
        // opened counts the suitcases so far, sureAt is the opening by which clothes are promised.
        // It starts at 1, since the first suitcase holds some.
        var (opened, sureAt) = (0, 1);
        for (; wheel.PercentOfClothes > 0; opened++)
        {
            // The promise may come nearer but not move away. If clothes come first and SureWithin
            // is then 5, sureAt is 0 + 1 + 5 = 6; after one opening with coins, opened is 2 and
            // SureWithin may be 4 at most.
            Assert.InRange(opened + wheel.SureWithin, 0, sureAt);
            var won = wheel.Roll().Won;
            game.Driver.Game.AsGame(() => wheel.Give(won));
            // The loop raises opened after this, so the 1 stands for the suitcase just opened. One
            // without clothes must give at least half the price of a key and a suitcase.
            if (won.Outfit != null) sureAt = opened + 1 + wheel.SureWithin;
            else Assert.InRange(won.Coins, (wheel.coinKeyValue + wheel.coinSuitcaseValue) / 2, wheel.MostCoins);
        }
        // The loop ends when no clothes are left to win. At two a day, 45 to 90 openings are about
        // three to six weeks.
        Assert.InRange(opened, 45, 90);
    }

    /// He has the wizard's hat.
    [Fact]
    public void Clothes_go_with_what_the_player_has_begun()
    {
        using var game = new TestGame(scene: "loading", saved: new() { ["wizard_hat"] = "true" });
        var wheel = Content.Asset<LuckyWheelContainer>("lucky_wheel");
        var (fitting, others) = (0, 0);
        for (var i = 0; i < 300; i++)
        {
            Data.Save("WheelRollCount", 20);
            if (wheel.Roll().Won.Outfit is not { } won) continue;
            if (won.outfitUnitVariable.Name.StartsWith("wizard", StringComparison.Ordinal)) fitting++;
            else others++;
        }
        // More than two thirds must belong to the wizard. With no clothes at all, 0 > 0 fails, so
        // the test can't pass empty.
        Assert.True(fitting > 2 * others, $"{fitting} of {fitting + others}");
    }

    /// He reads what it is good for, and closes the page at once.
    [Fact]
    public void The_gift_is_his_as_soon_as_he_sees_it_and_the_puppy_brings_the_other_half()
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "13", ["user_current_coin"] = "1000" });
        // With this clock running again the free suitcase isn't due, and what comes is the gift of
        // one half.
        Content.Asset<FreeClock>("free_suitcase").Restart();
        game.Driver.Run(1);
        game.Show("LuckyWheelPopup");
        Assert.Null(game.Driver.Game.Scenes.FindObject("shop"));
        game.Tap("close", thenWait: 2);
        Assert.Empty(PopupContainer.Main.Popups);
        var wheel = Content.Asset<LuckyWheelContainer>("lucky_wheel");
        // The half may be a key or a suitcase, so the sum is checked. It is there although he has
        // closed the page at once, and the second visit adds nothing.
        Assert.Equal(1, wheel.KeyIndex + wheel.SuitcaseIndex);
        game.Show("LuckyWheelPopup");
        Assert.Equal(1, wheel.KeyIndex + wheel.SuitcaseIndex);
        Content.Asset<PuppyFinds>("puppy_finds").Dig(hasCards: true);
        Assert.True(wheel.CanOpen);
    }

    [Fact]
    public void Nobody_is_sold_a_suitcase_that_has_nothing_to_wear_for_him()
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "13", ["user_current_coin"] = "1000" });
        foreach (var clock in new[] { "free_suitcase", "free_suitcase_gift" }) Content.Asset<FreeClock>(clock).Restart();
        foreach (var kind in Content.Asset<CharacterOutfitContainer>("outfits").outfits)
            foreach (var piece in kind.list) piece.Unlock();
        game.Driver.Run(1);
        game.Show("LuckyWheelPopup");
        Assert.Null(game.Driver.Game.Scenes.FindObject("shop"));
        Assert.Contains("400 coins", game.Driver.Find<LuckyWheelView>().Transform.Find("chances")!.GetComponent<Text>()!.Value);
    }

    [Fact]
    public void A_suitcase_is_paid_and_gives_once_also_when_the_game_ends_while_the_reel_runs()
    {
        static (int, int, int) Owned(LuckyWheelContainer wheel) =>
            (UserData.GetCurrentCoin(), wheel.KeyIndex, wheel.SuitcaseIndex);

        var saved = new Dictionary<string, string>
        {
            ["current_level_index"] = "13", ["lucky_wheelKeyIndex"] = "1", ["lucky_wheelSuitcaseIndex"] = "1",
            ["WheelRollCount"] = "3",
        };
        // Both clocks are saved as started just now, so nothing free joins the one key and one
        // suitcase.
        foreach (var key in new[] { "LUCKY_FREE_ROLL_TIME", "LUCKY_FREE_ITEM_TIME" })
            saved[key] = $"\"{DateTime.Now:yyyy-MM-dd HH:mm:ss}\"";
        (int, int, int) won;
        using (var game = new TestGame(saved: saved))
        {
            game.Driver.Run(1);
            game.Show("LuckyWheelPopup");
            game.Driver.Tap(game.Driver.Find("open"));
            game.Driver.Run(2);
            // Two seconds into the reel. What is won must be settled in this save already, since
            // the next game has to end with the same coins, keys and suitcases.
            saved = game.OnDisk();
            game.Driver.Run(12);
            won = Owned(Content.Asset<LuckyWheelContainer>("lucky_wheel"));
            Assert.NotEqual((0, 1, 1), won);
        }
        using var next = new TestGame(saved: saved);
        next.Driver.Run(1);
        Assert.Equal(won, Owned(Content.Asset<LuckyWheelContainer>("lucky_wheel")));
        // From 3 to 4: the opening counts once, and the restart doesn't repeat it.
        Assert.Equal(4, Data.Load("WheelRollCount", 0));
    }

    /// Whatever was in the one before. Only clothes that the king hasn't put on yet wait for an answer.
    [Theory, InlineData("0"), InlineData("3")]
    public void One_tap_opens_the_next_one(string rolls)
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "13", ["lucky_wheelKeyIndex"] = "40", ["lucky_wheelSuitcaseIndex"] = "40", ["WheelRollCount"] = rolls,
        });
        Content.Asset<FreeClock>("free_suitcase").Restart();
        game.Driver.Run(1);
        game.Show("LuckyWheelPopup");
        game.Tap("open", thenWait: 0.5f);
        for (var opened = int.Parse(rolls) + 1; opened < 8; opened++)
        {
            // Half a second after the tap the count is already up, so the opening counts when it
            // begins and not when the reel stops.
            Assert.Equal(opened, Data.Load("WheelRollCount", 0));
            game.Tap("suitcase", thenWait: 3);                          // the reel stands
            if (game.Driver.Game.Scenes.FindObject("wear") != null)
            {
                // Ten seconds must not answer for him: as long as the question stands, the next
                // suitcase can't be opened.
                game.Driver.Run(10);
                Assert.Null(game.Driver.Game.Scenes.FindObject("open"));
                game.Tap("wear", thenWait: 2);
            }
            game.Tap("open", thenWait: 0.5f);
        }
    }

    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(1, 1, true)]
    public void A_suitcase_with_its_key_calls_from_home(int keys, int suitcases, bool calls)
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "13", ["lucky_wheelKeyIndex"] = $"{keys}", ["lucky_wheelSuitcaseIndex"] = $"{suitcases}",
        });
        // No free gift may light the badge, so it depends on the key and the suitcase alone.
        foreach (var clock in new[] { "free_suitcase", "free_suitcase_gift" }) Content.Asset<FreeClock>(clock).Restart();
        game.Driver.Run(2);
        Assert.Equal(calls, game.Driver.Find("suitcase_button").Transform.Find("name/badge")!.SceneObject.Need<Image>().Enabled);
    }

    /// The one for sale lies under the gift's button, and its price below.
    [Fact]
    public void Only_the_price_sells_a_suitcase()
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "13", ["user_current_coin"] = "1000" });
        Content.Asset<FreeClock>("free_suitcase_gift").Restart();
        Content.Asset<FreeClock>("free_suitcase").Restart();
        game.Driver.Run(1);
        game.Show("LuckyWheelPopup");
        var offer = game.Driver.Find("shop").Transform.Find("suitcase")!;
        game.Driver.Tap(offer.Find("what")!.SceneObject);
        game.Driver.Run(1);
        Assert.Equal(1000, UserData.GetCurrentCoin());
        game.Driver.Tap(offer.SceneObject);
        // No frame is run after the tap, so the price has to be paid at once.
        Assert.Equal(1000 - Content.Asset<LuckyWheelContainer>("lucky_wheel").coinSuitcaseValue, UserData.GetCurrentCoin());
    }

    /// He goes on with the same taps, and the prices are there at once.
    [Fact]
    public void Whoever_taps_a_gift_away_buys_nothing_in_a_hurry()
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "13", ["user_current_coin"] = "1000" });
        Content.Asset<FreeClock>("free_suitcase").Restart();
        game.Driver.Run(1);
        game.Show("LuckyWheelPopup");
        Assert.Null(game.Driver.Game.Scenes.FindObject("shop"));
        // The shop is still hidden, so the place is looked up through the page, which finds
        // inactive children too.
        var place = GameDriver.ScreenPlace(game.Driver.Find<LuckyWheelView>().Transform.Find("buttons/shop/suitcase")!.SceneObject);
        for (var tap = 0; tap < 4; tap++)
        {
            // The first tap closes the gift and brings the prices; the next three follow 0.2 s
            // apart on the suitcase's price and must buy nothing. After 0.7 s without a tap the
            // same place sells.
            game.Driver.TapScreen(place);
            game.Driver.Run(0.2f);
            Assert.NotNull(game.Driver.Game.Scenes.FindObject("shop"));
        }
        Assert.Equal(1000, UserData.GetCurrentCoin());
        game.Driver.Run(0.5f);
        game.Driver.TapScreen(place);
        Assert.NotEqual(1000, UserData.GetCurrentCoin());
    }

    /// It lay under what he has just closed.
    [Fact]
    public void Nobody_pays_a_price_that_he_could_not_read()
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "13", ["user_current_coin"] = "1000" });
        Content.Asset<FreeClock>("free_suitcase_gift").Restart();
        Content.Asset<FreeClock>("free_suitcase").Restart();
        game.Driver.Run(1);
        game.Show("LuckyWheelPopup");
        var price = game.Driver.Find("shop").Transform.Find("suitcase")!.SceneObject;
        game.Driver.Game.AsGame(() => WonOutfitShow.Open(
            Content.Asset<CharacterOutfitContainer>("outfits").outfits[(int)OutfitType.Hat].list[1], isLow: true));
        game.Driver.Run(2);
        // The price lies under the question, so this tap must not reach it, nor may the one 0.1 s
        // after the answer.
        game.Driver.Tap(price);                         // no answer to whether he puts it on
        game.Tap("no", thenWait: 0.1f);
        game.Driver.Tap(price);
        Assert.Equal(1000, UserData.GetCurrentCoin());
        game.Driver.Run(2);
        game.Driver.Game.AsGame(() => PopupContainer.Main.Tell("NotificationPopup", Content.Asset<LocaleText>("text_continue")));
        game.Driver.Run(1);
        game.Driver.Game.AsGame(() => PopupContainer.Main.Pop(playAnimation: false));
        game.Driver.RunUntil(() => PopupContainer.Main.Popups.Count == 1, "the message has gone");
        // The same again with a message on top: the tap right after it has gone is too early as
        // well.
        game.Driver.Tap(price);
        Assert.Equal(1000, UserData.GetCurrentCoin());
        game.Driver.Run(1);
        // The next one costs the same
        game.Driver.Tap(price);
        game.Driver.Run(0.7f);
        game.Driver.Tap(price);
        // Two taps 0.7 s apart, and one price is gone: the second must not buy what comes next.
        Assert.Equal(1000 - Content.Asset<LuckyWheelContainer>("lucky_wheel").coinSuitcaseValue, UserData.GetCurrentCoin());
    }
}
