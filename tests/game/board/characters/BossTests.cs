/*
 * Sets up single enemies far from the king, or near him where he matters, and brings them to harm.
 * Lose deals a hit directly, the head's trigger plays a touch, and some attacks are started by
 * switching on the object that carries them. The stage is then run for as long as the effect
 * needs, and the test reads the state, the mood, the picture or what is left on the board. Losses
 * tells whether the king has paid for it.
 */
using Death = Orvane.SceneFlow.ECharacterDieReason;

namespace Lavafall.Game.Tests.Characters;

/// Those who take more than one hit, and those who go in a way of their own.
public sealed class BossTests : EnemyStage
{
    /// <summary>
    /// Fire and a stone take half of his life each, but the same kind takes it once: two fires
    /// leave 0.5, a fire and a stone leave 0. A bomb takes everything.
    /// </summary>
    [Theory]
    [InlineData(0.5f, Death.Fire, Death.Fire)]
    [InlineData(0.5f, Death.Stun, Death.Stun)]
    [InlineData(0, Death.Fire, Death.Stun)]
    [InlineData(0, Death.Bomb, Death.Bomb)]
    public void Fire_and_stones_take_one_hit_each(float left, params Death[] deaths)
    {
        var boss = Meet<Boss2>("boss", -15);
        var life = boss.SceneObject.GetComponentInChildren<LazyHealthBar>()!.Transform.Find("life")!.GetComponent<Image>()!;
        // The hits follow each other without a frame in between, so what he remembers of the first
        // must hold at once.
        foreach (var death in deaths) boss.Lose(death);
        Assert.Equal((left, left == 0), (life.FillAmount, boss.State == ECharacterState.LOSE));
        Run(1.2f);
        // After a hit that he survives he must be back in his idle state, and not stuck in the
        // pose of being hurt.
        Assert.Equal(left == 0 ? ECharacterState.LOSE : ECharacterState.IDLE, boss.State);
    }

    [Fact]
    public void Who_bears_lava_suffers_as_long_as_he_stands_in_it()
    {
        var boss = Meet<Boss2>("boss", -15);
        var lava = Put("lava", new(-15, 0.5f));
        // Static, so that the lava neither runs off nor falls while he stands in it.
        lava.GetComponent<RigidBody>()!.Type = BodyType.Static;
        boss.Lose(Death.Fire);
        Run(1.5f);
        // He is idle again, yet his face still shows the pain: the mood follows the lava and not
        // the hit, which came just once.
        Assert.Equal((ECharacterState.IDLE, "hurt"), (boss.State, boss.GetComponent<FigureFace>()!.Mood));
        lava.SetActive(false);
        Run(0.5f);
        Assert.NotEqual("hurt", boss.GetComponent<FigureFace>()!.Mood);
    }

    /// The gap beside him is too narrow for it while he stands still.
    [Fact]
    public void A_stone_that_has_hit_him_doesnt_stay_on_his_shoulder()
    {
        // The walls leave a gap from -16.75 to -13.65, so there is 1.75 to the left of his middle
        // and 1.35 to the right.
        TestGame.Build(new(-17.25f, 2), new(1, 5));
        TestGame.Build(new(-13.15f, 2), new(1, 5));
        var boss = Meet<Boss2>("boss", -15);
        var stone = Put("stone", new(-15.3f, 6));
        Run(4);
        Assert.Equal(ECharacterState.IDLE, boss.State);
        // So low a stone lies on the floor. He has to make room for it, or it would rest on him
        // and stay higher.
        Assert.InRange(stone.Transform.Position.Y, 0, 1);
    }

    [Fact]
    public void Nobody_stays_on_somebody_elses_head()
    {
        var (lower, upper) = (Meet<Character>("skeleton", -15), Meet<Character>("archer", -15));
        // The archer drops from 4 right above the skeleton. He must reach the floor within 1.5
        // seconds, and the one below may be pushed aside by less than 0.9.
        upper.Transform.Position2D = new(-15, 4);
        Run(1.5f);
        Assert.InRange(upper.Transform.Position.Y, -0.1f, 0.1f);
        Assert.InRange(lower.Transform.Position.X, -15.9f, -14.1f);
    }

    [Fact]
    public void Each_double_dissolves_alone()
    {
        var (dying, other) = (Meet<Character>("dark_twin", -12), Meet<Character>("dark_twin", -15));
        dying.Lose(Death.Fire);
        Run(2.5f);
        Assert.Equal((1, 0), (Gone(dying), Gone(other)));

        // Reads the material of this one figure. If both shared a material, the death of one would
        // dissolve the other as well.
        static float Gone(Character one) => one.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.Material["_DissolveAmount"];
    }

    [Theory]
    [InlineData("lava", false), InlineData("stone", false), InlineData("acid_bottle", false), InlineData("holy_water", true)]
    public void Only_holy_water_defeats_the_darksider(string thing, bool dies)
    {
        var darksider = Meet<Darksider2>("darksider", -15);
        // The thing is far away at 30, and the head's trigger is called by hand, so no other
        // contact can decide.
        darksider.Parts.Head.actionTriggerEnter!(Put(thing, new(30, 5)));
        Assert.Equal(dies, darksider.State == ECharacterState.LOSE);
    }

    /// A pin between them saves the king, and he is seen over it.
    [Theory]
    [InlineData(false, 1), InlineData(true, 0)]
    public void Lightning_ends_at_a_pin(bool isPinned, int losses)
    {
        var darkKing = Meet<DarkKing2>("dark_king", 3.5f);
        // Turned by 90 degrees the pin stands upright between the two.
        if (isPinned) Put("pin", new(1.7f, 0.5f)).Transform.Turn = 90;
        // Switching the lightning on replaces the attack, so the result doesn't hang on when he
        // would strike.
        darkKing.SceneObject.GetComponentInChildren<LightningOfDarkKing>(includeInactive: true)!.SceneObject.SetActive(true);
        Run(1);
        Assert.Equal(losses, Losses);
    }

    [Fact]
    public void A_dragon_burns_his_own_guards_but_not_himself()
    {
        var (dragon, guard) = (Meet<Dragon2>("dragon", 12), Meet<Character>("skeleton", 8.5f));
        // The flame is started directly; the guard stands 3.5 in front of the dragon and is within
        // its reach.
        dragon.SceneObject.GetComponentInChildren<FireOfDragon>(includeInactive: true)!.SceneObject.SetActive(true);
        Run(1);
        Assert.Equal((ECharacterState.IDLE, ECharacterState.LOSE), (dragon.State, guard.State));
    }

    [Theory]
    [InlineData(Death.Freeze, true), InlineData(Death.Fire, false)]
    public void Only_a_frozen_slime_stays(Death death, bool stays)
    {
        var slime = Meet<Slime2>("slime", -15);
        slime.Lose(death);
        Run(2);
        // The slime takes its whole object off the board when it dies, except when frozen: then it
        // stays behind as a block.
        Assert.Equal(stays, slime.SceneObject.ActiveSelf);
    }

    /// One goes off once in its life.
    [Fact]
    public void A_jester_throws_a_new_bomb_each_time()
    {
        // Without somebody to aim at, a jester would have no reason to throw.
        Foe.Stand(ETypeAttackCharacter.Player, -10, "Player");
        Meet<Jester2>("jester", -16);
        Run(5);
        // Several bombs within five seconds show that he doesn't wait for the first one to return;
        // the upper limit keeps him from throwing without a pause.
        Assert.InRange(Runtime.Current.Scenes.FindAll<Bomb>().Count, 2, 4);
    }

    [Fact]
    public void The_bombs_of_a_jester_go_out_with_him()
    {
        Foe.Stand(ETypeAttackCharacter.Player, -10, "Player");
        var jester = Meet<Jester2>("jester", -16);
        Run(3);
        jester.Lose(Death.Bomb);
        jester.Lose(Death.Bomb);
        Run(0.2f);
        // Bombs may still be found in the scene, but none may be active.
        Assert.DoesNotContain(Runtime.Current.Scenes.FindAll<Bomb>(), static bomb => bomb.GameObj.ActiveInHierarchy);
    }

    [Theory]
    [InlineData(false, false), InlineData(true, true)]
    public void A_hound_who_is_killed_on_his_way_eats_nothing(bool isKilled, bool isLeft)
    {
        var hound = Meet<Hound2>("hound", -8);
        var dinner = Put("hounds_dinner", new(-12, 0.4f));
        // Long enough for him to set out, too short to cover the 4 to his dinner.
        Run(0.4f);
        if (isKilled) hound.Lose(Death.Stun);
        Run(2);
        Assert.Equal(isLeft, dinner.ActiveSelf);
    }
}
