/*
 * Follows a mission from its announcement through the filling bar and its prizes to its end, in a
 * test game that starts from saved values. Tests add steps with AddTarget on the MissionContainer,
 * let game time pass with the driver, and compare the bar, the mission popup and the player's
 * coins. The steps count at once, while the bar catches up later and pays as it does so;
 * IsUpdateProgress tells that it has caught up. A mission lasts three days, so tests end one by
 * moving Calendar.Now three days and a minute ahead. WithMission starts a game whose mission is
 * running and already explained.
 */
using System.Text.Json;

namespace Lavafall.Game.Tests;

public sealed class MissionTests
{
    /// Who has made steps already needs no explanation.
    [Theory, InlineData(0, true), InlineData(1, false)]
    public void A_mission_explains_itself_once_and_before_its_first_step(int steps, bool isExplained)
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "24" });
        game.Driver.Run(1);
        // Removes whatever popup the start has brought up, so that the setting popup opened next
        // is the only one.
        Close();
        game.Show("setting_popup");                                     // the bar at home is silent meanwhile
        var missions = Content.Asset<MissionContainer>("missions");
        // The new mission has to exist before steps are added, since AddTarget is given the kind
        // that is current at that moment.
        missions.ResetNewEvent();
        missions.AddTarget(missions.TypeMissionCurrent, steps);
        var news = Content.Asset<News>("news_mission");
        Assert.Equal(isExplained, news.IsDue);
        Close();
        // The accept button belongs to the explanation. It may appear on the first opening only,
        // and not at all when a step was made before.
        foreach (var isFirst in (bool[])[true, false])
        {
            game.Show("MissionPopup");
            Assert.Equal(isExplained && isFirst, game.Driver.Game.Scenes.FindObject("accept") != null);
            Close();
        }

        // Another one of a kind that has spoken up already
        for (var kind = 0; kind < 3; kind++)
        {
            Data.Save("missionskeyTypeMissionCurrent", (ETypeMission)kind);
            news.NoteTold();
        }
        missions.ResetNewEvent();
        Assert.False(news.IsDue);

        void Close()
        {
            game.Driver.Game.AsGame(() => PopupContainer.Main.Pop(playAnimation: false));
            game.Driver.Run(1);
        }
    }

    /// It asks for something else than the last one, and the gift has greeted him.
    [Fact]
    public void The_bar_says_once_what_a_new_mission_asks_for_and_its_button_leads_to_the_attack()
    {
        using var game = WithMission();
        game.Driver.Run(1);
        var missions = Content.Asset<MissionContainer>("missions");
        // WithMission starts with an explained mission. Clearing both marks and changing the kind
        // makes it look like a new one that the bar has yet to announce.
        foreach (var key in (string[])["IsShowInfo", "IsAnnounced"]) Data.Save($"missionskey{key}", false);
        Data.Save("missionskeyTypeMissionCurrent", ETypeMission.PointKingdom);
        game.Driver.RunUntil(() => missions.IsAnnounced, "the bar speaks", 30);
        Assert.True(AnswerBubble.IsShown);
        // The words of the bar count as the telling, so the news must not bring the same mission
        // up again.
        Assert.False(Content.Asset<News>("news_mission").IsDue);
        game.Tap("mission_bar", 1);
        game.Tap("accept", 1);
        // The path for a PointKingdom mission goes from the bar to the popup, and its button there
        // has to end in the village attack.
        game.Tap("play", 3);
        Assert.True(game.Driver.Find<VillageAttackView>().IsActiveAndEnabled);
    }

    /// What the bar was still counting belongs to the last one.
    [Fact]
    public void A_new_mission_begins_empty_also_while_the_bar_is_filling()
    {
        using var game = WithMission();
        var missions = Content.Asset<MissionContainer>("missions");
        game.Driver.Run(1);
        missions.AddTarget(missions.TypeMissionCurrent, 4);
        game.Driver.Game.AsGame(game.Driver.Find<MissionProgressUI>().CheckRewardMissionAndSetUp);
        string Shown() => game.Driver.Find("mission_bar").Transform.Find("track/text")!.GetComponent<Text>()!.Value!;
        // Catches the bar halfway from 0 to 4. Waiting for the full count would leave nothing
        // running that could write an old number over the new mission.
        game.Driver.RunUntil(() => Shown()[0] == '2', "it fills");
        game.Driver.Game.AsGame(missions.ResetNewEvent);
        game.Driver.Run(1);
        Assert.StartsWith("0/", Shown(), StringComparison.Ordinal);
    }

    /// It goes with its last prize, as soon as the player comes home again, and comes back with the next mission.
    [Fact]
    public void Nothing_asks_for_steps_when_all_prizes_are_won()
    {
        using var game = WithMission();
        var missions = Content.Asset<MissionContainer>("missions");
        game.Driver.Run(1);
        // Far more steps than all levels need together, so every prize is won at once.
        missions.AddTarget(missions.TypeMissionCurrent, 1000);
        game.Driver.RunUntil(() => missions.IsUpdateProgress, "the bar pays", 10);
        // The bar must outlast its last payment and leave only with the next arrival at home,
        // which the raised scene change brings about.
        Assert.True(IsThere());
        // The mission was started just before the test, so nearly all of its 72 hours remain. The
        // range allows for the hour that has already begun.
        Assert.InRange(missions.HoursLeft, 71, 72);
        game.Driver.Game.AsGame(() => Content.Asset<ScriptableEventString>("change_scene").Raise("menu"));
        game.Driver.Run(3);
        Assert.False(IsThere());
        Calendar.Now = Calendar.Now.AddDays(3).AddMinutes(1);
        game.Driver.Run(3);
        Assert.True(IsThere());
        Assert.Equal(0, missions.HoursLeft);

        bool IsThere() => game.Driver.Game.Scenes.FindObject("mission_bar") != null;
    }

    [Fact]
    public void Its_end_is_told_also_to_who_has_won_no_prize_but_not_to_who_has_done_nothing()
    {
        using var game = WithMission();
        var missions = Content.Asset<MissionContainer>("missions");
        foreach (var steps in (int[])[0, 1])
        {
            missions.ResetNewEvent();
            missions.AddTarget(missions.TypeMissionCurrent, steps);
            Calendar.Now = Calendar.Now.AddDays(3).AddMinutes(1);
            // Follow is called directly because the game is not run here. It notices that the time
            // is over and leaves a result only if at least one step was made, even though one step
            // wins no prize.
            missions.Follow();
            Assert.Equal(steps > 0, missions.HasResult);
        }
    }

    /// The game is closed between.
    [Fact]
    public void What_the_bar_has_not_paid_comes_when_the_player_hears_of_the_end()
    {
        Dictionary<string, string> saved;
        using (var game = WithMission())
        {
            game.Driver.Run(1);
            var missions = Content.Asset<MissionContainer>("missions");
            missions.AddTarget(missions.TypeMissionCurrent, 7);
            Calendar.Now = Calendar.Now.AddDays(3).AddMinutes(1);
            missions.Follow();
            // The result is waiting while the coins are still 0, because the bar had no time to
            // pay for the 7 steps. The state is taken from disk at this point, so the debt has to
            // survive in the saved values.
            Assert.Equal((true, 0), (missions.HasResult, UserData.GetCurrentCoin()));
            saved = game.OnDisk();
        }
        using var next = new TestGame(saved: saved);
        next.Driver.Run(3);
        // Seven steps complete the first level, which needs 5 and is worth 50 coins. The row must
        // name this sum and the balance must hold it exactly once.
        Assert.Equal("+50", next.Driver.Find<EndedEventRow>().Transform.Find("words/prize/coin")!.GetComponent<Text>()!.Value);
        Assert.Equal(50, UserData.GetCurrentCoin());
    }

    /// Home asks what is due whenever a popup has closed, whatever page is there.
    [Fact]
    public void The_bar_waits_with_its_news_until_it_is_seen()
    {
        using var game = WithMission();
        var missions = Content.Asset<MissionContainer>("missions");
        game.Driver.Run(1);
        game.Tap("adventure_tab");
        missions.AddTarget(missions.TypeMissionCurrent, 4);
        // Closing a popup makes home ask what is due, but the adventure page is in front. The bar
        // must not count its 4 steps as shown there.
        ShowAndClose();
        Assert.False(missions.IsUpdateProgress);
        game.Tap("castle_tab");
        // The same trigger with the castle in view. Now the bar may count, and 4 steps leave it
        // just short of the 5 that the first level needs.
        ShowAndClose();
        game.Driver.Run(3);
        Assert.True(missions.IsUpdateProgress);
        Assert.StartsWith("4/", game.Driver.Find("mission_bar").Transform.Find("track/text")!.GetComponent<Text>()!.Value,
            StringComparison.Ordinal);

        void ShowAndClose()
        {
            game.Show("setting_popup");
            game.Driver.Game.AsGame(game.Driver.Find<Orvane.UI.SettingView>().CloseByPlayer);
            game.Driver.Run(1);
        }
    }

    /// Who is in a hurry opens the page before the bar has counted on.
    [Fact]
    public void The_bar_and_its_page_say_the_same()
    {
        using var game = WithMission();
        game.Driver.Run(1);
        var (missions, coins) = (Content.Asset<MissionContainer>("missions"), UserData.GetCurrentCoin());
        missions.AddTarget(missions.TypeMissionCurrent, 7);
        game.Tap("mission_bar", 1);
        // The first level takes 5 of the 7 steps, so 2 of the next 4 are shown. The bar has to
        // jump there when the page opens, with the level marked as won but its coins still unpaid.
        Assert.Equal("2/4", game.Driver.Find("mission_bar").Transform.Find("track/text")!.GetComponent<Text>()!.Value);
        Assert.Contains(missions.ListMissionItemData, level => level.IsGetReward);
        Assert.Equal(coins, UserData.GetCurrentCoin());
        game.Driver.Game.AsGame(() => PopupContainer.Main.Pop(playAnimation: false));
        // Payment waits for the popup to close, because the player could not see the coins behind
        // it.
        game.Driver.RunUntil(() => UserData.GetCurrentCoin() == coins + 50, "the prize comes when he looks", 10);
    }

    /// Whatever the bar is about to show when he turns away.
    [Fact]
    public void A_prize_is_paid_when_the_player_sees_it()
    {
        using var game = WithMission();
        game.Driver.Run(1);
        var (missions, home) = (Content.Asset<MissionContainer>("missions"), Content.Asset<Home>("home"));
        var (coins, seen) = (UserData.GetCurrentCoin(), 0);
        // Adds up the coins that are visibly sent flying, which is the measure for what the
        // balance may hold.
        Content.Asset<ScriptableEventVfxMagnet>("fx_coin_spawn").OnRaised += (_, amount) => seen += amount;
        missions.AddTarget(missions.TypeMissionCurrent, 7);
        // Leaves home after 0, 0.3, 0.6 and so on up to 3.9 seconds, to interrupt the bar at many
        // points of its animation. After every interruption the balance must match the coins seen
        // so far, neither ahead nor behind.
        for (var seconds = 0f; seconds < 4; seconds += 0.3f)
        {
            game.Driver.RunUntil(() => home.IsCalm, "he is home", 10);
            game.Driver.Run(seconds);
            game.Driver.Game.AsGame(() => home.Show("kingdom_page"));
            game.Driver.Run(1);
            Assert.Equal(coins + seen, UserData.GetCurrentCoin());
            game.Driver.Game.AsGame(() => home.Show("home"));
        }
        game.Driver.Run(8);
        // However often it was interrupted, the prize of 50 is paid once and the bar reaches its
        // end.
        Assert.Equal((50, true), (seen, missions.IsUpdateProgress));
        // An animation broken off while the reward was enlarged or shrunk must not leave it at
        // that size.
        Assert.Equal(Vector3.One, game.Driver.Find<MissionProgressUI>().Transform.Find("reward")!.LocalScale);
    }

    /// At home, with a mission that has been explained.
    static TestGame WithMission() => new(saved: new()
    {
        ["current_level_index"] = "24", ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true",
        ["missionskeyStartTime"] = JsonSerializer.Serialize(DateTime.Now), ["missionskeyIsShowInfo"] = "true",
        ["is_rating_asked"] = "true",
    });
}
