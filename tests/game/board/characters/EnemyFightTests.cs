/*
 * Plays out fights between enemies and the king at 0, or a Foe who takes his place and counts
 * hits. Meet puts an enemy at a distance, Run lets him see, walk and strike by himself, and the
 * test then reads the states of both. Some tests change the scene halfway, by moving a target,
 * hiding a wall or giving a potion, so the lengths of their runs belong to what is tested. Event
 * channels are raised directly where only the reaction to a won or lost level matters.
 */
using Death = Orvane.SceneFlow.ECharacterDieReason;

namespace Lavafall.Game.Tests.Characters;

public sealed class EnemyFightTests : EnemyStage
{
    /// <summary>
    /// The sign of the distance is the side he comes from, and archers are tried from both.
    /// LoseType is compared as well as the state, so a king who dies of something else fails the
    /// row.
    /// </summary>
    [Theory]
    [InlineData("ogre", 4, Death.Kill)]
    [InlineData("butcher", -4, Death.Kill)]
    [InlineData("werewolf", 4, Death.Kill)]
    [InlineData("phantom", -4, Death.Kill)]
    [InlineData("archer", 6, Death.Stun)]
    [InlineData("archer", -6, Death.Stun)]
    [InlineData("scientist", 6, Death.Poison)]
    [InlineData("clown", 6, Death.Kill)]
    [InlineData("pumpkin", -4.5f, Death.Kill)]
    [InlineData("witch", 6, Death.TransfromToFrog)]
    public void Everybody_kills_in_his_own_way(string enemy, float from, Death death)
    {
        Meet<Character>(enemy, from);
        Run(5);
        Assert.Equal((ECharacterState.LOSE, death), (King.State, King.LoseType));
    }

    /// Narrower than he is, such as between two pins: he sinks in a little, and climbs out again.
    [Theory, InlineData("skeleton", 0.6f), InlineData("ogre", 0.6f)]
    public void A_narrow_gap_stops_nobody(string enemy, float width)
    {
        const float left = 3;
        // Two floors with their tops at 1 leave a gap from 3 to 3.6, between the king at 0 and the
        // enemy at 5.5. Both have to be lifted to 1, as Meet puts figures at 0.
        TestGame.Build(new(left - 5, 0.5f), new(10, 1));
        TestGame.Build(new(left + width + 5, 0.5f), new(10, 1));
        King.Transform.Position2D = new(0, 1);
        var one = Meet<Character>(enemy, 5.5f);
        one.Transform.Position2D = new(5.5f, 1);
        Run(8);
        Assert.Equal(ECharacterState.LOSE, King.State);
    }

    /// He sees the king below the pin that keeps him off.
    [Fact]
    public void Whom_a_pin_holds_stands_there_and_walks_on_when_it_goes()
    {
        // The pin reaches from 0.5 to 9.5, so half a unit stays open beneath it. That is enough to
        // see through but not to walk through.
        var pin = TestGame.Build(new(3, 5), new(0.3f, 9), "Pin");
        var skeleton = Meet<Character>("skeleton", 6);
        Run(1);
        Assert.Equal(ECharacterState.MOVE, skeleton.State);
        // After five seconds in all he has come up against the pin and must have given up walking.
        // IDLE here, and not MOVE on the spot, is the point of the test.
        Run(4);
        Assert.Equal(ECharacterState.IDLE, skeleton.State);
        pin.SetActive(false);
        Run(0.5f);
        Assert.Equal(ECharacterState.MOVE, skeleton.State);
    }

    [Fact]
    public void Who_cannot_reach_the_king_on_his_step_only_swings_at_him()
    {
        // A step 0.8 high and 3 wide, with the king on its middle.
        TestGame.Build(new(0, 0.4f), new(3, 0.8f));
        King.Transform.Position2D = new(0, 0.8f);
        var skeleton = Meet<Character>("skeleton", 5);
        var swings = 0;
        // Looks at him ten times a second for six seconds. It counts looks that find him swinging,
        // not blows, so 5 to 40 means that he swings for about half a second to four seconds and
        // rests in between.
        for (var left = 60; left > 0; left--)
        {
            Run(0.1f);
            if (Shown(skeleton) == "attack-sword") swings++;
        }
        Assert.InRange(swings, 5, 40);
        Assert.NotEqual(ECharacterState.LOSE, King.State);
    }

    [Theory]
    [InlineData("ogre")]
    [InlineData("archer")]
    [InlineData("bodyguard")]
    public void Nobody_attacks_an_armed_king(string enemy)
    {
        King.SetWeapon(ETypeWeaponAttack.BaseballBat);
        var one = Meet<Character>(enemy, 5);
        Run(1);
        one.Lose(Death.Normal);
        Run(2);
        Assert.NotEqual(ECharacterState.LOSE, King.State);
    }

    /// What only passes between them is no reason to.
    [Theory, InlineData(0.2f, "idle"), InlineData(1, "question")]
    public void Who_has_lost_sight_of_the_king_wonders(float hidden, string sign)
    {
        var ogre = Meet<Character>("ogre", 8);
        Run(0.5f);
        // Stands between the king at 0 and the ogre at 8 and cuts off his sight. Hidden for 0.2 s
        // the king is not missed, but after a whole second the question sign shows, even once the
        // wall has gone.
        var wall = TestGame.Build(new(3, 5), new(1, 10));
        Run(hidden);
        wall.SetActive(false);
        Run(0.2f);
        Assert.Equal(sign, ogre.Transform.Find("emote")!.GetComponent<SkeletalAnimation>()!.AnimationName);
    }

    /// The blow reaches 2.5 units, and lands 0.7 s after it has begun.
    [Theory, InlineData(2.4f, 1), InlineData(2.6f, 0)]
    public void A_blow_misses_who_has_gone_away(float to, int hits)
    {
        var attacker = new SceneObject("attacker");
        attacker.AddComponent<CheckVisionComponent>();
        var foe = Foe.Stand(ETypeAttackCharacter.Player, 1);
        attacker.AddComponent<CharacterAttack>().Attack(foe);
        // Stops just short of the 0.7 s, to show that the blow has begun and not yet landed.
        Run(0.6f);
        Assert.Equal(0, foe.Hits);
        // He moves away while the blow is under way, and 0.2 s later it has landed. At 2.4 he is
        // still within 2.5 and is hit, at 2.6 he isn't, so the reach is measured on landing and
        // not at the start.
        foe.Transform.Position = new(to, 0, 0);
        Run(0.2f);
        Assert.Equal(hits, foe.Hits);
    }

    [Fact]
    public void The_king_beats_an_enemy_with_his_bat()
    {
        King.SetWeapon(ETypeWeaponAttack.BaseballBat);
        var butcher = Meet<Butcher2>("butcher", 4);
        Run(6);
        Assert.Equal((ECharacterState.LOSE, "die-attack"), (butcher.State, Shown(butcher)));
    }

    [Fact]
    public void Who_dies_before_his_blow_lands_hurts_nobody()
    {
        var butcher = Meet<Butcher2>("butcher", 1.6f);
        // Long enough for the attack to begin from 1.6 units, but too short for the blow to land.
        // The check of ATTACK below keeps the test from passing because he never struck.
        Run(0.15f);
        Assert.Equal(ECharacterState.ATTACK, butcher.State);
        butcher.Lose(Death.Stun);
        Run(2);
        Assert.Equal((ECharacterState.LOSE, ECharacterState.IDLE), (butcher.State, King.State));
    }

    /// Attacks in eight seconds on somebody who stands them all.
    [Theory]
    [InlineData("archer", false, 4)]
    [InlineData("archer", true, 4)]
    [InlineData("scientist", false, 1)]
    [InlineData("pumpkin", false, 3)]
    [InlineData("bodyguard", true, 4)]
    public void Shooters_rest_between_shots(string enemy, bool isStrong, int shots)
    {
        // A foe who survives lets the shooter go on for the full time. The king would fall to the
        // first shots and end the count.
        Foe.Stand(ETypeAttackCharacter.Player, -16, "Player");
        var shooter = Meet<Character>(enemy, -14.5f);
        if (isStrong) shooter.HandleOnReceivePowerUpPotion();
        var (seen, wasAttacking) = (0, false);
        for (var frame = 0; frame < 8 * 60; frame++)
        {
            Run(1 / 60f);
            // Counts only the frame in which an attack begins. ATTACK, ATTACK, IDLE, ATTACK makes
            // two, however long each one lasts.
            if (!wasAttacking && shooter.State == ECharacterState.ATTACK) seen++;
            wasAttacking = shooter.State == ECharacterState.ATTACK;
        }
        Assert.Equal(shots, seen);
    }

    /// Lava that has cooled is as good as a floor.
    [Theory, InlineData("rock_piece", true), InlineData("coin", false)]
    public void Rubble_is_ground_to_stand_on(string heap, bool isGround)
    {
        // A row of pieces under the archer's place at 6. Static bodies don't roll away, so he
        // stands on the heap for the whole run.
        for (var x = 5.4f; x < 6.6f; x += 0.3f)
            Put(heap, new(x, 0.2f)).GetComponentInChildren<RigidBody>()!.Type = BodyType.Static;
        var archer = Meet<Archer2>("archer", 6);
        archer.Transform.Position2D = new(6, 0.6f);
        Run(5);
        // On rock he shoots the king, on coins the king must still live after five seconds.
        Assert.Equal(isGround, King.State == ECharacterState.LOSE);
    }

    [Fact]
    public void Nobody_stands_on_the_kings_head_in_peace()
    {
        Meet<EnemyCharacter2>("skeleton", 0).Transform.Position2D = new(0, 2.7f);
        Run(3);
        Assert.Equal(ECharacterState.LOSE, King.State);
    }

    [Fact]
    public void A_potion_makes_an_enemy_strong_until_another_takes_it_away()
    {
        var ogre = Meet<EnemyCharacter2>("ogre", -15);
        ogre.HandleOnReceivePowerUpPotion();
        // While he is strong this death has no effect. Without the potion being taken back, the
        // Fire at the end could not show that he is mortal again.
        ogre.Lose(Death.Lightning);
        Run(1);
        Assert.Equal(ECharacterState.IDLE, ogre.State);
        Assert.True(ogre.Transform.LocalScale.Y > 1.2f);            // so that one sees it
        Assert.Equal("super-idle", Shown(ogre));
        ogre.HandleOnReceivePowerDownPotion();
        Run(1);
        // Compared to three decimals, so he must be back at his own size and not merely close to
        // it.
        Assert.Equal(1, ogre.Transform.LocalScale.Y, 3);
        Assert.StartsWith("idle", Shown(ogre), StringComparison.Ordinal);
        ogre.Lose(Death.Fire);
        Assert.Equal(ECharacterState.LOSE, ogre.State);
    }

    [Theory]
    [InlineData("archer")]
    [InlineData("bodyguard")]
    [InlineData("butcher")]
    [InlineData("clown")]
    [InlineData("scientist")]
    [InlineData("witch")]
    public void Superpower_makes_nobody_harmless(string enemy)
    {
        Meet<Character>(enemy, 7).HandleOnReceivePowerUpPotion();
        Run(8);
        Assert.Equal(ECharacterState.LOSE, King.State);
    }

    [Fact]
    public void Two_potions_at_once_blind_nobody_for_good()
    {
        var ogre = Meet<EnemyCharacter2>("ogre", 6);
        ogre.HandleOnReceivePowerUpPotion();
        Run(0.2f);
        // The second potion comes while the change from the first is still going on. He must see
        // and attack again once both are over.
        ogre.HandleOnReceivePowerUpPotion();
        Run(8);
        Assert.Equal(ECharacterState.LOSE, King.State);
    }

    [Fact]
    public void A_ghost_kills_other_enemies()
    {
        var ogre = Meet<EnemyCharacter2>("ogre", -15);
        Meet<Ghost2>("ghost", -18);
        Run(4);
        Assert.Equal(ECharacterState.LOSE, ogre.State);
    }

    [Fact]
    public void Enemies_rejoice_over_a_loss_and_spoil_no_victory()
    {
        var late = Meet<EnemyCharacter2>("ogre", 5);
        Channel("win_level").Raise();
        Run(5);
        Assert.Equal((ECharacterState.IDLE, ECharacterState.WIN), (late.State, King.State));
        // The level is already won when the loss is raised. No Run follows, so the ogre has to
        // rejoice within the call.
        Channel("lose_level").Raise();
        Assert.Equal(ECharacterState.WIN, late.State);
    }
}
