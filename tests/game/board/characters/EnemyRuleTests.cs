/*
 * Covers rules that reach beyond a single fight: when a level counts as won, who waits, flees or
 * follows, and what special enemies do to others and to the board. EnemyRuleTests builds its
 * scenes from single templates on the stage with the king at 0. It raises event channels such as
 * "start_level" and "show_win" where a level would do so. GateBreakerTests needs a whole sample
 * scene instead, and drives it through the game's driver until the ogre reaches the gate.
 */
using System.Reflection;
using Death = Orvane.SceneFlow.ECharacterDieReason;

namespace Lavafall.Game.Tests.Characters;

public sealed class EnemyRuleTests : EnemyStage
{
    /// Of three enemies some die and some leave the fight.
    [Theory]
    [InlineData("ddd", 1)]
    [InlineData("dd", 0)]
    [InlineData("odd", 1)]
    [InlineData("ddo", 0)]              // leaving is no victory
    [InlineData("ddpd", 0)]             // nor is it with a dying princess
    public void The_last_death_wins(string ends, int wins)
    {
        var enemies = new[] { Meet<EnemyCharacter2>("ogre", -12), Meet<EnemyCharacter2>("archer", -15), Meet<EnemyCharacter2>("yeti", -18) };
        var princess = Put("princess", new(-21, 0)).GetComponent<Princess>()!;
        // The rule is made when the enemies and the princess are there, and before "start_level"
        // is raised.
        Content.Make("defeat_all");
        Channel("start_level").Raise();
        Run(0.6f);
        // The next enemy to end. Only 'd' and 'o' move it on, so in "ddpd" the princess dies
        // between the second and the third enemy and no index is skipped. There may be at most
        // three of these letters, as there are three enemies.
        var next = 0;
        foreach (var end in ends)
            if (end == 'p') princess.Lose(Death.Fire);
            else if (end == 'd') enemies[next++].Lose(Death.Fire);
            else enemies[next++].SetOutLevel();
        Run(0.2f);
        Assert.Equal(wins, Wins);
    }

    /// What leans on the pin would come down on him.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_victory_over_all_opens_the_kings_cell(bool isLeantOn)
    {
        Content.Make("defeat_all");
        // Turned by -90 the pin stands upright beside the king as the wall of his cell. The stone
        // at 2.2 lies against its far side.
        var bar = Put("pin", new(1.6f, 2.2f));
        bar.Transform.EulerAngles = new(0, 0, -90);
        if (isLeantOn) Put("stone", new(2.2f, 0.7f));
        Run(0.5f);
        Channel("show_win").Raise();
        Run(0.1f);
        Assert.Equal(!isLeantOn, bar.GetComponent<PinNormal>()!.IsMove);
    }

    [Fact]
    public void An_unarmed_enemy_waits_for_his_weapon()
    {
        var yeti = Meet<Yeti2>("unarmed_yeti", 4);
        Put("chest", new(5.5f, 0));
        Run(2);
        // After two seconds with only a chest near he must not have moved, to one decimal. The
        // club dropped over him then sets him going, and the king's death proves it.
        Assert.Equal(4, yeti.Transform.Position.X, 1);
        Put("club", new(4, 4));
        Run(5);
        Assert.Equal(ECharacterState.LOSE, King.State);
    }

    [Fact]
    public void When_one_killer_burns_the_other_runs_away()
    {
        var (burnt, other) = (Put("accused_viscount", new(-4, 0)), Put("accused_viscount", new(-2, 0)));
        burnt.GetComponent<ViscountLevelMurderCollision>()!.Lose(Death.Fire);
        Run(3);
        Assert.Equal(-4, burnt.Transform.Position.X, 0.1f);
        // A negative screen coordinate means past the left edge of the view, so he has run out of
        // sight and not just a few steps.
        Assert.True(Camera.Main!.WorldToScreen(other.Transform.Position2D).X < 0);
    }

    [Fact]
    public void A_portal_sends_one_after_the_other_when_there_is_room()
    {
        Put("werewolf_portal", new(-15, 0));
        Channel("start_level").Raise();
        Run(21);
        // Assert.Single proves that after 21 s still only one has come, and hands that wolf over.
        // Moving him 4 units away makes the room for which the second has been waiting.
        Assert.Single(Runtime.Current.Scenes.FindAll<Werewolf2>()).Transform.Position -= new Vector3(4, 0, 0);
        Run(0.5f);
        var wolves = Runtime.Current.Scenes.FindAll<Werewolf2>();
        Assert.Equal(2, wolves.Count);
        Assert.All(wolves, wolf => Assert.StartsWith("idle", Shown(wolf)));
    }

    [Fact]
    public void A_sentry_jumps_over_a_low_step_on_his_beat()
    {
        // The step is 0.6 high and lies from 11.7 to 12.3, across his beat from 9 to 16. Being
        // past 13 at the end means that he got over it.
        TestGame.Build(new(12, 0.3f), new(0.6f, 0.6f));
        var sentry = Put("skeleton", new(10, 0));
        var beat = sentry.AddComponent<EnemySentielAI>();
        // The fields are private, so they are set by reflection, and the names must match those in
        // the class letter for letter. A wrong one gives null and the test throws. The values are
        // boxed, so the numbers have to be written as floats.
        foreach (var (field, value) in new (string, object)[] { ("poistionXStart", 9f), ("positionXEnd", 16f), ("isStartIdle", false) })
            typeof(EnemySentielAI).GetField(field, BindingFlags.NonPublic | BindingFlags.Instance)!.SetValue(beat, value);
        Run(3);
        Assert.True(sentry.Transform.Position.X > 13);
    }

    [Fact]
    public void A_slime_swallows_its_friends_too()
    {
        var (slime, ogre) = (Meet<Slime2>("slime", 12), Meet<EnemyCharacter2>("ogre", 14));
        Run(3);
        Assert.True(ogre.IsDead && !ogre.SceneObject.ActiveSelf);
        Assert.False(slime.IsDead);
    }

    [Fact]
    public void A_dragons_breath_thaws_a_frozen_pin()
    {
        var pin = Put("ice_pin", new(-1, 2.2f));
        pin.Transform.EulerAngles = new(0, 0, -90);
        var dragon = Meet<Dragon2>("dragon", 4);
        // The breath is switched on by hand, so the thaw doesn't depend on when the dragon chooses
        // to attack.
        dragon.SceneObject.GetComponentInChildren<FireOfDragon>(true)!.SceneObject.SetActive(true);
        Run(2);
        Assert.True(pin.GetComponent<PinIce>()!.CanMove);
    }

    [Fact]
    public void A_slime_that_has_missed_tries_again()
    {
        var slime = Meet<Slime2>("slime", 2);
        // Steps by single frames, at most 300 or five seconds, so that the king can be moved away
        // just as the attack begins. The check that follows fails if no attack came.
        for (var wait = 0; wait < 300 && slime.State != ECharacterState.ATTACK; wait++) Run(1 / 60f);
        Assert.Equal(ECharacterState.ATTACK, slime.State);
        King.Transform.Position = new(-6, 0, 0);
        Run(1);
        // A slime that stayed in ATTACK after a miss would never strike again.
        Assert.NotEqual(ECharacterState.ATTACK, slime.State);
    }
}

public sealed class GateBreakerTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_ogre_breaks_the_gate_unless_he_dies_on_the_way(bool isLiving)
    {
        using var game = new TestGame(scene: "samples/ogre_at_the_gate");
        var player = game.Driver;
        var (ogre, gate) = (player.Find<EnemyCharacter2>(), player.Find<EntranceSlidingGate>());
        // Both rows go the same way up to here. He then dies with the attack prepared but the gate
        // still whole, or is left to finish it.
        player.RunUntil(() => ogre.State == ECharacterState.PREPARE_ATTACK, "he stands at the gate");
        if (!isLiving) player.Game.AsGame(() => ogre.Lose(Death.Fire));
        else
        {
            player.RunUntil(() => !gate.SceneObject.ActiveSelf, "the gate breaks");
            Assert.NotNull(player.Game.Scenes.FindFirst<Rubble>());
        }
        player.Run(8);
        // Eight seconds later the gate must be gone only if he lived, so a blow prepared by a dead
        // ogre may not break it after all.
        Assert.Equal((isLiving, isLiving ? ECharacterState.WIN : ECharacterState.LOSE), (!gate.SceneObject.ActiveSelf, ogre.State));
    }
}
