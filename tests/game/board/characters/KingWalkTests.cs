/*
 * Sends the king walking on the stage of KingStage and checks how he deals with what is in his
 * way. Most tests place obstacles first and then raise king_sets_off, since until then he only
 * stands. Where a short hop or turn would be over before the end, they go frame by frame and check
 * along the way. Others compare his place and direction after some seconds.
 */
namespace Lavafall.Game.Tests.Characters;

public sealed class KingWalkTests : KingStage
{
    [Theory]
    [InlineData(0.6f, true)]
    [InlineData(2, false)]
    public void He_jumps_over_what_is_low_and_turns_at_what_is_high(float height, bool isPassed)
    {
        // Centred at half its height, the block stands on the floor and covers 1.75 to 2.25.
        TestGame.Build(new(2, height / 2), new(0.5f, height));
        Channel("king_sets_off").Raise();
        Run(4);
        // In both cases he must still be walking. Direction tells them apart: he goes on to the
        // right over the block of 0.6, but turns left at the one of 2.
        Assert.Equal((ECharacterState.MOVE, isPassed), (King.State, King.IsRight()));
        Assert.Equal(isPassed, King.Position.X > 2.5f);
    }

    /// He neither kicks it away nor rides on it.
    [Fact]
    public void A_weight_that_he_hops_over_stays_where_it_lies()
    {
        var stone = Put("weight", new(2.5f, 0.6f)).Transform;
        // The weight gets a second to come to rest, so that its own settling isn't taken for a
        // kick.
        Run(1);
        var place = stone.Position.X;
        Channel("king_sets_off").Raise();
        Run(4);
        Assert.True(King.Position.X > 4);
        Assert.Equal(place, stone.Position.X, 0.1f);
    }

    /// A finger can touch it from further away than it reaches.
    [Fact]
    public void He_walks_over_the_knob_of_a_pin_in_the_floor()
    {
        Put("pin", new(4, -0.2f));
        Channel("king_sets_off").Raise();
        var highest = 0f;
        for (var frame = 0; frame < 120; frame++)
        {
            Run(1 / 60f);
            // Only the highest point of all frames shows a hop, since he would be down again at
            // the end.
            highest = MathF.Max(highest, King.Position.Y);
        }
        Assert.True(King.Position.X > 3);
        Assert.Equal(0, highest, 0.05f);
    }

    /// He stands there, and it is much heavier than he.
    [Theory]
    [InlineData(-1, "stumble"), InlineData(1, "push-back")]
    public void A_boulder_that_rolls_against_him_makes_him_stumble(int side, string shown)
    {
        var boulder = Put("stone", new(side * 3, 1.2f));
        boulder.Transform.LocalScale = new(3.7f);
        var body = boulder.GetComponent<RigidBody>()!;
        (body.Mass, body.Velocity) = (1500, new(-side * 4, 0));
        var look = King.SceneObject.GetComponentInChildren<SkeletalAnimation>()!;
        for (var frame = 0; frame < 120 && look.AnimationName != shown; frame++) Run(1 / 60f);
        Assert.Equal(shown, look.AnimationName);
        Run(1.5f);
        // Multiplying by the side makes one check do for both: he must be pushed more than 0.3
        // away from where the boulder came, so below -0.3 for side 1 and above 0.3 for side -1.
        Assert.True(King.Position.X * side < -0.3f, $"He is at {King.Position.X}.");
        Assert.Equal(ECharacterState.IDLE, King.State);
        Assert.StartsWith("idle", look.AnimationName);
    }

    /// Until one of them is gone.
    [Fact]
    public void Between_two_walls_he_waits_instead_of_turning_for_ever()
    {
        // The walls end at -0.75 and 0.75, which leaves him 1.5 of floor.
        TestGame.Build(new(-1, 2), new(0.5f, 4));
        TestGame.Build(new(1, 2), new(0.5f, 4));
        // Only the walls are 4 high, so this leaves out the floor.
        var walls = Runtime.Current.Scenes.FindAll<BoxCollider>().FindAll(one => one.Size.Y == 4);
        Channel("king_sets_off").Raise();
        var turns = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            var before = King.IsRight();
            Run(1 / 60f);
            // Direction is compared across each frame, because an even number of turns would leave
            // no trace at the end.
            if (before != King.IsRight()) turns++;
        }
        Assert.Equal((0, ECharacterState.IDLE), (turns, King.State));
        foreach (var wall in walls) wall.SceneObject.DestroyNow();
        Run(1);
        Assert.Equal(ECharacterState.MOVE, King.State);
        Assert.True(King.Position.X > 1);
    }

    [Fact]
    public void In_a_cell_he_waits_at_its_pin_instead_of_running_to_and_fro()
    {
        TestGame.Build(new(-1.2f, 2), new(0.5f, 4));
        // The right side of the cell is on the layer of pins, and it's the side he has to choose.
        TestGame.Build(new(1.45f, 2), new(0.5f, 4), "Pin");
        // He starts towards the plain wall, so that facing right at the end shows a decision and
        // not just his first direction.
        King.Face(right: false);
        King.SetDirectionMove(isMoveRight: false);
        Channel("king_sets_off").Raise();
        Run(1);
        var place = King.Position.X;
        Run(0.5f);
        Assert.Equal((ECharacterState.IDLE, true), (King.State, King.IsRight()));
        // Facing the pin isn't enough: he must also have stood still during the last half second.
        Assert.Equal(place, King.Position.X, 0.01f);
    }

    [Fact]
    public void A_weight_that_hangs_still_does_him_no_harm_and_one_that_falls_does()
    {
        var weight = Put("weight", new(2, 2.4f));
        // Without gravity the weight hangs at 2.4 over his way, and he has to pass it without a
        // loss.
        weight.GetComponent<RigidBody>()!.GravityScale = 0;
        Channel("king_sets_off").Raise();
        Run(3);
        Assert.True(King.Position.X > 3 && Losses == 0);
        // The second weight starts 1.7 ahead of him, because he walks on while it falls from 8.
        Put("weight", new(King.Position.X + 1.7f, 8));
        Run(1);
        Assert.Equal(1, Losses);
    }

    [Fact]
    public void A_potion_at_his_feet_is_his()
    {
        // king_sets_off isn't raised here, so he has to take the potion without being sent off.
        Put("power_potion", new(0.9f, 0.3f));
        Run(2);
        Assert.Equal(ETypeAttackCharacter.PlayerPowerUp, King.TypeAttackCharacter());
    }
    /// He would hang beside it, hopping on the air.
    [Fact]
    public void He_who_falls_beside_a_boulder_falls_on()
    {
        const float Height = 0.4f;
        var boulder = Put("stone", new(3, 1));
        boulder.Transform.LocalScale = new(3.7f);
        boulder.GetComponent<RigidBody>()!.Mass = 1500;
        Run(1);
        // The boulder has had a second to settle, and he is placed from where it lies now, 1.6 to
        // the left of its centre.
        King.Transform.Position2D = new(boulder.Transform.Position.X - 1.6f, Height);
        Channel("king_sets_off").Raise();
        for (var frame = 0; frame < 60; frame++)
        {
            Run(1 / 60f);
            // He may only go down from the height he was given; a hop in any frame would break the
            // upper limit.
            Assert.InRange(King.Position.Y, -0.1f, Height + 0.01f);
        }
    }

    [Fact]
    public void He_does_not_hop_against_a_boulder_on_a_low_step()
    {
        // The step is only 0.6 high and begins at 2. He could hop over that alone, but here the
        // boulder stands on it.
        TestGame.Build(new(5, 0.3f), new(6, 0.6f));
        var boulder = Put("stone", new(3.4f, 2));
        boulder.Transform.LocalScale = new(3.7f);
        boulder.GetComponent<RigidBody>()!.Mass = 1500;
        Run(1);
        Channel("king_sets_off").Raise();
        for (var frame = 0; frame < 180; frame++)
        {
            Run(1 / 60f);
            // Three seconds are checked frame by frame, since hops on the spot would bring him
            // back to the floor each time.
            Assert.InRange(King.Position.Y, -0.1f, 0.1f);
        }
    }

    [Fact]
    public void Thrown_he_flails_until_he_lands()
    {
        var look = King.SceneObject.GetComponentInChildren<SkeletalAnimation>()!;
        // He is thrown up at 11 and a little to the right, enough to stay in the air for the eight
        // looks that follow.
        King.GetComponent<RigidBody>()!.Velocity = new(2, 11);
        for (var moment = 0; moment < 8; moment++)
        {
            Run(0.1f);
            Assert.Equal("thrown", look.AnimationState!.Current(6)?.Clip?.Name);
        }
        Run(1);
        // An empty track gives null here, which counts as having stopped just as another clip
        // does.
        Assert.NotEqual("thrown", look.AnimationState!.Current(6)?.Clip?.Name);
    }
}
