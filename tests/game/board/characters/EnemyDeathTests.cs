/*
 * Checks how figures die: which death prevails, which animation and effects follow, and where the
 * body ends up. A test sets the scene with Put, Meet and TestGame.Build, calls Lose or lets the
 * physics kill, then moves time on with Run and looks at the state, the animation or the drawing's
 * bounds. Meet also calls Init, and turns round whoever stands right of the king at 0. Many
 * victims are placed at -15, well away from him. What is asserted without a Run after Lose has to
 * be settled within that call.
 */
using Death = Orvane.SceneFlow.ECharacterDieReason;

namespace Lavafall.Game.Tests.Characters;

public sealed class EnemyDeathTests : EnemyStage
{
    /// <summary>
    /// A null death means that the figure must still be alive after half a second. The plain pin is
    /// that case, and shows that the pin's heat or cold kills and not the standing on it.
    /// </summary>
    [Theory]
    [InlineData("fire_pin", "die-fire")]
    [InlineData("ice_pin", "freeze")]
    [InlineData("pin", null)]
    public void Hot_and_cold_pins_kill_who_stands_on_them(string pin, string? death)
    {
        Put(pin, new(-15, 2));
        var ogre = Put("ogre", new(-15, 2.3f)).GetComponent<Character>()!;
        Run(0.5f);
        Assert.Equal(death, ogre.State == ECharacterState.LOSE ? Shown(ogre) : null);
    }

    /// <summary>
    /// The deaths of a row are dealt in order, and the animation shown at the end tells which one
    /// prevailed. An ogre who is stunned and then killed keeps "die-rock", so a later death need
    /// not replace an earlier one. A devil who burns and then freezes shows "freeze". The state of
    /// a winner stays WIN though his animation changes.
    /// </summary>
    [Theory]
    [InlineData("ogre", ECharacterState.IDLE, ECharacterState.LOSE, "die-rock", Death.Stun, Death.Kill)]
    [InlineData("ogre", ECharacterState.WIN, ECharacterState.WIN, "freeze", Death.Fire, Death.Freeze)]     // a winner dies twice
    [InlineData("ogre", ECharacterState.WIN, ECharacterState.WIN, "die-fire", Death.Laser, Death.Bomb)]
    [InlineData("devil", ECharacterState.IDLE, ECharacterState.LOSE, "freeze", Death.Fire, Death.Freeze)]
    [InlineData("yeti", ECharacterState.IDLE, ECharacterState.LOSE, "die-rock", Death.Freeze, Death.Stun)]
    [InlineData("hound", ECharacterState.IDLE, ECharacterState.LOSE, "die-rock", Death.Stun)]
    [InlineData("dragon", ECharacterState.IDLE, ECharacterState.LOSE, "die-rock", Death.Fire, Death.Stun)]
    public void The_greater_death_counts(string who, ECharacterState before, ECharacterState after, string shown, params Death[] deaths)
    {
        var one = Meet<Character>(who, -15);
        one.State = before;
        foreach (var death in deaths) one.Lose(death);
        Assert.Equal((after, shown), (one.State, Shown(one)));
    }

    /// Nearer to one of them than to the other.
    [Theory, InlineData(-1, 1.9f, "arms-up"), InlineData(-1.6f, 1.2f, "arms-up"), InlineData(-3.2f, 3.2f, "")]
    public void Who_burns_between_two_pins_keeps_his_arms_between_them(float left, float right, string gesture)
    {
        // The track of the animation state on which the gesture plays. An empty track has no
        // current entry and is read as "", which is what the wide gap expects.
        const int Arms = 7;
        // Upright pins on both sides of him, with offsets counted from -15. The first row puts
        // them at -16 and -13.1, 2.9 apart, and his arms go up. In the last row they are 6.4 apart
        // and he needs no gesture.
        foreach (var side in (float[])[left, right]) Put("pin", new(-15 + side, 2.1f)).Transform.Turn = 90;
        var ogre = Meet<Character>("ogre", -15);
        ogre.Lose(Death.Fire);
        Run(0.2f);
        Assert.Equal(gesture, ogre.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.AnimationState!.Current(Arms)?.Name ?? "");
    }

    [Fact]
    public void A_swinging_weight_bounces_off_whom_it_strikes_down()
    {
        var ogre = Meet<Character>("ogre", -15);
        var weight = Put("weight", new(-16.8f, 2.8f));
        weight.AddComponent<HangingLoad>();
        var body = weight.GetComponent<RigidBody>()!;
        body.Velocity = new(9, 0);
        // Stops at the frame in which he dies, or after 60 frames if the weight never kills him. A
        // longer run would let the weight swing on and spoil the reading of its velocity.
        for (var frame = 0; frame < 60 && !ogre.IsDead; frame++) Run(1 / 60f);
        // One more frame, so that the bounce is read after the blow. The weight came at 9 to the
        // right, so it must now move left, and no faster than it came.
        Run(1 / 60f);
        Assert.True(ogre.IsDead);
        Assert.InRange(body.Velocity.X, -9, -1);
    }

    [Theory, InlineData("ogre"), InlineData("bat_dark_king")]
    public void The_dead_are_in_nobodys_way(string who)
    {
        var one = Meet<Character>(who, -15);
        one.Lose(Death.Kill);
        Run(0.1f);
        // The colliders are checked one by one, because a single part left on its old layer would
        // still stand in somebody's way.
        foreach (var part in (string[])["body", "head", "feet"])
            Assert.Equal("Die", Layers.Name(one.Transform.Find(part)!.SceneObject.Layer));
    }

    /// <summary>
    /// Left and right are the inner faces of the walls, counted from where he stands. With 8 or 6
    /// units between them he falls at full length, even if one wall is only 1 unit off. With 2.9
    /// units, from -1.3 to 1.6, he has to sink down on the spot.
    /// </summary>
    [Theory]
    [InlineData(-4, 4, "die-attack")]
    [InlineData(-1, 5, "die-attack")]                       // with his back to the wall
    [InlineData(-1.3f, 1.6f, "sink-down")]
    public void The_dead_lie_between_walls_not_in_them(float left, float right, string shown)
    {
        // Touch is how far the drawing may reach into a wall before the test fails.
        const float Place = -12, HalfWall = 0.25f, Touch = 0.4f;
        foreach (var wall in (float[])[left - HalfWall, right + HalfWall]) TestGame.Build(new(Place + wall, 2), new(2 * HalfWall, 4));
        var ogre = Meet<Character>("ogre", Place);
        ogre.Lose(Death.Kill);
        Run(1.3f);
        Assert.Equal(shown, Shown(ogre));
        var seen = ogre.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.Bounds;
        // For the last row the left edge must lie between -13.7 and -10.4, and the right edge
        // between -13.3 and -10. Together the two checks catch a body that sticks out as well as
        // one pushed right through a wall.
        Assert.InRange(seen.Min.X, Place + left - Touch, Place + right);
        Assert.InRange(seen.Max.X, Place + left, Place + right + Touch);
    }

    [Fact]
    public void A_ledge_at_his_head_pushes_no_dead_man_through_the_wall_at_his_feet()
    {
        // The low wall has its face at -13.6 and is 1.2 high. The ledge hangs from 1.55 to 1.85
        // and begins at -11.1, on his other side, so making room at his head must not shove his
        // feet through the wall.
        const float Place = -12, Wall = -1.6f, Touch = 0.4f;
        TestGame.Build(new(Place + Wall - 0.25f, 0.6f), new(0.5f, 1.2f));
        TestGame.Build(new(Place + 2, 1.7f), new(2.2f, 0.3f));
        var butcher = Meet<Character>("butcher", Place);
        // Mirrors him, so that he falls with his feet to the wall and his head to the ledge.
        butcher.Transform.LocalScale = new(-1, 1, 1);
        butcher.Lose(Death.Fire);
        Run(2);
        Assert.InRange(butcher.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.Bounds.Min.X, Place + Wall - Touch, Place);
    }

    /// <summary>
    /// The stone's velocity at the moment of death picks the animation: straight down gives
    /// "die-rock", mostly sideways "die-attack". No Run follows, so the stone need not touch him
    /// and the choice is made inside Lose.
    /// </summary>
    [Theory, InlineData(0, -8, "die-rock"), InlineData(8, -2, "die-attack")]
    public void A_stone_presses_flat_whom_it_falls_on_and_throws_back_whom_it_hits_from_the_side(float x, float y, string shown)
    {
        var ogre = Meet<Character>("ogre", -15);
        var stone = Put("stone", new(-20, 3));
        stone.GetComponent<RigidBody>()!.Velocity = new(x, y);
        ogre.Lose(Death.Stun, stone);
        Assert.Equal(shown, Shown(ogre));
    }

    [Theory, InlineData("lava", true), InlineData("water", false)]
    public void Lava_melts_who_is_frozen(string liquid, bool melts)
    {
        var ogre = Meet<Character>("ogre", -15);
        ogre.Lose(Death.Freeze);
        // Six drops in a column over him, from 1 up to 2.5. Water falls in the same way and must
        // leave him frozen, so it is the heat that counts and not the touch.
        for (var height = 0; height < 6; height++) Put(liquid, new(-15, 1 + height * 0.3f));
        Run(0.3f);
        Assert.False(ogre.Transform.Find("puff")!.SceneObject.ActiveSelf);                  // his ice is seen first
        Run(0.6f);
        Assert.Equal(melts, ogre.Transform.Find("puff")!.SceneObject.ActiveSelf);
    }

    /// <summary>
    /// Kill has a different end by fire, by ice and by a plain blow, and only the rows with Stun
    /// and Kill leave a weapon behind.
    /// </summary>
    [Theory]
    [InlineData("stone", Death.Stun, "crushed_fx", true)]
    [InlineData("archer", Death.Kill, "fallen_fx", true)]
    [InlineData("archer", Death.Fire, "ashes_fx", false)]
    [InlineData("archer", Death.Freeze, "splinters_fx", false)]
    public void Each_end_looks_like_what_has_caused_it(string killer, Death death, string end, bool leavesWeapon)
    {
        var ogre = Meet<Character>("ogre", -15);
        var by = Put(killer, new(-5, 0));
        ogre.Lose(death, by);
        // Who is frozen stands until somebody comes by.
        if (death == Death.Freeze) Put("stone", new(-15, 4)).Layer = BoardLayers.Enemy;
        Run(3);
        var keepsake = ogre.Transform.Find("keepsake")!;
        Assert.Equal((end, leavesWeapon), (ogre.Transform.Find("puff")!.SceneObject.GetComponent<ParticleSystem>()!.Effect.Name, keepsake.SceneObject.ActiveSelf));
        // The sprite's bounds are taken to world space, since the weapon may lie turned. Its
        // lowest point must be at the floor, give or take a little, so it neither floats nor sinks
        // in.
        if (leavesWeapon) Assert.InRange(keepsake.GetComponent<SpriteRenderer>()!.Sprite!.Bounds.Transformed(keepsake.ToWorld).Min.Y, -0.1f, 0.2f);
    }

    [Fact]
    public void A_dying_phantom_is_swept_off_the_board()
    {
        var phantom = Meet<Phantom>("phantom", 8);
        phantom.Lose(Death.Fire);
        Run(5.5f);
        // The last argument is a number of decimals and not a tolerance: his position, rounded to
        // one decimal, must be 14. He started at 8.
        Assert.Equal(14, phantom.Transform.Position.X, 1);
    }

    /// Or the level would be won with an enemy left.
    [Fact]
    public void Who_has_won_and_dies_twice_counts_as_one()
    {
        var (ogre, deaths) = (Meet<Character>("ogre", -15), 0);
        // Subscribed before he wins, so that a death wrongly raised by the victory would be
        // counted too.
        Channel("enemy_dies").OnRaised += () => deaths++;
        ogre.Win();
        ogre.Lose(Death.Fire);
        ogre.Lose(Death.Freeze);
        Assert.Equal(1, deaths);
    }

    [Fact]
    public void A_script_leads_nobody_beyond_his_death()
    {
        var ogre = Meet<Character>("ogre", -15);
        ogre.Go(-5, 2);
        Run(1);
        ogre.Lose(Death.Kill);
        Run(0.6f);                                         // he has fallen
        var place = ogre.Transform.Position.X;
        // He must be under way, neither still at -15 nor already at -5. Otherwise his standing
        // still later would prove nothing.
        Assert.InRange(place, -14, -6);
        ogre.Go(0, 0.5f);
        Run(1.5f);
        Assert.Equal(place, ogre.Transform.Position.X, 0.05f);
    }
}
