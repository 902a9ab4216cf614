/*
 * Plays home before the castle and checks what the puppy digs up or fetches, and what the king
 * says and when. Home() builds a quiet start: tutorials done, the clock at noon, today's gift
 * claimed and open popups gone. As it sets the clock and creates the game, the tests fetch assets
 * and move the days only after it. ComeBack lets days pass as a returning player sees them, and
 * Dig empties the puppy's finds. Calendar.Now and the assets from Content hold the state that game
 * and test share.
 */
namespace Lavafall.Game.Tests;

/// The king and his puppy before the castle: they notice who comes, and what he has furnished.
public sealed class CompanyTests
{
    /// Nothing opens by itself and no hand points anywhere.
    static TestGame Home(Dictionary<string, string>? more = null, int level = 5)
    {
        var game = new TestGame(saved: new(more ?? [])
        {
            ["current_level_index"] = $"{level}", ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["is_told_open_wheel_button"] = "true",
            ["is_told_open_cards_button"] = "true",
        });
        Calendar.Now = Calendar.Now.Date.AddHours(12);
        // Today's gift is taken first, so that it doesn't greet the player. What has opened by
        // then is popped all at once, without animation.
        game.Driver.Game.AsGame(() => Content.Asset<DailyRewards>("daily_rewards").Claim(1));
        game.Driver.Run(1);
        game.Driver.Game.AsGame(() => PopupContainer.Main.Pop(playAnimation: false, PopupContainer.Main.Popups.Count));
        game.Driver.Run(0.5f);
        return game;
    }

    /// <summary>
    /// Claims the gift of the new day as well, so that its popup doesn't stand before what the king
    /// has to say. The three seconds give him time to say it.
    /// </summary>
    static void ComeBack(TestGame game, int days)
    {
        Calendar.Now = Calendar.Now.AddDays(days);
        game.Driver.Game.AsGame(() => Content.Asset<DailyRewards>("daily_rewards").Claim(1));
        game.Driver.Run(3);
    }

    /// <summary>
    /// Digs until nothing waits and returns how often that was. The loop ends only because each dig
    /// uses up one find.
    /// </summary>
    static int Dig(TestGame game)
    {
        var finds = Content.Asset<PuppyFinds>("puppy_finds");
        var count = 0;
        for (; finds.IsWaiting; count++) game.Driver.Game.AsGame(() => finds.Dig(hasCards: false));
        return count;
    }

    [Fact]
    public void The_puppy_finds_something_on_each_day_also_on_some_that_nobody_came()
    {
        using var game = Home();
        Assert.Equal(1, Dig(game));
        // Each pair is the days that pass and the finds expected then, and the state carries on
        // from pair to pair. Two days bring two finds, but thirty bring only three. A clock set
        // back by five days brings none, and one day on from there brings one again, although that
        // date lies before the last dig.
        foreach (var (days, found) in ((int, int)[])[(0, 0), (1, 1), (2, 2), (30, 3), (-5, 0), (1, 1)])
        {
            Calendar.Now = Calendar.Now.AddDays(days);
            Assert.Equal(found, Dig(game));
        }
    }

    [Fact]
    public void A_tap_digs_up_the_key_for_a_suitcase_that_has_none()
    {
        using var game = Home();
        var suitcases = Content.Asset<LuckyWheelContainer>("lucky_wheel");
        // A suitcase without its key can't be opened, so the key is the half that the puppy has to
        // bring.
        suitcases.IncreaseSuitcaseIndex(1);
        game.Tap("the puppy");
        Assert.True(suitcases.CanOpen);
        Assert.False(game.Driver.Find("the puppy").Transform.Find("mound")!.SceneObject.ActiveSelf);
        // A second tap on the same day gives nothing more: one key and one suitcase stay.
        game.Tap("the puppy");
        Assert.Equal((1, 1), (suitcases.KeyIndex, suitcases.SuitcaseIndex));
    }

    /// He has claimed a goal before, and has been in his kingdom.
    [Theory, InlineData(true), InlineData(false)]
    public void With_his_find_the_puppy_fetches_what_waits_on_pages_that_the_player_knows(bool knowsThem)
    {
        using var game = Home(new() { ["IS_SHOW_TUTORIAL_KINGDOM"] = knowsThem ? "true" : "false" }, level: 30);
        var goals = Content.Asset<AchievementContainer>("achievements");
        var goal = Content.Asset<AchievementTaskSO>("achievement_pull_pin");
        // A raised level stands for a goal claimed before, as the saved kingdom flag stands for a
        // visit there. Both together make the pages known.
        if (knowsThem) goal.IncreaseLevel();
        goal.AddTarget(1000);
        var chest = Content.Asset<VillageChest>("village_chest");
        game.Tap("the puppy");
        // On known pages the puppy has taken both, so neither waits any longer. On unknown ones
        // both still wait for the player.
        Assert.Equal((!knowsThem, !knowsThem), (goals.IsHaveAchievementComplete, chest.IsReady));
        // The puppy's own find stays within 300 coins, as the case without known pages shows. More
        // than that must come from what he fetched.
        Assert.Equal(knowsThem, UserData.GetCurrentCoin() > 300);
    }

    /// It vanishes when the player takes it himself, and nobody shall think that a find has.
    [Fact]
    public void What_the_puppy_has_only_fetched_looks_different_from_a_find()
    {
        using var game = Home(level: 30);
        string Picture() => game.Driver.Find("mound").GetComponent<Image>()!.Sprite!.Name;
        Assert.Equal("home/mound", Picture());
        var goal = Content.Asset<AchievementTaskSO>("achievement_pull_pin");
        goal.IncreaseLevel();
        // Empties the puppy's own finds, so that the completed goal is the only thing left for the
        // mound to show.
        Dig(game);
        goal.AddTarget(1000);
        game.Driver.Run(2);
        Assert.Equal("pieces/gold-sack", Picture());
    }

    /// Each third find is a chest.
    [Fact]
    public void The_puppy_says_that_he_has_found_cards_and_hands_over_everything_else_before_they_open()
    {
        // Two finds taken already make the next one the third, and so a chest.
        using var game = Home(new() { ["puppy_findstaken"] = "2", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true" }, level: 30);
        var (finds, cards) = (Content.Asset<PuppyFinds>("puppy_finds"), Content.Asset<CardContainer>("cards"));
        game.Tap("the puppy");
        Assert.Contains("cards", game.Driver.Find<AnswerBubble>().SceneObject.GetComponentInChildren<Text>()!.Value, StringComparison.Ordinal);
        // The first tap has already emptied the village chest, while the cards are only announced.
        Assert.False(Content.Asset<VillageChest>("village_chest").IsReady);
        Assert.Equal((true, 0), (finds.IsWaiting, cards.Count));        // still there if the game ends now
        game.Tap("the puppy", thenWait: 4);
        Assert.IsType<ChestOpenPopup>(Assert.Single(PopupContainer.Main.Popups).Value);
        Assert.Equal((false, 2), (finds.IsWaiting, cards.Count));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_puppy_digs_up_what_was_promised_whatever_was_bought_meanwhile(bool isKey)
    {
        using var game = Home();
        var suitcases = Content.Asset<LuckyWheelContainer>("lucky_wheel");
        // What is given here promises the other half. With isKey true he gets a key and buys the
        // suitcase himself, and opening it spends both. The puppy still brings a suitcase,
        // although no key waits for one, which leaves 0 keys and 1 suitcase.
        suitcases.GiveHalf(isKey);
        if (isKey) suitcases.IncreaseSuitcaseIndex(1);
        else suitcases.IncreaseKeyIndex(1);
        Assert.NotNull(suitcases.OpenWithKey());
        var find = Content.Asset<PuppyFinds>("puppy_finds").Dig(hasCards: true);
        Assert.Equal(isKey ? FindKind.Suitcase : FindKind.Key, find.Kind);
        Assert.Equal(isKey ? (0, 1) : (1, 0), (suitcases.KeyIndex, suitcases.SuitcaseIndex));
    }

    [Fact]
    public void The_king_is_glad_about_who_was_away_for_days()
    {
        using var game = Home();
        // Without a bubble the whole chain is null, and the comparison with true turns that into
        // false.
        bool IsWelcome() => game.Driver.Game.Scenes.FindFirst<AnswerBubble>()?.SceneObject.GetComponentInChildren<Text>()!.Value
            ?.StartsWith("You're back!", StringComparison.Ordinal) == true;
        Assert.False(IsWelcome());
        ComeBack(game, days: 1);
        Assert.False(IsWelcome());
        ComeBack(game, days: 3);
        Assert.True(IsWelcome());
        // The first welcome has to be gone before the next case, or its bubble would count for
        // that one too.
        game.Driver.Run(8);
        // Unlike ComeBack this leaves the gift unclaimed, so its popup comes first and the welcome
        // has to wait for the tap on claim.
        Calendar.Now = Calendar.Now.AddDays(3);                         // and with a gift before that
        game.Driver.Run(3);
        game.Tap("claim");
        game.Driver.RunUntil(IsWelcome, "he has seen the new coat", 8);
    }

    /// And says only that, as it is newer than his return.
    [Fact]
    public void The_king_tells_of_a_complete_room_before_he_greets()
    {
        using var game = Home(new() { ["throne_roomIsGetReward"] = "true" });
        ComeBack(game, days: 3);
        Assert.Contains(game.Driver.Find<AnswerBubble>().SceneObject.GetComponentsInChildren<Text>(),
            text => text.Value!.Contains("carpet", StringComparison.Ordinal));
        // Eight seconds later no second bubble has followed: the welcome is dropped, not put off.
        game.Driver.Run(8);
        Assert.False(AnswerBubble.IsShown);
    }

    [Fact]
    public void Nobody_hears_that_a_page_is_new_who_has_been_there()
    {
        using var game = Home(level: 11);
        HomeEntry Wardrobe() => Content.Asset<Home>("home").Scene!.Find("OutfitPage")!;
        Assert.False(Wardrobe().IsKnown);
        // Opening the page once is enough to make it known, whatever way the player came there.
        game.Driver.Game.AsGame(() => OutfitPage.Open(_ => { }));
        game.Driver.Run(1);
        Assert.True(Wardrobe().IsKnown);
    }

    [Fact]
    public void Nobody_says_that_the_player_is_back_who_has_played_before_he_comes_home()
    {
        using var game = Home();
        void Go(string scene)
        {
            game.Driver.Game.AsGame(() => Content.Asset<ScriptableEventString>("change_scene").Raise(scene));
            game.Driver.Run(2);
        }
        Go("gameplay");
        // The days pass while the level scene is open, so he is back in the game before he sees
        // home. The later change to the menu must not count as his return.
        ComeBack(game, days: 3);
        Go("menu");
        game.Driver.Run(2);
        Assert.False(AnswerBubble.IsShown);
    }

    [Fact]
    public void Who_has_completed_a_room_before_it_brought_a_hat_finds_that_in_the_wardrobe()
    {
        using var game = Home(new() { ["gardenIsGetReward"] = "true" });
        var wardrobe = Content.Asset<CharacterOutfitContainer>("outfits");
        // The saved reward of the garden is older than its hat, so the hat has to be made up for
        // at the start. It is unlocked and marked as new, but the royal hat stays on.
        Assert.True(wardrobe.Find("gardener_hat") is { Value.isUnlocked: true, IsNew: true });
        Assert.Equal(("royal_hat", OutfitType.Hat), (wardrobe.Worn(OutfitType.Hat)!.Name, wardrobe.NewKind(hasPins: true)));
    }

    /// Whatever he could save for meanwhile.
    [Fact]
    public void The_king_has_one_dream_until_it_is_his_and_thanks_for_it()
    {
        using var game = Home(new() { ["user_current_coin"] = "2800" }, level: 12);
        var wardrobe = Content.Asset<CharacterOutfitContainer>("outfits");
        // Reads the saved name of the piece that the king dreams of; an empty text means that he
        // has no dream.
        string? Dream() => Data.Load("dream_of_king", "");
        game.Driver.RunUntil(() => Dream() != "", "he tells of it", 30);
        var dream = wardrobe.Find(Dream()!)!;
        Assert.Equal(wardrobe.NextToSaveFor, dream);
        // With the price of the dream in hand, the wardrobe names another piece to save for. The
        // dream must stay with the first one until that is bought.
        game.Driver.Game.AsGame(() => UserData.AddCoin(dream.Value.coin));
        Assert.NotEqual(wardrobe.NextToSaveFor, dream);
        game.Driver.Run(6);
        Assert.Equal(dream.Name, Dream());
        game.Driver.Game.AsGame(() => wardrobe.Buy(dream));
        game.Driver.RunUntil(() => Dream() == "", "he thanks", 8);
        game.Driver.Run(8);
        Assert.Equal("", Dream());                                      // nothing more for today
    }

    [Fact]
    public void A_complete_room_adds_something_to_home_for_good()
    {
        using var game = Home(new() { ["throne_roomIsGetReward"] = "true" });
        // The thing has to be active and fully opaque, so one that is still fading in doesn't
        // count yet.
        bool IsThere(string room) => game.Driver.Find("keepsakes").Transform.Find($"{room}/thing")!.SceneObject is { ActiveSelf: true } thing
            && thing.GetComponentInChildren<SpriteRenderer>()!.Alpha == 1;
        game.Driver.RunUntil(() => IsThere("throne room"), "the king stands on his carpet", 8);
        game.Driver.RunUntil(() => AnswerBubble.IsShown, "he speaks of it", 2);
        Assert.False(IsThere("garden"));
        // Loads home anew. This time the thing has to be there within a second, as it belongs to
        // the place now.
        game.Driver.Game.AsGame(() => Content.Asset<ScriptableEventString>("change_scene").Raise("menu"));
        game.Driver.Run(1);
        Assert.True(IsThere("throne room"));
    }
}
