/*
 * Plays the furnishing of the castle through the interface, from the first purchase to the village
 * after the last room. Home writes a save with coins and finished pieces, Start runs a game from
 * it, and Choose and Open tap a card or check which popup is there. Progress lives in the save
 * under keys made of room and piece names, and roomsCurrentRoomIndex counts rooms from 0. Tests
 * about interruption start one game after another from copies of the save.
 */
namespace Lavafall.Game.Tests;

/// Furnishing the castle: each piece is paid once, and a complete room brings its chest and the next room.
public sealed class RoomTests
{
    static readonly string[] pieces = ["carpet", "banner", "candles", "chandelier", "treasure", "throne"];

    /// So many pieces of the throne room stand already.
    static Dictionary<string, string> Home(int coins, int built)
    {
        var saved = new Dictionary<string, string>
        {
            ["current_level_index"] = "7", ["user_current_coin"] = $"{coins}", ["IS_SHOW_TUTORIAL_DECOR"] = "true",
        };
        // Takes the pieces in the order of the array: with 5 the throne is still missing, with 6
        // the room is complete. More than 6 would throw.
        foreach (var piece in pieces[..built]) saved[$"throne_room_{piece}isUnlock"] = "true";
        return saved;
    }

    static TestGame Start(Dictionary<string, string> saved)
    {
        var game = new TestGame(saved: saved);
        game.Driver.Run(1);
        return game;
    }

    /// <summary>
    /// Fails unless there is exactly one popup and its type is T itself, not a subclass, so it also
    /// proves that no other popup is open.
    /// </summary>
    static T Open<T>() where T : Popup =>
        Assert.IsType<T>(Assert.Single(PopupContainer.Main.Popups).Value);

    static void Choose(TestGame game, string piece)
    {
        game.Driver.Tap(Card(game, piece).SceneObject);
        game.Driver.Run(1);
    }

    /// <summary>
    /// Names have the room in front, as in throne_room_carpet, so the end is compared. If no card
    /// matches, Find gives null and the test fails here.
    /// </summary>
    static Transform Card(TestGame game, string piece) =>
        Array.Find([.. game.Driver.Game.Scenes.FindAll<AreaTaskItem>()], item => item.Piece.Data.Name.EndsWith(piece, StringComparison.Ordinal))!.Transform;

    [Theory]
    [InlineData(99, 99, false)]
    [InlineData(130, 30, true)]
    [InlineData(1000, 900, true)]
    public void Two_quick_taps_buy_one_piece_if_the_coins_are_there(int coins, int left, bool isBuilt)
    {
        using var game = Start(Home(coins, built: 0));
        game.Tap("build_button");
        Choose(game, "carpet");
        var place = GameDriver.ScreenPlace(game.Driver.Find("buy"), aside: new(50, 0));
        game.Driver.TapScreen(place);
        game.Driver.Run(0.05f);
        game.Driver.TapScreen(place);          // nothing else has come here
        // The second tap follows after 0.05 s on the same spot. If it paid again, 1000 would fall
        // to 800 instead of 900. With 99 coins the carpet at 100 is out of reach.
        Assert.Equal((left, isBuilt), (UserData.GetCurrentCoin(), Data.Load("throne_room_carpetisUnlock", false)));
        if (!isBuilt) return;
        var saved = game.OnDisk();
        Assert.Equal(($"{left}", "true"), (saved["user_current_coin"], saved["throne_room_carpetisUnlock"]));
    }

    /// Where the price stands: also right after a purchase, and after a look at it.
    [Theory, InlineData(0.1f), InlineData(1.5f), InlineData(5)]
    public void The_first_tap_on_a_piece_buys_nothing(float pause)
    {
        using var game = Start(Home(1000, built: 0));
        game.Tap("build_button", pause + 1);
        var left = 1000;
        foreach (var (piece, price) in new[] { ("carpet", 100), ("banner", 100), ("chandelier", 200) })
        {
            var place = GameDriver.ScreenPlace(Card(game, piece).Find("tag")!.SceneObject);
            game.Driver.TapScreen(place);
            game.Driver.Run(0.7f);
            Assert.Equal(left, UserData.GetCurrentCoin());
            game.Driver.TapScreen(place);
            game.Driver.Run(pause);
            // The first tap has chosen, the second pays. The check itself lowers left for the next
            // round: 900, 800, 600.
            Assert.Equal(left -= price, UserData.GetCurrentCoin());
        }
    }

    /// Three rooms are complete, and the fourth one waits.
    [Fact]
    public void The_list_of_rooms_opens_at_the_one_that_waits()
    {
        var saved = Home(coins: 0, built: 0);
        saved["roomsCurrentRoomIndex"] = "2";
        saved["gardenIsGetReward"] = saved["gardenIsShow"] = "true";
        using var game = Start(saved);
        game.Tap("areas_tab", thenWait: 3);
        var list = game.Driver.Find<MenuAreaView>().SceneObject.GetComponentInChildren<ScrollView>()!;
        // After three seconds the scrolling has to be over; one unit either way is allowed.
        Assert.InRange(list.Content.AnchoredPosition.Y, 999, 1001);
    }

    [Fact]
    public void The_mark_goes_after_a_look_and_comes_back_with_coins_for_something_else()
    {
        using var game = Start(Home(coins: 120, built: 0));
        static bool IsMarked() => Content.Asset<DecorContainer>("rooms").HasNew;
        Assert.True(IsMarked());
        game.Tap("build_button");
        game.Tap("close", thenWait: 2);
        Assert.False(IsMarked());
        // Neither a new day nor the coin event may bring the mark back while the coins are the
        // same 120.
        Calendar.Now = Calendar.Now.AddDays(1);
        TestGame.Raise("update_coin");
        Assert.False(IsMarked());
        // 1120 coins reach the chandelier at 200, which 120 did not: that is the something else.
        UserData.AddCoin(1000);
        TestGame.Raise("update_coin");
        Assert.True(IsMarked());
    }

    [Fact]
    public void A_complete_room_brings_a_chest_once_and_the_next_room_also_when_the_game_ends_between()
    {
        Dictionary<string, string> saved;
        using (var game = Start(Home(coins: 250, built: 5)))
        {
            game.Tap("build_button");
            Choose(game, "throne");
            game.Tap("buy", thenWait: 0);
            // Saved right after the purchase, before the chest has been opened, so the next start
            // has to offer it.
            saved = game.OnDisk();
        }
        using (var game = Start(saved))
        {
            Open<ChestRewardPopup>();
            game.Tap("take", thenWait: 0);
            // Saved as soon as the chest is taken. The third game starts from here and must have
            // the same 1000 coins and no second chest.
            saved = game.OnDisk();
            game.Driver.Run(5);                 // it leaves by itself
            Assert.Equal(1000, UserData.GetCurrentCoin());
            game.Driver.Run(5);                 // the king has told what the room adds
            Assert.Empty(PopupContainer.Main.Popups);
            game.Tap("build_button", thenWait: 2);
            Assert.Equal("bedroom", Open<AreaTaskPopup>().View.Room!.Name);
        }
        using (Start(saved))
        {
            Assert.Empty(PopupContainer.Main.Popups);
            Assert.Equal(1000, UserData.GetCurrentCoin());
        }
    }

    /// Its chest costs an ad, but the king gets something to wear for nothing, and sees it before home is there.
    [Fact]
    public void A_later_room_brings_the_king_a_hat()
    {
        var saved = Home(coins: 900, built: 0);
        saved["roomsCurrentRoomIndex"] = "2";
        foreach (var piece in (string[])["flower_bed", "bench", "rose_arch", "swing", "fountain"]) saved[$"garden_{piece}isUnlock"] = "true";
        using var game = Start(saved);
        game.Tap("build_button");
        Choose(game, "pavilion");
        game.Tap("buy", 1.5f);
        var wardrobe = Content.Asset<CharacterOutfitContainer>("outfits");
        // The hat is on his head before the test waits for the show, so it doesn't depend on the
        // player watching.
        Assert.Equal("gardener_hat", wardrobe.Worn(OutfitType.Hat)!.Name);
        game.Driver.TapScreen(new(540, 1200));
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.FindFirst<WonOutfitShow>() != null, "he sees it", 2);
        // The room is still the one open popup while the show runs; the chest is awaited after
        // that.
        Open<AreaTaskPopup>();
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.FindFirst<ChestRewardView>() != null, "the chest comes", 12);
    }

    [Fact]
    public void A_complete_room_can_be_seen_again()
    {
        var saved = Home(coins: 0, built: 6);
        saved["throne_roomIsGetReward"] = saved["bedroomIsShow"] = "true";
        saved["roomsCurrentRoomIndex"] = "1";
        using var game = Start(saved);
        game.Tap("areas_tab");
        game.Tap("look");
        Assert.Equal("throne_room", Open<AreaTaskPopup>().View.Room!.Name);
        game.Tap("close");
        Assert.Equal("areas_page", game.Driver.Find<MenuView>().CurrentPage);
        game.Tap("castle_tab");
        game.Tap("build_button");
        // A look back must not move the current room: the list has shown the throne room, but the
        // button at home still opens the bedroom, index 1.
        Assert.Equal("bedroom", Open<AreaTaskPopup>().View.Room!.Name);
    }

    [Fact]
    public void The_room_of_now_opens_from_the_list_and_closes_to_it()
    {
        using var game = Start(Home(coins: 0, built: 2));
        game.Tap("areas_tab");
        game.Driver.Tap(game.Driver.Game.Scenes.FindAll<AreaRoomItem>()[0].SceneObject);
        game.Driver.Run(1);
        Open<AreaTaskPopup>();
        game.Tap("close");
        Assert.Equal("areas_page", game.Driver.Find<MenuView>().CurrentPage);
    }

    [Fact]
    public void The_list_of_rooms_leads_into_the_next_one()
    {
        var saved = Home(coins: 0, built: 6);
        // The throne room is rewarded and shown, while nothing is saved for the bedroom, which
        // makes it the next one to open.
        saved["throne_roomIsGetReward"] = saved["throne_roomIsShow"] = "true";
        using var game = Start(saved);
        game.Tap("areas_tab");
        var rooms = game.Driver.Game.Scenes.FindAll<AreaRoomItem>();
        game.Driver.Tap(rooms[2].SceneObject);
        game.Driver.Run(1);
        // A room further on answers with a bubble and opens nothing; the one right after the
        // finished room opens.
        Assert.Empty(PopupContainer.Main.Popups);
        Assert.True(game.Driver.Find<AnswerBubble>().IsActiveAndEnabled);
        game.Driver.Tap(rooms[1].SceneObject);
        game.Driver.Run(1);
        Open<NewAreaPopup>();
    }

    /// The last chest leads there, and from then on the way to the rooms does, too.
    [Fact]
    public void After_the_last_room_a_village_waits()
    {
        var saved = Home(coins: 0, built: 0);
        (saved["current_level_index"], saved["roomsCurrentRoomIndex"], saved["star_towerIsGetReward"]) = ("30", "7", "true");
        saved["star_towerkeepsake"] = "true";           // the king has shown it
        using var game = Start(saved);
        // With this flag set, the offer of the new area follows as soon as the greeting is closed.
        game.Driver.Game.AsGame(() => Content.Asset<BoolVariable>("is_wait_show_area_task").Value = true);
        game.Tap("close", thenWait: 3);                 // what has greeted him
        Open<NewAreaPopup>();
        game.Tap("open", thenWait: 4);
        Open<VillagePopup>();
        game.Tap("close", thenWait: 2);
        game.Tap("castle_tab", thenWait: 2);
        // Now the button goes straight to the village, without the offer in between.
        game.Tap("build_button", thenWait: 4);
        Open<VillagePopup>();
    }
}
