/*
 * Compares what home's signboard and its neighbours promise with what the game then delivers:
 * chests, story pieces, hard levels, furniture and badges. The tests start from saved values,
 * which are strings, with a level index one below the level that the player sees. They read the
 * promises from content assets or from the sign itself and hold them against the level counter,
 * the chest bar or the texts on the screen. Each test creates its game before it reads an asset,
 * since the assets' answers depend on that game's state.
 */
using System.Linq;
using System.Text.Json;

namespace Lavafall.Game.Tests;

/// The board beside the king: what it promises comes, in the level that it names.
public sealed class SignboardTests
{
    /// Nothing opens by itself and no hand points anywhere.
    static TestGame FreeHome(int level) => new(saved: new()
    {
        ["current_level_index"] = $"{level - 1}", ["missionskeyStartTime"] = JsonSerializer.Serialize(DateTime.Now),
        ["missionskeyIsShowInfo"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true",
    });

    /// <summary>
    /// Each read asks the asset again for up to five prospects, so the answer can change with the
    /// level index. A test that moves the index has to take its list beforehand.
    /// </summary>
    static List<Prospect> Road => Content.Asset<RoadAhead>("road_ahead").Next(5);

    [Theory]
    [InlineData(8, 0)]
    [InlineData(8, 70)]                                              // from here the chest waits for level 11
    [InlineData(30, 37)]
    [InlineData(30, 100)]
    public void The_chest_comes_with_the_level_that_it_names(int level, int progress)
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = $"{level - 1}", ["win_gift_progress"] = $"{progress}" });
        game.Driver.Run(1);
        var (index, bar) = (Content.Asset<IntVariable>("current_level_index"), Content.Asset<CardChestBar>("card_chest_bar"));
        // FindAll makes the list once, before the first win is counted, so the later chests too
        // are held against what was promised at the start level.
        foreach (var promised in Road.FindAll(one => one.Picture.Name.Contains("chest")))
        {
            // At least one win is counted for each chest, even when the saved progress is already
            // high.
            do
            {
                bar.CountWin();
                index.Value++;
            }
            while (!bar.HasChest);
            // The index has moved on with the win and so equals the number of the level just won:
            // winning level 8 turns index 7 into 8.
            Assert.Equal(promised.Level, index.Value);
            // Without this HasChest would stay true, and the next promise would be checked after a
            // single win.
            bar.Empty();
        }
    }

    [Theory]
    [InlineData(2, "Daily gift A piece of a story Rooms")]
    [InlineData(30, "A piece of a story Hard level Explorer's hat Hound")]
    [InlineData(190, "A piece of a story")]
    public void It_names_faces_pieces_and_what_opens(int level, string names)
    {
        using var game = FreeHome(level);
        game.Driver.Run(1);
        // Chests are left out because their levels have a test of their own. Only the beginning of
        // the joined names is compared, so later prospects may change without breaking this.
        var known = string.Join(' ', Road.ConvertAll(one => one.Name).FindAll(name => name != "A chest"));
        Assert.StartsWith(names, known, StringComparison.Ordinal);
        Assert.True(Road.TrueForAll(one => one.Level >= level));
        game.Tap("sign");
        Assert.Equal(Road.Count, game.Driver.Game.Scenes.FindAll<RoadStation>().Count);
    }

    /// With the last level comes the end of its own story, whatever else is missing. Then the levels come again, and the numbers go on.
    [Theory]
    [InlineData(199, 0, 200, "Homecoming")]
    [InlineData(152, 48, 203, "The dragon's gold")]
    public void A_piece_comes_with_the_level_and_for_the_story_that_it_names(int index, int played, int level, string story)
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = $"{index}" });
        // The level shown is index + played + 1. That is 199 + 0 + 1 = 200 in the first case,
        // where the piece comes at once, and 152 + 48 + 1 = 201 in the second, where it comes two
        // levels later.
        UserData.LevelLoopCachePlayed = played;
        var piece = Content.Asset<Prospects>("story_piece_ahead").Ahead.First();
        Assert.Equal((level, $"for \"{story}\""), (piece.Level, piece.Words));
        var hard = Content.Asset<Prospects>("hard_levels_ahead").Ahead.Skip(played == 0 ? 1 : 0).First();
        Assert.Equal(208, hard.Level);
    }

    /// The chandelier of the throne room costs 200 coins.
    [Theory]
    [InlineData(12, 300, 0)]
    [InlineData(12, 199, 12)]
    [InlineData(12, 0, 13)]
    [InlineData(10, 0, 10)]                                          // a hard level pays it at once
    public void What_the_player_saves_for_can_be_paid_after_the_level_that_it_names(int level, int coins, int payday)
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = $"{level - 1}", ["user_current_coin"] = "10000", ["IS_SHOW_TUTORIAL_DECOR"] = "true" });
        game.Driver.Run(1);
        var rooms = Content.Asset<DecorContainer>("rooms");
        // The 10000 coins are there for these three purchases, which leave the item of 200 coins
        // next in line.
        for (var i = 0; i < 3; i++) rooms.Buy(rooms.CurrentRoomData.Next!);
        // Whatever the purchases cost, this leaves exactly the number of coins that the case asks
        // for.
        UserData.MinusCoin(UserData.GetCurrentCoin() - coins);
        var ahead = Content.Asset<WishAhead>("furniture_ahead").Ahead.ToList();
        // A payday of 0 means that no level is named at all: with 300 coins the 200 can be paid
        // already. With 199 the win of level 12 is enough, with none it takes level 13 as well.
        Assert.Equal(payday > 0 ? [payday] : [], ahead.ConvertAll(one => one.Level));
    }

    /// Coins, a new day and other pages change nothing.
    [Theory, InlineData(8), InlineData(12), InlineData(30), InlineData(47)]
    public void The_board_keeps_its_promise_until_that_level_is_won(int level)
    {
        var promised = (Picture: "", Level: 0);
        for (var next = level; next < level + 6; next++)
        {
            using var game = FreeHome(next);
            game.Driver.Run(1);
            var sign = game.Driver.Find("sign");
            var shown = (sign.Transform.Find("picture")!.GetComponent<Image>()!.Sprite!.Name,
                int.Parse(sign.GetComponentInChildren<Text>()!.Value.Split(' ')[1]));
            Assert.True(shown.Item2 >= next);
            // Below the promised level the picture and number must stay the same in each new game;
            // from that level on the sign may change. The first round compares nothing, as the
            // promise still has level 0.
            if (next < promised.Level) Assert.Equal(promised, shown);
            promised = shown;
            game.Driver.Game.AsGame(() => UserData.AddCoin(9000));
            game.Driver.Game.AsGame(() => Content.Asset<DailyRewards>("daily_rewards").Claim(1));
            game.Driver.Run(10);
            Assert.Equal($"Level {promised.Level}", sign.GetComponentInChildren<Text>()!.Value);
        }
    }

    [Theory]
    [InlineData(0, "carpet", 100)]
    [InlineData(2, "candles", 150)]
    [InlineData(6, "bed", 0)]
    public void The_way_to_the_rooms_shows_what_comes_next_and_its_price(int bought, string picture, int price)
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "30", ["user_current_coin"] = "1350", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true" });
        var rooms = Content.Asset<DecorContainer>("rooms");
        game.Driver.Game.AsGame(() =>
        {
            for (var i = 0; i < bought; i++) rooms.Buy(rooms.CurrentRoomData.Next!);
            // The purchases are made behind the button's back, so it is set up again to show the
            // item that is next now.
            game.Driver.Find<MenuButtonTaskArea>().SetUp();
        });
        var button = game.Driver.Find("build_button");
        Assert.EndsWith(picture, button.GetComponentsInChildren<Image>().Find(part => part.SceneObject.Name == "icon")!.Sprite!.Name);
        // A price of 0 stands for no price on the button: after six purchases the text
        // "<icon=coin> 0" must not appear.
        Assert.Equal(price > 0, button.GetComponentsInChildren<Text>().Exists(text => text.Value == $"<icon=coin> {price}"));
    }

    [Fact]
    public void At_most_three_badges_call_at_a_time_and_the_next_follows()
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "40", ["user_current_coin"] = "9000", ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true",
        });
        game.Driver.Run(2);
        var before = Seen();
        Assert.Equal(3, before.Length);
        Assert.Contains("wheel_button", before);
        // Restarting the clock of the free spin takes away the wheel's reason to call. Its badge
        // has to go, and another entry moves up, so that there are three again.
        Content.Asset<FreeClock>("free_spin").Restart();
        game.Driver.Run(1.5f);
        Assert.Equal(3, Seen().Length);
        Assert.DoesNotContain("wheel_button", Seen());

        // A badge counts only while its image is enabled and not fully transparent, because a
        // hidden one may still be among the entry's children.
        string[] Seen() => [.. game.Driver.Game.Scenes.FindAll<HomeEntry>()
            .Where(entry => EditorUtil.GetAllChildren(entry.SceneObject).Exists(part =>
                part.Name == "badge" && part.GetComponent<Image>() is { IsActiveAndEnabled: true, Alpha: > 0 }))
            .Select(entry => entry.SceneObject.Name)];
    }
}
