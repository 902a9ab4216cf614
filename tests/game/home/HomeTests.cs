/*
 * Checks how home decides what opens, and when: wishes wait for their turn, news comes one at a
 * time, and hands point the way for newcomers. Do runs an action inside the game and then one
 * second more, so each step has settled before the next begins. Levels are set through the shared
 * current_level_index, and raising change_scene with "menu" makes a new visit home. Several tests
 * delete saved keys first, so that a notice counts as not yet given.
 */
using System.Linq;

namespace Lavafall.Game.Tests;

/// What home does for the features that hang in it.
public sealed class HomeTests : IDisposable
{
    const string Popup = "LifeShopPopup";

    readonly TestGame game = new(saved: new() { ["current_level_index"] = "1" });
    readonly Home home = Content.Asset<Home>("home");

    public void Dispose() => game.Dispose();

    static PopupContainer Popups => PopupContainer.Main;

    void Do(Action action)
    {
        game.Driver.Game.AsGame(action);
        game.Driver.Run(1);
    }

    void Close() => Do(() => Popups.Pop(playAnimation: true));

    [Fact]
    public void A_wish_waits_until_the_popup_has_closed_and_comes_before_what_is_due()
    {
        var chests = Content.Asset<ChestRewardDataSO>("chest_reward_data");
        Do(() => home.Show(Popup));
        // The second wish for the same popup meets the first still open, so it has to wait and
        // must not be lost or shown on top.
        Do(() => home.Show(Popup));
        Do(() => chests.Add(new("room", 100, IsAds: false)));
        // Each opening has its own key. By it the second popup can be told from the first, though
        // both are of the same type.
        var first = Assert.Single(Popups.Popups).Key;
        Close();
        var (second, popup) = Assert.Single(Popups.Popups);
        Assert.NotEqual(first, second);
        Assert.IsType<LifeShopPopup>(popup);
        Close();
        Assert.IsType<ChestRewardPopup>(Assert.Single(Popups.Popups).Value);
        // Wished for while a popup is open, the level has to wait as well; it starts only after
        // the Close below.
        Do(() => home.Play("popup_mission"));
        Assert.False(Content.Asset<BoolVariable>("is_in_gameplay_scene").Value);
        Close();
        game.Driver.RunUntil(() => Content.Asset<BoolVariable>("is_in_gameplay_scene").Value, "the level is there");
    }

    [Fact]
    public void A_popup_that_can_not_be_opened_leaves_home_alive()
    {
        Do(() => home.Show("no_such_popup"));
        game.Forgive("");
        // The wish that failed must not hold up those after it.
        Do(() => home.Show(Popup));
        Assert.Single(Popups.Popups);
    }

    [Fact]
    public void The_hand_points_at_buttons_that_work_and_goes_with_the_tap()
    {
        var guide = Content.Make("button_tutorial", Popups.Transform.Parent).GetComponent<ButtonTutorial>()!;
        var button = Content.Make("button_green", Popups.Transform).GetComponent<Button>()!;
        game.Driver.Run(0.1f);
        // A hand that points at a button which does nothing would mislead, so the guide has to
        // stay hidden.
        button.Interactable = false;
        PointAtIt();
        Assert.False(guide.IsShown);
        button.Interactable = true;
        PointAtIt();
        Assert.True(guide.IsShown);
        Do(() => button.Click());
        Assert.False(guide.IsShown);
        // The guide has to leave the button as it was, without a Canvas of its own.
        Assert.Null(button.GetComponent<Canvas>());

        // A tap on something else does what it means there
        var other = Content.Make("button_green", Popups.Transform).GetComponent<Button>()!;
        var taps = 0;
        other.OnClick.Add(() => taps++);
        // Both buttons were made in the same place. Moving the first away makes sure that the tap
        // hits only the other.
        button.Transform.Position += new Vector3(0, 3, 0);
        PointAtIt();
        game.Driver.Tap(other.SceneObject);
        // The tap both ends the hand and counts once on the button that it hit.
        Assert.Equal((false, 1), (guide.IsShown, taps));

        void PointAtIt() =>
            Do(() => guide.ShowButtonTutorial(button, button.SceneObject, Content.Asset<LocaleText>("text_guide_rooms")));
    }

    /// What opens by itself on a visit, in a game in which everything has landed. Two visits on the same day.
    [Theory]
    [InlineData(2, "")]
    [InlineData(3, "gift")]
    [InlineData(14, "gift")]
    [InlineData(15, "gift tower")]
    [InlineData(20, "gift tower")]
    [InlineData(201, "solved gift tower")]
    public void One_thing_at_most_opens_by_itself(int level, string inOrder)
    {
        (string News, string Popup, string Name)[] all = [("news_tower", "new_feature_popup", "tower"),
            ("news_daily_gift", "no_internet_popup", "gift"), ("news_mission", "question_popup", "mission"),
            ("news_all_solved", "update_popup", "solved")];
        // Gives each piece of news a different existing popup, so that the id of what has opened
        // tells which news it was.
        foreach (var one in all) Content.Asset<News>(one.News).popup = one.Popup;
        Data.DeleteKey("daily_show_time");
        Data.DeleteKey("chess_towerkeyIsFirstOpen");
        var index = Content.Asset<IntVariable>("current_level_index");
        // Starts two below the level, 13 for level 15, and lets NextLevel.Advance take the index
        // on from there.
        index.Value = level - 2;
        NextLevel.Advance(index, Content.Asset<LevelSetting>("normal_levels").TotalLevel);
        var seen = new List<string>();
        // Five visits are more than there are pieces of news, so what is held back for a later
        // visit shows up too, and a repeated one would spoil the order.
        for (var visit = 0; visit < 5; visit++)
        {
            Do(() => Content.Asset<ScriptableEventString>("change_scene").Raise("menu"));
            game.Driver.Run(1);
            Assert.InRange(Popups.Popups.Count, 0, 1);
            foreach (var popup in Popups.Popups.Values)
                seen.Add(Array.Find(all, one => one.Popup == popup.Id).Name);
        }
        Assert.Equal(inOrder, string.Join(' ', seen));
    }

    [Fact]
    public void Whoever_was_offered_a_contest_wins_five_levels_before_the_next_offer()
    {
        Data.DeleteKey("chess_towerkeyIsFirstOpen");
        var (news, index) = (Content.Asset<NewsInOrder>("news"), Content.Asset<IntVariable>("current_level_index"));
        index.Value = 30;
        var tower = news.AtHome(greets: true)!;
        Assert.Equal("news_tower", tower.Name);
        // Noting the offer at index 30 starts the count of levels. At 34 only four are won, so
        // even a mission that has just begun is held back; at 35 the five are full.
        Do(() => news.NoteToldAtHome(tower));
        index.Value = 34;
        Content.Asset<MissionContainer>("missions").ResetNewEvent();
        Assert.Null(news.AtHome(greets: true));
        index.Value = 35;
        Assert.Equal("news_mission", news.AtHome(greets: true)?.Name);
    }

    [Theory]
    [InlineData(3, 1000, false, false)]
    [InlineData(4, 0, true, false)]
    [InlineData(7, 1000, false, false)]
    [InlineData(8, 0, false, false)]
    [InlineData(8, 1000, false, true)]
    public void A_hand_shows_the_way_to_the_rooms(int level, int coins, bool isFirst, bool isGuide)
    {
        // Levels count from one and the index from zero.
        Content.Asset<IntVariable>("current_level_index").Value = level - 1;
        UserData.AddCoin(coins);
        Do(() => Content.Asset<ScriptableEventString>("change_scene").Raise("menu"));
        game.Driver.Run(1);
        // Level 4 has the first hand even without coins. Level 8 has the guide, but only for a
        // player who has coins to spend.
        Assert.Equal((isFirst, isGuide), (FirstHand.ActiveSelf, game.Driver.Find<ButtonTutorial>().IsShown));
        if (!isFirst && !isGuide) return;
        // The tap that the hand asked for takes away either kind of hand, and the rooms are the
        // one popup that opens.
        game.Driver.Tap(game.Driver.Find("build_button"));
        game.Driver.Run(1);
        Assert.Equal((false, false), (FirstHand.ActiveSelf, game.Driver.Find<ButtonTutorial>().IsShown));
        Assert.Single(Popups.Popups);
    }

    /// What either scene makes goes with it.
    [Fact]
    public void Twenty_visits_leave_nothing_behind()
    {
        // The first two visits load what is kept on purpose. Only then are the objects counted,
        // and eighteen more visits must add nothing.
        Visit(2);
        var objects = game.Objects();
        Visit(18);
        game.AssertNothingIsLeft(objects);

        void Visit(int times)
        {
            // Each round ends in the menu, so both counts are taken in the same scene.
            for (var i = 0; i < times; i++)
                foreach (var scene in (string[])["gameplay", "menu"])
                {
                    Do(() => Content.Asset<ScriptableEventString>("change_scene").Raise(scene));
                    game.Driver.Run(1);
                }
        }
    }

    /// <summary>
    /// Looked up at each use, as a change of scene replaces the object.
    /// </summary>
    SceneObject FirstHand => game.Driver.Find<Tutorial>().Transform.Find("hand")!.SceneObject;
}
