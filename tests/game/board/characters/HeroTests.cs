/*
 * Plays the heroes other than the king on a floor 40 wide whose top is at height 0. The
 * constructor starts counting wins and losses before a hero is there, and Begin then places him,
 * starts the level and lets a second pass in all. Tests bring him together with things either by
 * placing them near and running time, or through Touch, which calls the trigger callback of one
 * body part directly. Afterwards they compare the counts with his state or with the animation he
 * shows.
 */
using Death = Orvane.SceneFlow.ECharacterDieReason;

namespace Lavafall.Game.Tests.Characters;

/// Explorer, policeman and puppy, on a board without a king.
public sealed class HeroTests : IDisposable
{
    readonly TestGame game = new(scene: "stage");
    int wins, losses;

    public HeroTests()
    {
        TestGame.Build(new(0, -0.5f), new(40, 1));
        Channel("win_level").OnRaised += () => wins++;
        Channel("lose_level").OnRaised += () => losses++;
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("explorer", "lava", "body", "die-fire"), InlineData("explorer", "gas", "body", "die-rock")]
    [InlineData("explorer", "stone", "head", "die-rock"), InlineData("explorer", "stone", "body", null)]
    [InlineData("explorer", "acid_bottle", "body", "drown"), InlineData("explorer", "doubles_bullet", "body", "die-attack")]
    [InlineData("super_explorer", "lava", "body", null), InlineData("super_explorer", "acid_bottle", "body", null)]
    [InlineData("super_explorer", "strong_acid_bottle", "body", "drown")]
    public void What_kills_the_explorer(string who, string thing, string part, string? death)
    {
        // The hero has been standing in a running level for 0.9 s before anything touches him.
        var explorer = Begin<PlayerLevelHome>(who);
        // At 30 the thing lies beyond the floor, which ends at 20, so only the call in Touch
        // brings the two together.
        Touch(explorer.SceneObject, part, Put(thing, 30));
        // A null death stands for survival: the expected pair is then (0, null), and the right
        // side gives null unless he is in LOSE. For lava on the explorer's body it is (1,
        // "die-fire").
        Assert.Equal((death == null ? 0 : 1, death), (losses, explorer.State == ECharacterState.LOSE ? Shown(explorer.SceneObject) : null));
    }

    [Theory, InlineData("explorer"), InlineData("policeman"), InlineData("puppy")]
    public void Whom_a_mine_kills_is_told_so(string who)
    {
        // The hero is fetched as a walking hero and cast to IBomber, so one who lacks that
        // interface fails here and not at the explosion.
        var hero = (IBomber)Begin<IWalkingHero>(who);
        hero.Explode(Put("mine", 30));
        Assert.Equal((1, ELossReason.Mine), (losses, Content.Asset<Round>("round").Loss.Reason));
    }

    [Fact]
    public void A_blow_fells_the_explorer()
    {
        var explorer = Begin<PlayerLevelHome>("explorer");
        Put("skeleton", 4).GetComponent<Character>()!.Init();
        Run(5);
        Assert.Equal((1, ECharacterState.LOSE), (losses, explorer.State));
    }

    [Fact]
    public void He_sets_off_after_the_last_key_pin_and_wins_by_a_coin_for_good()
    {
        Put("key_pin", 15);
        // This wall covers 2.5 to 3.5 and is 3 high, while the coin lies at -2.5. Walking to the
        // right alone can't win the level.
        TestGame.Build(new(3, 1.5f), new(1, 3));
        Put("coin", -2.5f);
        var explorer = Begin<PlayerLevelHome>("explorer");
        // One key pin was placed, so this single event stands for the last one being moved.
        Channel("key_pin_moved").Raise();
        Run(6);
        Assert.Equal((1, ECharacterState.WIN), (wins, explorer.State));
        // The order matters: the win has to be settled before the fire, because the last line
        // expects a settled win to outlive a death.
        Content.Asset<Round>("round").Settle();
        explorer.Lose(Death.Fire);
        Assert.Equal((0, ECharacterState.WIN), (losses, explorer.State));
    }

    [Fact]
    public void Each_bottle_of_holy_water_is_one_throw()
    {
        var explorer = Begin<PlayerLevelHome>("explorer");
        // The second round repeats the first with a new bottle, which shows that throwing once
        // doesn't stop him from throwing again.
        foreach (var _ in (int[])[1, 2])
        {
            explorer.TakeHolyWater();
            Run(0.3f);
            // With no darksider placed yet he must already hold himself ready, and stay so until
            // one turns up.
            Assert.Equal(ECharacterState.PREPARE_ATTACK, explorer.State);
            var darksider = Put("darksider", 3.4f).GetComponent<Darksider2>()!;
            Run(1.5f);
            Assert.Equal((ECharacterState.LOSE, 0), (darksider.State, losses));
            // The beaten one is removed before the next round, so that the second bottle has only
            // its own darksider to meet.
            darksider.SceneObject.Destroy();
            Run(0.1f);
        }
    }

    [Theory]
    [InlineData("dark_explorer", "explorer"), InlineData("dark_explorer", "puppy"), InlineData("dire_rat", "policeman"), InlineData("puppet", "explorer")]
    public void Some_enemies_kill_who_can_not_be_hurt_in_a_fight(string enemy, string hero)
    {
        Begin<IWalkingHero>(hero);
        var one = Put(enemy, 4).GetComponent<Character>()!;
        // He is turned round before Init, so he already has his new direction when he starts.
        one.Flip();
        one.Init();
        Run(5);
        Assert.Equal(1, losses);
    }

    [Fact]
    public void Acid_is_too_much_for_a_puppy()
    {
        var puppy = Begin<ColliePuppy2>("puppy");
        Touch(puppy.SceneObject, "body", Put("acid_bottle", 30));
        // Two bottles together must cost exactly one loss. What the first does alone isn't checked
        // here.
        Touch(puppy.SceneObject, "body", Put("acid_bottle", 30));
        Assert.Equal((1, "die"), (losses, Shown(puppy.SceneObject)));
    }

    [Fact]
    public void The_policeman_walks_his_beat_after_the_weapon_pin()
    {
        Put("weapon_pin", 15);
        // The wall from 2.5 to 3.5 bars the way to the right, so a long enough beat has to turn
        // back.
        TestGame.Build(new(3, 1.5f), new(1, 3));
        var policeman = Begin<Police2>("policeman");
        Run(1);
        // The last argument is a tolerance: before the pin is moved he may be up to 1 away from
        // where he was put.
        Assert.Equal(0, policeman.Transform.Position.X, 1f);
        Channel("weapon_pin_moved").Raise();
        Run(4);
        // Being left of 0 as well as facing left proves that he came back past his starting place
        // and didn't just turn at the wall.
        Assert.Equal((false, true), (policeman.IsRight, policeman.Transform.Position.X < 0));
    }

    /// He looks for what is in his way only now and then, and a pin may stand further off than he could see before.
    [Fact]
    public void Who_draws_his_pistol_sees_the_pin_before_his_enemy()
    {
        var dark = Put("dark_policeman", 5).GetComponent<InspectorDoppleganger2>()!;
        dark.Flip();
        // The block covers 2.3 to 2.7, between the policeman at 0 and his double at 5.
        TestGame.Build(new(2.5f, 1.5f), new(0.4f, 3));
        Put("policeman", 0);
        Run(0.05f);
        // Both ranges are set by hand, followed by little more than a frame of 1/60 s. The
        // obstacle must be noticed within that time, or CheckEnemy would find the policeman behind
        // it.
        dark.SetPistolAttackRange();
        dark.SetCheckObstacleRange();
        Run(0.02f);
        Assert.False(dark.CheckEnemy(out _));
    }

    [Fact]
    public void The_double_counts_as_an_enemy_and_his_death_is_no_loss()
    {
        var count = Content.Asset<IntVariable>("enemy_count");
        var dark = Put("dark_policeman", 5).GetComponent<InspectorDoppleganger2>()!;
        // Placing him is enough to raise the count to 1, without start_level.
        Assert.Equal(1, count.Value);
        var deaths = 0;
        Content.Asset<ScriptableEventNoParam>("enemy_dies").OnRaised += () => deaths++;
        dark.Lose(Death.Stun);
        Run(0.2f);
        Assert.Equal((1, 0), (deaths, losses));
    }

    /// One knows him by them.
    [Fact]
    public void He_keeps_his_own_clothes_whatever_the_king_wears()
    {
        // The shirt is chosen before the explorer is made, so it would show on him if he took it
        // over while being set up.
        UserData.SetCurrentSkinShirt("ski_shirt");
        var explorer = Begin<PlayerLevelHome>("explorer").SceneObject;
        var figure = explorer.GetComponentInChildren<SkeletalAnimation>()!.GetSkeleton();
        Assert.Equal("rigs/explorer/torso", figure.Worn(figure.Data.FindSlot("torso"))!.Name);
    }

    /// <summary>
    /// The hero gets 0.1 s before start_level is raised, so that he is set up when the event comes,
    /// and 0.9 s after it to get going. A hero without a T comes back as null despite the mark, and
    /// the test then fails at its first use.
    /// </summary>
    T Begin<T>(string hero) where T : class
    {
        var made = Put(hero, 0);
        Run(0.1f);
        Channel("start_level").Raise();
        Run(0.9f);
        return made.GetComponent<T>()!;
    }

    void Run(float seconds) => game.Driver.Run(seconds);

    static void Touch(SceneObject hero, string part, SceneObject thing)
    {
        // The bodies are made to fall at 5 before the callback runs, so a handler that looks at
        // the speed sees a moving thing and not one at rest.
        foreach (var body in thing.GetComponentsInChildren<RigidBody>()) body.Velocity = new(0, -5);
        hero.Transform.Find(part)!.GetComponent<CollisionComponent>()!.actionTriggerEnter!(thing);
    }

    static string Shown(SceneObject hero) => hero.GetComponentInChildren<SkeletalAnimation>()!.AnimationName;

    static ScriptableEventNoParam Channel(string name) => Content.Asset<ScriptableEventNoParam>(name);

    static SceneObject Put(string template, float x) => TestGame.Put(template, new(x, 0.05f));
}
