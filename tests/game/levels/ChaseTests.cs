/*
 * Checks the countdown of a chase and the way of a chased enemy out of the scene. Two tests play a
 * real level: they skip the cutscene, close the explanation and raise "user_start_play", which
 * sets the count going. The third builds a floor of its own and starts the run with
 * OnFinishTransitionLevel.
 */
namespace Lavafall.Game.Tests.Levels;

/// Those who are chased out of a level, and an enemy at its gate.
public sealed class ChaseTests
{
    const int WhoKnocks = 43;

    [Fact]
    public void The_count_waits_for_the_player_and_ends_with_the_level()
    {
        using var game = new TestGame(level: WhoKnocks);
        var player = game.Driver;
        player.Game.AsGame(player.Find<CutSceneController>().Skip);
        player.Run(5);
        Assert.Equal("10", Seconds());
        player.Tap(player.Find("gotIt"));
        player.Run(3);
        Assert.Equal("10", Seconds());
        TestGame.Raise("user_start_play");
        player.Run(3);
        Assert.Equal("7", Seconds());
        TestGame.Raise("lose_level");
        // Twelve seconds are more than the seven that are left, so a count that ran on would have
        // come to its end and taken the gate with it.
        player.Run(12);
        Assert.Equal("7", Seconds());
        Assert.NotNull(player.Game.Scenes.FindFirst<EntranceSlidingGate>());
    }

    [Fact]
    public void A_new_try_begins_with_all_its_time_and_a_whole_gate()
    {
        using var game = new TestGame(level: WhoKnocks);
        var player = game.Driver;
        player.Game.AsGame(player.Find<CutSceneController>().Skip);
        player.Run(5);
        player.Tap(player.Find("gotIt"));
        TestGame.Raise("user_start_play");
        // The ten seconds have to run out first. With the gate gone and the camera moved aside,
        // the replay has something to bring back.
        player.Run(12);
        Assert.Null(player.Game.Scenes.FindFirst<EntranceSlidingGate>());
        Assert.NotEqual(0, Camera.Main!.Transform.Position.X, 0.1f);
        TestGame.Raise("replay_level");
        player.Run(2);
        Assert.NotNull(player.Game.Scenes.FindFirst<EntranceSlidingGate>());
        Assert.Equal("10", Seconds());
        Assert.Equal(0, Camera.Main.Transform.Position.X, 0.01f);
    }

    [Fact]
    public void Who_is_chased_runs_out_and_the_gate_closes_behind_him()
    {
        using var game = new TestGame(scene: "stage");
        var closed = 0;
        EnemyChaseController.closeExitGateEvent += () => closed++;
        TestGame.Build(new(0, -1), new(30, 1));
        var chased = TestGame.Put("butcher", new(2, -0.4f));
        var all = new SceneObject("chased");
        chased.Transform.Parent = all.Transform;
        all.AddComponent<EnemyChaseController>();
        game.Driver.Run(0.1f);
        game.Driver.Game.AsGame(() => EventDispatcher.Dispatch(EventDispatcherName.OnFinishTransitionLevel));
        game.Driver.Run(1.9f);
        // The gate must close once, between 1.9 and 2.9 seconds after the event, and the enemy is
        // removed at the latest two seconds later.
        Assert.Equal(0, closed);
        game.Driver.Run(1);
        Assert.Equal(1, closed);
        Assert.True(chased.Transform.Position.X > 4);
        game.Driver.Run(2);
        Assert.True(chased.IsMissing());
    }

    /// <summary>
    /// The count is taken from the first text below LevelEnemyChase, inactive ones included, so it
    /// has to stay the first.
    /// </summary>
    static string Seconds() =>
        Runtime.Current.Scenes.FindFirst<LevelEnemyChase>()!.SceneObject.GetComponentsInChildren<Text>(true)[0].Value;
}
