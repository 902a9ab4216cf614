/*
 * Runs story levels through their cut scenes, replays and endings, and checks that exactly the
 * wanted level is left in play. Most tests let the story come to a certain moment, raise
 * "replay_level" there, and then look for things of the old try that still act. Objects are found
 * again after a replay, since those of the old board may be gone. Where a level has to be won,
 * ProofPlayer makes the moves that its LevelProof holds.
 */
using System.Linq;

namespace Lavafall.Game.Tests.Levels;

/// Levels in which something happens: the scene before them, and another try in the middle of it all.
public sealed class StoryLevelTests
{
    const int StormRoad = 25, AfterAFilm = 61, Armour = 39;

    [Theory, InlineData(StormRoad, true), InlineData(StormRoad, false), InlineData(AfterAFilm, true), InlineData(AfterAFilm, false)]
    public void A_cut_scene_leads_into_the_level_also_when_it_is_skipped(int level, bool isSkipped)
    {
        using var game = new TestGame(level);
        var player = game.Driver;
        var scene = player.Find<CutSceneController>();
        var levels = 0;
        // Counted from before the first frame the test runs, so the building of the level after
        // the scene is counted as well.
        Content.Asset<ScriptableEventNoParam>("recreate_level").OnRaised += () => levels++;
        player.Run(1);
        Assert.True(scene.IsPlaying);
        Assert.Null(player.Game.Scenes.FindFirst<LevelRoot>());
        if (isSkipped) player.Tap(player.Find("skip"));
        else player.Run(7.5f);
        player.Run(1);
        Assert.False(scene.IsPlaying);
        Assert.True(player.Find<InputManager>().CanTouch);
        Assert.Equal(ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
        // Ten more seconds, in which a scene that was skipped but still ran to its end would build
        // the level a second time.
        player.Run(10);
        Assert.Equal(1, levels);
    }

    /// The king hasn't come to the second board yet.
    [Fact]
    public void A_new_try_on_the_road_begins_at_its_beginning()
    {
        using var game = new TestGame(level: StormRoad);
        var player = game.Driver;
        player.Game.AsGame(player.Find<CutSceneController>().Skip);
        player.Run(4);
        var view = Camera.Main!.Transform.Position.X;
        player.Tap(player.Find("bombPin"));
        player.Run(2);
        player.Tap(player.Find("firstFence"));
        player.Run(1.5f);
        // The view must have moved on first, or its return after the replay would prove nothing.
        Assert.NotEqual(view, Camera.Main.Transform.Position.X, 0.1f);
        var storm = player.Find<Tornado>().Transform.Position.X;
        TestGame.Raise("replay_level");
        player.Run(0.5f);
        Assert.Equal(view, Camera.Main.Transform.Position.X, 0.1f);
        // The storm moves to the right, so being left of its old place means that it has begun
        // anew.
        Assert.True(player.Find<Tornado>().Transform.Position.X < storm);
    }

    /// While the first board slides away, and the second one in.
    [Theory, InlineData(2.2f), InlineData(3.5f)]
    public void A_new_try_between_two_boards_shows_only_the_second(float seconds)
    {
        using var game = new TestGame(level: Armour);
        var player = game.Driver;
        // A finished task just gives the variable a value. AsGame has to put the real one in its
        // place before RunUntil looks, or the wait would end at once.
        var armed = Task.CompletedTask;
        // The first three moves of the winning proof are those of the first board.
        player.Game.AsGame(() => armed = ProofPlayer.Play([.. player.Find<LevelProof>().Win.Take(3)]));
        player.RunUntil(() => armed.IsCompleted, "the pins of the first board are out");
        player.Run(seconds);
        TestGame.Raise("replay_level");
        player.Run(5);
        Assert.Null(player.Game.Scenes.FindObject("platePin"));
        Assert.NotNull(player.Game.Scenes.FindObject("helmetPin"));
    }

    [Fact]
    public void Who_tries_the_jail_again_need_not_watch_how_the_king_came_there()
    {
        using var game = new TestGame(level: 21);
        var player = game.Driver;
        player.Run(2);
        // After two seconds the way to the jail is still being shown, so the jail's pin isn't
        // there. After the replay 1.8 seconds are enough for it.
        Assert.Null(player.Game.Scenes.FindObject("lavaPin"));
        TestGame.Raise("replay_level");
        player.Run(1.8f);
        Assert.NotNull(player.Game.Scenes.FindObject("lavaPin"));
        Assert.Null(player.Game.Scenes.FindObject("thief"));
    }

    [Fact]
    public void A_click_hurries_the_way_to_the_jail()
    {
        using var game = new TestGame(level: 21);
        var player = game.Driver;
        player.Run(0.5f);
        player.Tap(new Vector2(0, 5));
        player.Run(3.5f);
        Assert.NotNull(player.Game.Scenes.FindObject("lavaPin"));
    }

    /// Each of them kills the king sooner than the two tries together take.
    [Theory, InlineData(51, 9), InlineData(85, 16), InlineData(87, 8)]
    public void A_killer_of_the_last_try_spares_the_new_one(int level, float seconds)
    {
        using var game = new TestGame(level);
        var player = game.Driver;
        // Not each of these levels has a cut scene, and one that isn't playing needs no skip.
        if (player.Find<CutSceneController>() is { IsPlaying: true } scene) player.Game.AsGame(scene.Skip);
        player.Run(2);
        TestGame.Raise("hide_tutorial");
        player.Run(seconds);
        TestGame.Raise("replay_level");
        player.Run(1);
        TestGame.Raise("hide_tutorial");
        // With level 51 the old try gets 9 seconds and the new one 1 + 9. A killer that kept its
        // old clock would strike before the end, and the state would no longer be LEVEL_PLAY.
        player.Run(seconds);
        Assert.Equal(ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
    }

    /// In the middle of the jaws, the charge, the chase, the dragon's way, the lava and the last gate: nothing of the old try
    /// acts in the new one.
    [Theory, InlineData(53, 15), InlineData(65, 4), InlineData(69, 12), InlineData(73, 8), InlineData(77, 9), InlineData(81, 31), InlineData(89, 4)]
    public void A_new_try_in_the_middle_of_a_story_can_be_won(int level, float seconds)
    {
        using var game = new TestGame(level);
        var player = game.Driver;
        if (player.Find<CutSceneController>() is { IsPlaying: true } scene) player.Game.AsGame(scene.Skip);
        // Here the story needs the fence pulled before it gets going; in the other levels time
        // alone brings it to its middle.
        if (level == 65)
        {
            player.Run(2);
            player.Tap(player.Find("fence"));
        }
        player.Run(seconds);
        TestGame.Raise("replay_level");
        // Hardly any time passes, so whatever is left of the old try would still meet the winning
        // moves.
        player.Run(0.1f);
        // The proof is looked up when the moves begin, so it belongs to the new level and not to
        // the replaced one.
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(player, () => ProofPlayer.Play(player.Find<LevelProof>().Win)));
    }

    /// His time is up, and he has broken the gate.
    [Fact]
    public void A_win_ends_the_werewolfs_charge()
    {
        using var game = new TestGame(level: 81);
        var player = game.Driver;
        TestGame.Raise("user_start_play");
        player.RunUntil(() => player.Game.Scenes.FindFirst<DoorLevelWerewolfCreative>() == null, "the gate is broken");
        TestGame.Raise("win_level");
        // Time enough for a charge that goes on to reach the king and turn the win into a loss.
        player.Run(10);
        Assert.Equal(ELevelState.LEVEL_WIN, player.Find<LevelRoot>().State);
        Assert.Null(player.Game.Scenes.FindObject("lose"));
    }

    [Fact]
    public void A_dialogue_is_typed_completed_and_closed_with_one_operation()
    {
        using var game = new TestGame(scene: "stage");
        var player = game.Driver;
        var canvas = new SceneObject("canvas", isInterface: true);
        canvas.AddComponent<Canvas>();
        var box = Content.Template("dialogue_box")!.Copy(canvas.Transform).GetComponent<DialogueCutscene>()!;
        // Inactive ones are searched too, so the text is found whether or not the box is showing.
        var words = box.SceneObject.GetComponentsInChildren<Text>(includeInactive: true)[0];
        Advance();
        Assert.False(box.SceneObject.ActiveSelf);                   // nobody has said anything yet
        box.SetUpData(["Who is there?", "Nobody."]);
        Advance();
        // Long enough to begin typing, too short for the whole sentence. The next step completes
        // it, and the one after that goes on to the second paragraph.
        player.Run(0.1f);
        Assert.NotEqual("Who is there?", words.Value);
        Advance();
        Assert.Equal("Who is there?", words.Value);
        Advance();
        player.Run(2);
        Assert.StartsWith("Nobody.", words.Value, StringComparison.Ordinal);
        // The last paragraph is fully typed by now, so the same call closes the box.
        Advance();
        Assert.False(box.SceneObject.ActiveSelf);

        void Advance() => player.Game.AsGame(box.DisplayNextParagraph);
    }
}
