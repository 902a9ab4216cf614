/*
 * Watches how figures react to what happens around them, and that their pictures keep clear of
 * walls and of each other. Events come from real pieces or are reported straight to Spectacle,
 * through Open, Alarm and Tell. Moods are read from the face, gestures and bubbles from the
 * animations. Many tests look twice, once while the reaction should show and once when it should
 * have passed, so the times between the checks belong to what is tested.
 */
namespace Lavafall.Game.Tests.Characters;

public sealed class BystanderTests : EnemyStage
{
    /// <summary>
    /// The animation track on which gestures such as ducking and wincing play, above the figure's
    /// ordinary animation.
    /// </summary>
    const int Gestures = 2;

    /// An enemy's end is good for nothing when it has cost the way to the chest, or a friend: that shocks him.
    [Theory]
    [InlineData(false, false, "happy"), InlineData(true, false, ""), InlineData(false, true, "")]
    public void The_king_laughs_when_something_good_has_happened(bool isLost, bool mourns, string mood)
    {
        var (enemy, friend) = (Meet<Character>("ogre", -15), Put("princess", new(-18, 0)).GetComponent<Princess>()!);
        // Set in every case, also to false, so that no value from before decides the outcome.
        Spectacle.IsCauseLost = isLost;
        enemy.Lose(ECharacterDieReason.Stun);
        if (mourns) friend.Die(ECharacterDieReason.Fire);
        Run(0.3f);
        // After 0.3 seconds there is no laugh yet: he waits before he rejoices, which leaves time
        // for bad news to stop it. The fright about a friend shows at once.
        Assert.Equal(mourns ? "afraid" : "", King.GetComponent<FigureFace>()!.Mood);
        Run(1);
        Assert.Equal(mood, King.GetComponent<FigureFace>()!.Mood);
    }

    /// It would look as if he could go.
    [Fact]
    public void He_does_not_laugh_before_a_pit()
    {
        // The floor is 4 wide with its middle under him, so it ends 2 away on either side. The
        // ogre's death is the same that makes him laugh elsewhere.
        TestGame.Build(new(100, -0.5f), new(4, 1));
        King.Transform.Position = new(100, 0, 0);
        Meet<Character>("ogre", -15).Lose(ECharacterDieReason.Stun);
        Run(1.3f);
        Assert.Equal("", King.GetComponent<FigureFace>()!.Mood);
    }

    /// Also when nothing comes of it, and lava glows at his feet.
    [Fact]
    public void He_looks_up_to_a_pin_that_goes_out()
    {
        // The track that raises and lowers the gaze. Its time is the height he looks at, and with
        // nothing playing there Height gives 1.
        const int height = 5;
        var one = Meet<Character>("ogre", -15);
        // The glowing lava lies 2 beside him and would draw his eyes down, so the pin has to win
        // against it.
        Put("lava", new(-13, 0.5f)).GetComponent<RigidBody>()!.Type = BodyType.Static;
        var pin = Put("pin", new(-15, 7)).GetComponentInChildren<Pin>()!;
        Run(0.5f);
        var before = Height();
        pin.Move(pin.Transform.Position);
        Run(0.6f);
        // The gaze must have risen by more than 0.5 from where it was before the pull.
        Assert.True(Height() > before + 0.5f, $"{before} to {Height()}");

        float Height() => one.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.AnimationState!.Current(height)?.Time ?? 1;
    }

    /// It was his fence. One that is far from him, or a floor above him, was none.
    [Theory]
    [InlineData(2, 1.5f, 0.3f, 3, true), InlineData(5, 1.5f, 0.3f, 3, false), InlineData(0, 5, 3, 0.3f, false)]
    public void Who_stands_beside_a_pin_notices_that_it_is_out(float x, float y, float width, float height, bool notices)
    {
        var one = Meet<Character>("ogre", -15);
        Run(0.2f);
        // Reports the place that a pin has left free. A narrow, tall one 2 beside him was his
        // fence; at a distance of 5, or lying flat 5 above the floor, it concerns him no more.
        Spectacle.Open(Rect.Around(new(-15 + x, y), new(width, height)));
        Run(0.8f);
        Assert.Equal(notices, Says(one, "question"));
    }

    /// He trusts the player as long as he can win.
    [Fact]
    public void The_king_does_not_ask_what_a_pin_was_for()
    {
        // The same place relative to him at which an ogre shows a question; the king shows an
        // alert.
        Spectacle.Open(Rect.Around(King.Transform.Position2D + new Vector2(2, 1.5f), new(0.3f, 3)));
        Run(0.8f);
        Assert.True(Says(King, "alert"));
    }

    /// Each kind of figure in its own way, and nobody who is far from it.
    [Theory]
    [InlineData("ogre", 2, "duck"), InlineData("hound", 2, "duck"), InlineData("slime", 2, "duck"), InlineData("dragon", 2, "duck")]
    [InlineData("ghost", 2, "duck"), InlineData("ogre", 9, "")]
    public void Who_is_near_a_blast_ducks(string who, float distance, string gesture)
    {
        var one = Meet<Character>(who, -15);
        Run(0.2f);
        // The blast is merely reported, at the given distance to the left, so nothing hits the
        // figure and any gesture comes from fright.
        Spectacle.Alarm(new(-15 - distance, 1));
        Run(0.1f);
        Assert.Equal(gesture, Gesture(one));
        Run(1.2f);
        // The gesture must end by itself and not hold the figure in its crouch.
        Assert.Equal("", Gesture(one));
    }

    /// He looks up in between, and calms down when it is over.
    [Theory, InlineData("ogre"), InlineData("hound"), InlineData("dragon")]
    public void Coins_on_his_head_make_him_wince(string who)
    {
        var one = Meet<Character>(who, -15);
        // The collider's offset is given relative to the head, so it is turned into a place in the
        // world, whatever the figure's size or pose.
        var head = one.Parts.Head.Transform.TransformPoint(one.Parts.Head.GetComponent<CircleCollider>()!.Offset);
        // Twelve coins in three columns, at -0.3, -0.1 and 0.1 from the head's middle. They start
        // 0.7 above one another, from 2 to 9.7 over it, and so arrive one by one.
        for (var i = 0; i < 12; i++) Put("coin", new(head.X + i % 3 * 0.2f - 0.3f, head.Y + 2 + i * 0.7f));
        var winces = 0;
        for (var (frame, before) = (0, ""); frame < 120; frame++)
        {
            Run(1 / 60f);
            // Counts beginnings, not frames: a wince that lasts ten frames is one. Twelve coins
            // may cause three at most, so he doesn't jerk at every coin.
            if (Gesture(one) == "wince" && before != "wince") winces++;
            before = Gesture(one);
        }
        Assert.InRange(winces, 1, 3);
        Run(1.5f);
        Assert.Equal("", Gesture(one));
    }

    [Fact]
    public void Nobody_fears_a_bomb_that_has_gone_off()
    {
        var bomb = Put("bomb", new(12, 0.42f)).GetComponentInChildren<RigidBody>()!;
        Run(0.3f);
        // Lifted by 1.5 it falls back, and the landing lights its fuse.
        bomb.Transform.Position += new Vector3(0, 1.5f, 0);
        Run(1);
        // The burning fuse must be among the sights first, or its absence later would prove
        // nothing.
        Assert.Contains(Spectacle.Sights, static one => one.What == ESight.Fuse);
        Run(1.5f);
        Assert.False(bomb.SceneObject.ActiveInHierarchy);
        Assert.DoesNotContain(Spectacle.Sights, static one => one.What == ESight.Fuse);
    }

    /// The devil bathes in it.
    [Theory]
    [InlineData("butcher", "shield"), InlineData("devil", "")]
    public void He_shields_his_face_from_a_flame_beside_him(string who, string gesture)
    {
        var one = Meet<Character>(who, -15);
        for (var i = 0; i < 20; i++)
        {
            // The flame is 1.4 to his right at the height of his chest and is reported anew in
            // every frame, for a third of a second.
            Spectacle.Tell(ESight.Flame, new(-13.6f, 1.5f));
            Run(1 / 60f);
        }
        Assert.Equal(gesture, Gesture(one));
        // Whoever dies must drop the gesture, or he would go on shielding his face as he falls.
        one.Lose(ECharacterDieReason.Stun);
        Run(0.3f);
        Assert.Equal("", Gesture(one));
    }

    /// He recoils from what he sees, but no further than the wall.
    [Theory]
    [InlineData("idle"), InlineData("idle-2"), InlineData("scare")]
    public void No_head_goes_through_a_wall(string animation)
    {
        const float wall = -15.85f;
        // A wall's place is its middle, so 0.25 further left puts its face exactly at -15.85,
        // which is 0.85 from where he stands.
        TestGame.Build(new(wall - 0.25f, 2), new(0.5f, 5));
        var one = Meet<Character>("skeleton", -15);
        Run(0.5f);
        var look = one.SceneObject.GetComponentInChildren<SkeletalAnimation>()!;
        look.AnimationName = animation;
        for (var time = 0f; time < 1; time += 1 / 60f)
        {
            Run(1 / 60f);
            var body = look.GetSkeleton();
            var head = body.BonePlace(body.Data.FindBone("head"));
            var picture = body.Worn(body.Data.FindSlot("head"))!.Picture!;
            // From the bone's joint to the middle of the head's picture, carried through the
            // bone's present place and then into the world. This follows the head in each pose,
            // while the collider needn't match what is drawn.
            var middle = look.Transform.TransformPoint(
                Vector2.Transform(body.Data.Bones[body.Data.FindBone("head")].Joint - picture.Joint + picture.Bounds.Center, head));
            // The left edge of the head may reach 0.1 into the wall, in every frame of one second.
            Assert.True(middle.X - picture.Bounds.Size.X / 2 > wall - 0.1f, $"{animation} at {time:0.00}");
        }
    }

    /// He flails, and burns in the end.
    [Fact]
    public void Who_falls_beside_a_wall_keeps_arms_and_legs_out_of_it()
    {
        const float wall = -15.85f;
        TestGame.Build(new(wall - 0.25f, 8), new(0.5f, 18));
        // He starts 0.8 beside the wall and 12 up, so that he flails on the way down.
        var one = Put("yeti", new(wall + 0.8f, 12)).GetComponent<Character>()!;
        var look = one.SceneObject.GetComponentInChildren<SkeletalAnimation>()!;
        var hidden = 0;
        for (var frame = 0; frame < 140; frame++)
        {
            Run(1 / 60f);
            // The fire comes in the midst of the run, which checks the change of pose as well as
            // the fall.
            if (frame == 100) one.Lose(ECharacterDieReason.Fire);
            // The first picture of a new pose may be too late.
            hidden = look.Bounds.Min.X < wall - 0.15f ? hidden + 1 : 0;
            // The count starts again whenever the picture is clear, so three bad frames in a row
            // pass and the fourth fails.
            Assert.True(hidden < 4, $"{look.AnimationName} after {frame} frames: {look.Bounds.Min.X}");
        }
    }

    /// He has come down beside her in a narrow cell.
    [Fact]
    public void The_king_hides_no_princess()
    {
        // The cell reaches from -16.65 to -13.65, which is 3 wide, and the two stand just 0.3
        // apart in it.
        TestGame.Build(new(-16.9f, 2), new(0.5f, 5));
        TestGame.Build(new(-13.4f, 2), new(0.5f, 5));
        var princess = Put("princess", new(-15.3f, 0)).GetComponent<Princess>()!;
        King.Transform.Position = new(-15, 0, 0);
        Run(0.5f);
        // It is the pictures that must be drawn apart, by 1 to 1.8, with the king on the right;
        // the figures themselves needn't move.
        Assert.InRange(PlaceOf(King) - PlaceOf(princess), 1, 1.8f);

        static float PlaceOf(Figure one) => one.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.Transform.Position.X;
    }

    /// He turns round, or a portal lets him out of the wall's reach.
    [Theory]
    [InlineData(-1), InlineData(0.01f)]
    public void Who_has_leaned_away_from_a_wall_is_drawn_at_his_place_later(float scale)
    {
        TestGame.Build(new(-16.1f, 2), new(0.5f, 5));
        var one = Meet<Character>("skeleton", -15);
        var look = one.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.Transform;
        // Where the picture sits within the figure before the wall has moved it.
        var inside = look.LocalPosition.X;
        Run(0.5f);
        // Makes sure that he has leaned away at all, or the return below would show nothing.
        Assert.NotEqual(inside, look.LocalPosition.X);
        // A scale of -1 turns him round, and 0.01 shrinks him almost to nothing, as a portal does.
        // If the shift were divided by so small a scale and kept, the picture would end far off.
        one.Transform.LocalScale = new(scale, MathF.Abs(scale), 1);
        Run(0.3f);
        one.Transform.LocalScale = Vector3.One;
        // Three to the right the wall is out of reach, so the shift has to go back to nothing.
        one.Transform.Position += new Vector3(3, 0, 0);
        Run(1);
        Assert.Equal(inside, look.LocalPosition.X, 0.02);
    }

    /// <summary>
    /// Looks through every animation below the figure, because the sign over his head is one of its
    /// own beside that of the body.
    /// </summary>
    static bool Says(Figure one, string what) =>
        one.SceneObject.GetComponentsInChildren<SkeletalAnimation>().Exists(look => look.AnimationName == what);

    /// <summary>
    /// An empty name means that no gesture is playing, which the tests use as the sign that it is
    /// over.
    /// </summary>
    static string Gesture(Character one) =>
        one.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.AnimationState!.Current(Gestures)?.Name ?? "";
}
