/*
 * Puts single templates on an empty stage and watches them over time. Steered heroes get their
 * orders through Controls, which calls PlayerMovementController inside the running game; an order
 * acts only as far as game.Driver then runs frames. The countdown and the run-in are driven by
 * level events and by removing the sample instead. Timing is the point of many of these tests, so
 * the length of a run before or after an order belongs to what is tested.
 */
namespace Lavafall.Game.Tests.Characters;

/// Heroes on their way in and out, those whom the player steers, and the countdown of a poisoned one.
public sealed class HeroWayTests : IDisposable
{
    readonly TestGame game = new(scene: "stage");

    public void Dispose() => game.Dispose();

    /// Ten hits of ten, and no more than one death.
    [Fact]
    public void The_bat_wins_the_brawl()
    {
        var inspector = Put("brawl_inspector", 0).GetComponent<InspectorLevelEndless>()!;
        var enemy = Put("brawler", 2);
        // Nine swings can land nine hits at most, one fewer than he needs, so the enemy must still
        // have health.
        for (var swing = 0; swing < 9; swing++) Swing();
        Assert.True(enemy.GetComponent<EnemyLevelEndless>()!.Stat.HP > 0);
        // Seventeen swings in all leave room beyond the tenth hit, and those after his death must
        // do no harm either.
        for (var swing = 0; swing < 8; swing++) Swing();
        Assert.Equal((false, true), (enemy.ActiveSelf, inspector.GetStat().HP > 0));

        void Swing()
        {
            // He is set back to 2 before each swing, so that neither his own steps nor a push from
            // the last blow changes the distance.
            enemy.Transform.Position = new(2, 0, 0);
            Controls.Press();
            game.Driver.Run(1);
        }
    }

    [Fact]
    public void Who_is_told_to_turn_during_a_blow_turns_after_it()
    {
        var inspector = Put("brawl_inspector", 0).GetComponent<InspectorLevelEndless>()!;
        Assert.True(inspector.IsRight);
        Controls.Press();
        // After 0.2 s the blow is still under way, which is when the order to turn has to arrive.
        game.Driver.Run(0.2f);
        Runtime.Current.AsGame(() => PlayerMovementController.Steer(-Vector2.UnitX));
        // The stick is released at once, so the later turn can only come from an order that was
        // remembered.
        Controls.LetGo();
        Assert.True(inspector.IsRight);
        game.Driver.Run(1);
        Assert.False(inspector.IsRight);
    }

    [Fact]
    public void Who_turns_while_he_is_hit_stays_turned()
    {
        var inspector = Put("brawl_inspector", 0).GetComponent<InspectorLevelEndless>()!;
        Put("brawler", 2);
        var health = inspector.GetStat().HP;
        // This stops on the very frame in which he loses health, so the order to turn falls into
        // his being hit. It gives up after 300 frames, five seconds.
        for (var frame = 0; frame < 300 && inspector.GetStat().HP == health; frame++) game.Driver.RunFrame();
        // Without this check a brawler who never struck would let the test pass without trying
        // anything.
        Assert.NotEqual(health, inspector.GetStat().HP);
        Runtime.Current.AsGame(() => PlayerMovementController.Steer(-Vector2.UnitX));
        Controls.LetGo();
        game.Driver.Run(0.5f);
        // Direction is held twice, in IsRight and in the sign of the scale, and the two must agree
        // once the hit is over.
        Assert.Equal((false, -1f), (inspector.IsRight, MathF.Sign(inspector.Transform.LocalScale.X)));
    }

    [Fact]
    public void The_explorer_goes_and_strikes_where_the_player_steers_him()
    {
        TestGame.Build(new(0, -0.5f), new(40, 1));
        var hero = Put("steered_explorer", 0);
        var enemy = Put("skeleton", 8).GetComponent<Character>()!;
        // The push is repeated before each of the 60 frames, as from a stick that is held for one
        // second.
        for (var frame = 0; frame < 60; frame++)
        {
            Controls.Push(EFourDirection.Right);
            game.Driver.RunFrame();
        }
        Controls.LetGo();
        game.Driver.Run(0.2f);
        // Rounding allows him to stand anywhere from 3.5 to 4.5, and "idle" shows that he stopped
        // when the stick was let go.
        Assert.Equal(("idle", 4f), (hero.GetComponentInChildren<SkeletalAnimation>()!.AnimationName, MathF.Round(hero.Transform.Position.X)));
        Controls.Press();
        game.Driver.Run(1.2f);
        Assert.Equal(ECharacterState.LOSE, enemy.State);
    }

    /// At once, and only one, however often he was told.
    [Theory]
    [InlineData("steered_explorer"), InlineData("brawl_inspector")]
    public void A_press_during_a_blow_counts_as_the_next_blow(string name)
    {
        var look = Put(name, 0).GetComponentInChildren<SkeletalAnimation>()!;
        game.Driver.Run(0.2f);
        var starts = new List<float>();
        var wasStriking = false;
        for (var frame = 0; frame < 180; frame++)
        {
            // The presses come at 0, 0.3 and 0.6 s. The first starts a blow, and the other two
            // together may add only one more.
            if (frame is 0 or 18 or 36) Controls.Press();
            game.Driver.RunFrame();
            var isStriking = look.AnimationName != "idle";
            // Only the change from idle to something else is a start. A second blow that first
            // shows idle's end at frame 42 is noted as 0.7 s, inside the range below.
            if (isStriking && !wasStriking) starts.Add(frame / 60f);
            wasStriking = isStriking;
        }
        Assert.Equal(2, starts.Count);
        Assert.InRange(starts[1], 0.6f, 0.9f);
    }

    [Fact]
    public void The_dead_don_t_strike()
    {
        var hero = Put("steered_explorer", 0).GetComponent<PlayerLevelPlatformer>()!;
        hero.Lose(ECharacterDieReason.Kill);
        Controls.Press();
        // Both the press before it and this fall come after his death, and neither may replace the
        // animation of dying.
        hero.Fall();
        game.Driver.Run(0.1f);
        Assert.Equal("die-attack", hero.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.AnimationName);
    }

    /// Also when its hints go on after the win.
    [Theory]
    [InlineData(false, 1), InlineData(true, 0)]
    public void The_countdown_loses_the_level_unless_it_is_won(bool isWon, int losses)
    {
        var lost = 0;
        Content.Asset<Orvane.ScriptableEventNoParam>("lose_level").OnRaised += () => lost++;
        Put("countdown_bar", 0);
        game.Driver.Run(0.1f);
        // The bar has had 0.1 s to set itself up before it hears that the way in is over.
        game.Driver.Game.AsGame(() => EventDispatcher.Dispatch(EventDispatcherName.OnFinishTransitionLevel));
        game.Driver.Run(10);
        if (isWon)
        {
            TestGame.Raise("win_level");
            // The hints let the health bar go on after the win, which must not bring the countdown
            // back to life.
            Hints.GoOn();
        }
        // Together with the ten seconds above, 45 s pass after the way in. That has to be enough
        // for the countdown to run out when nothing stops it.
        game.Driver.Run(35);
        Assert.Equal(losses, lost);
    }

    /// The next try finds the pins unlocked.
    [Fact]
    public void A_replay_on_the_heros_way_in_leaves_nothing_behind()
    {
        var isLocked = Content.Asset<Orvane.BoolVariable>("is_level_transition");
        var sample = Put("run_in", 0);
        game.Driver.Run(1);
        // The lock must be seen on first, or finding it off at the end would prove nothing.
        Assert.True(isLocked.Value);
        // He is removed halfway in, and the lock is read without another frame, so it has to be
        // released during the removal itself.
        sample.DestroyNow();
        Assert.False(isLocked.Value);
    }

    [Fact]
    public void After_his_win_the_explorer_steps_over_what_is_low_and_stops_at_the_gate()
    {
        var hero = Put("walk_off", 0).GetComponentInChildren<PlayerLevelHome>()!;
        game.Driver.Run(10);
        // The range is the place in front of the gate: short of it he was held up by something
        // low, past it he walked through.
        Assert.InRange(hero.Transform.Position.X, 3.5f, 4.2f);
        Assert.Equal("wave", hero.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.AnimationName);
    }

    static SceneObject Put(string template, float x) => TestGame.Put(template, new(x, 0));

    static class Controls
    {
        internal static void Press() => Runtime.Current.AsGame(PlayerMovementController.OnAttackButtonPressed);
        internal static void LetGo() => Runtime.Current.AsGame(PlayerMovementController.Stop);
        internal static void Push(EFourDirection way) => Runtime.Current.AsGame(() => PlayerMovementController.Steer(way, 0, 1));
    }

    /// <summary>
    /// Deriving from the tutorial lets GoOn call its PauseHealthBar as an inherited member.
    /// </summary>
    sealed class Hints : PoisonLevelTutorial
    {
        internal static void GoOn() => Runtime.Current.AsGame(() => PauseHealthBar(false));
    }
}
